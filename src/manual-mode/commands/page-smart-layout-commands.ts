import { computed, inject, Injectable } from '@angular/core';
import { IconShuffle } from '@/ui/icons/photo-icons';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeSmartLayoutQuery } from '../smart-layout/manual-mode-smart-layout-query';
import {
  getSmartLayoutPlacements,
  newSmartLayoutSetting,
  sidesToShuffle,
} from '../smart-layout/smart-layout-settings';
import {
  ChangeSmartLayoutStateAction,
  SmartLayoutShuffleAction,
  type SidesToChange,
} from '../smart-layout/smart-layout-user-actions';
import { command } from './command';

/** Have the photos of the whole page laid out, and anew as often as the customer likes. */
@Injectable({ providedIn: 'root' })
export class PageSmartLayoutCommands {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly settings = inject(ManualModeSmartLayoutQuery).smartLayoutPageSettingsByPageId(
    this.pageQuery.selectedPageId,
  );
  private readonly isFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isSmartLayoutFeatureActive;

  private readonly isOffered = computed(
    () => this.isFeatureActive() && (this.settings() ?? []).length > 0,
  );
  private readonly isEnabled = computed(
    () => this.isOffered() && (this.settings() ?? []).every(({ enabled }) => enabled),
  );
  private readonly canShuffle = computed(() => {
    if (!this.isEnabled()) return false;
    const { userEditableArea } = this.pageQuery.selectedPageAndArea();
    const isSpread = this.pageQuery.isSelectedPageDoublePage();
    return sidesToShuffle(this.query.nodes(), userEditableArea, isSpread).length > 0;
  });

  /** On and off. */
  readonly arrange = command(
    ChangeSmartLayoutStateAction,
    {
      icon: IconShuffle,
      text: () =>
        this.isEnabled() ? 'MANUAL_MODE.SMART_LAYOUT.SWITCH_OFF' : 'MANUAL_MODE.SMART_LAYOUT.TITLE',
      isOffered: this.isOffered,
      isOn: this.isEnabled,
    },
    () => this.sides(!this.isEnabled()),
  );
  readonly shuffle = command(
    SmartLayoutShuffleAction,
    {
      icon: IconShuffle,
      text: 'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TITLE',
      hint: () => (this.canShuffle() ? '' : 'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TOOLTIP_DISABLED'),
      isOffered: this.isOffered,
      canRun: this.canShuffle,
    },
    () => this.sides(true),
  );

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
