import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Switch } from '@/ui/controls/choices/switch';
import { IconShuffle } from '@/ui/icons/photo-icons';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import {
  getSmartLayoutPlacements,
  newSmartLayoutSetting,
  sidesToShuffle,
} from '../../smart-layout/smart-layout-settings';
import {
  ChangeSmartLayoutStateAction,
  SmartLayoutShuffleAction,
  type SidesToChange,
} from '../../smart-layout/smart-layout-user-actions';

const EVENT = { source: AnalyticsEventSource.SMART_LAYOUT_BUTTON };
const WHY_NOT_SHUFFLED = 'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TOOLTIP_DISABLED';

/** Has the photos of the whole page laid out, and anew as often as the customer likes. */
@Component({
  selector: 'lv-designer-manual-mode-mobile-smart-layout',
  imports: [IconShuffle, Switch, TranslatePipe],
  template: `
    @if (isOffered()) {
      <lv-switch
        data-ftus-manual-mode-smart-layout
        [value]="isEnabled()"
        (valueChange)="change($event)"
      >
        {{ 'MANUAL_MODE.SMART_LAYOUT.TITLE' | translate }}
      </lv-switch>
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-label]="'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TITLE' | translate"
        [attr.aria-disabled]="!canShuffle()"
        (click)="shuffle()"
      >
        <icon-shuffle />
      </button>
    }
  `,
  styles: `
    :host {
      --switch-label-font-size: var(--text-sm);

      display: flex;
      align-items: center;
      justify-content: center;
      text-align: start;
    }

    @media (width < 380px) {
      :host {
        --switch-label-font-size: var(--text-xs);
      }
    }

    lv-switch {
      padding: var(--space-3) 0;
    }

    button {
      --icon-width: 24px;
      --icon-height: 24px;

      display: grid;
      place-items: center;
      width: var(--control-height);
      height: var(--control-height);
      color: var(--color-primary);

      &[aria-disabled='true'] {
        opacity: 0.4;
      }
    }
  `,
})
export class SmartLayoutSwitch {
  private readonly runner = inject(UserActionRunner);
  private readonly changeAction = inject(ChangeSmartLayoutStateAction);
  private readonly shuffleAction = inject(SmartLayoutShuffleAction);
  private readonly toastService = inject(ToastService);
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);

  private readonly settings = inject(ManualModeSmartLayoutQuery).smartLayoutPageSettingsByPageId(
    this.pageQuery.selectedPageId,
  );
  private readonly isFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isSmartLayoutFeatureActive;

  protected readonly isOffered = computed(
    () => this.isFeatureActive() && (this.settings() ?? []).length > 0,
  );
  protected readonly isEnabled = computed(
    () => this.isOffered() && (this.settings() ?? []).every(({ enabled }) => enabled),
  );
  protected readonly canShuffle = computed(() => {
    if (!this.isEnabled()) return false;
    const { userEditableArea } = this.pageQuery.selectedPageAndArea();
    const isSpread = this.pageQuery.isSelectedPageDoublePage();
    return sidesToShuffle(this.query.nodes(), userEditableArea, isSpread).length > 0;
  });

  protected change(isEnabled: boolean): void {
    void this.runner.run(this.changeAction, EVENT, this.sides(isEnabled));
  }

  protected shuffle(): void {
    if (this.canShuffle()) void this.runner.run(this.shuffleAction, EVENT, this.sides(true));
    else this.toastService.translateAndDisplayMessage(WHY_NOT_SHUFFLED);
  }

  private sides(isEnabled: boolean): SidesToChange {
    const { page, userEditableArea } = this.pageQuery.selectedPageAndArea();
    const { regionDistinctions } = userEditableArea.custom.designRegion;
    const product = this.query.selectedProduct();
    return getSmartLayoutPlacements(product, page, regionDistinctions).map((placement) => ({
      placement,
      pageSetting: newSmartLayoutSetting(placement.placement, isEnabled),
    }));
  }
}
