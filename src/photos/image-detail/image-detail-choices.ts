import { NgComponentOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { IsDisplayService } from '@/ui/display/is-display-service';
import type { ImageDetailMenu } from './image-detail-contracts';

/** A panel with choices, below the bar of a large display and above that of a small one. */
@Component({
  selector: 'lv-image-detail-choices',
  imports: [NgComponentOutlet, TranslatePipe],
  template: `
    <section [class.below]="isDesktop()">
      <button type="button" lv-button-unstyled (click)="closed.emit()">
        <span class="designer-icon-arrow-right" aria-hidden="true"></span>
        {{ menu().title ?? '' | translate }}
      </button>
      <ng-container *ngComponentOutlet="menu().component ?? null" />
    </section>
  `,
  styleUrl: './image-detail-choices.css',
  host: { '(keydown.escape)': 'closed.emit()' },
})
export class ImageDetailChoices {
  readonly menu = input.required<ImageDetailMenu>();
  readonly closed = output();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  constructor() {
    inject(DeviceBackService).registerDialogCallback(() => this.closed.emit());
  }
}
