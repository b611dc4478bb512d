import { Component, input, output } from '@angular/core';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconCheckmark } from '@/ui/icons/common-icons';
import type { OnDemandResourceEntry } from './resource-selection';

/** A design to pick; one that is already there only says so. */
@Component({
  selector: 'lv-resource-selector',
  imports: [Checkbox, IconCheckmark, Tooltip],
  template: `
    @let entry = resource();
    <button
      lv-button-unstyled
      type="button"
      [disabled]="entry.alreadyDownloaded"
      [attr.aria-label]="name()"
      [attr.aria-pressed]="entry.alreadyDownloaded ? null : checked()"
      (click)="resourceClicked.emit(entry)"
    >
      <img alt="" loading="lazy" [src]="entry.previewUrl" />
    </button>
    <div class="mark">
      @if (entry.alreadyDownloaded) {
        <lv-tooltip [text]="downloadTooltip()" [showArrow]="false"><icon-checkmark /></lv-tooltip>
      } @else {
        <lv-checkbox [checked]="checked()" />
      }
    </div>
  `,
  styleUrl: './resource-selector.css',
})
export class ResourceSelector {
  readonly resource = input.required<OnDemandResourceEntry>();
  readonly checked = input(false);
  readonly downloadTooltip = input('');
  /** For a screen reader: the picture has no words. */
  readonly name = input('');
  readonly resourceClicked = output<OnDemandResourceEntry>();
}
