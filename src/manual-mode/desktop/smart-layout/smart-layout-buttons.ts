import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Switch } from '@/ui/controls/choices/switch';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconShuffle } from '@/ui/icons/photo-icons';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import {
  newSmartLayoutSetting,
  sidesToShuffle,
  type SmartLayoutPlacement,
} from '../../smart-layout/smart-layout-settings';
import {
  ChangeSmartLayoutStateAction,
  SmartLayoutShuffleAction,
} from '../../smart-layout/smart-layout-user-actions';

const EVENT = { source: AnalyticsEventSource.SMART_LAYOUT_BUTTON };

/** Has the photos of one side of the page laid out, and anew as often as the customer likes. */
@Component({
  selector: 'lv-manual-mode-smart-layout-buttons',
  imports: [IconShuffle, Switch, Tooltip, TranslatePipe],
  template: `
    <lv-tooltip [showArrow]="false" [text]="'MANUAL_MODE.SMART_LAYOUT.TOOLTIP' | translate">
      <lv-switch
        data-ftus-manual-mode-smart-layout
        [value]="isEnabled()"
        (valueChange)="change($event)"
      >
        <span>{{ 'MANUAL_MODE.SMART_LAYOUT.TITLE' | translate }}</span>
      </lv-switch>
    </lv-tooltip>
    <lv-tooltip [showArrow]="false" [text]="shuffleText() | translate">
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-disabled]="!canShuffle()"
        (click)="shuffle()"
      >
        <icon-shuffle />
      </button>
    </lv-tooltip>
  `,
  styleUrl: './smart-layout-buttons.css',
  host: { '[class.right]': "side().placement === 'Right'" },
})
export class SmartLayoutButtons {
  private readonly runner = inject(UserActionRunner);
  private readonly changeAction = inject(ChangeSmartLayoutStateAction);
  private readonly shuffleAction = inject(SmartLayoutShuffleAction);
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);

  readonly side = input.required<SmartLayoutPlacement>();

  protected readonly isEnabled = computed(() => {
    const { pageId, placement } = this.side();
    const settings = this.smartLayoutQuery.smartLayoutState()[pageId] ?? [];
    return settings.some((each) => each.enabled && each.regionDistinctionType === placement);
  });
  protected readonly canShuffle = computed(() => {
    const { userEditableArea } = this.pageQuery.selectedPageAndArea();
    const isSpread = this.pageQuery.isSelectedPageDoublePage();
    const sides = sidesToShuffle(this.query.nodes(), userEditableArea, isSpread);
    return this.isEnabled() && sides.includes(this.side().placement);
  });
  protected readonly shuffleText = computed(() =>
    this.canShuffle()
      ? 'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TITLE'
      : 'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TOOLTIP_DISABLED',
  );

  protected change(isEnabled: boolean): void {
    void this.runner.run(this.changeAction, EVENT, this.changeTo(isEnabled));
  }

  protected shuffle(): void {
    if (this.canShuffle()) void this.runner.run(this.shuffleAction, EVENT, this.changeTo(true));
  }

  private changeTo(isEnabled: boolean) {
    const placement = this.side();
    const pageSetting = newSmartLayoutSetting(placement.placement, isEnabled);
    return [{ placement, pageSetting }];
  }
}
