import { inject, Injectable, type Signal, type Type } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { IconCalendar, IconPicture, IconSetting } from '@/ui/icons/common-icons';
import {
  IconApplyBorder,
  IconBackground,
  IconCalendarium,
  IconClipart,
  IconCustomDesign,
  IconLayout,
  IconTemplate,
} from '@/ui/icons/design-icons';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { BackgroundGallery } from '../../galleries/backgrounds/background-gallery';
import { BorderGallery } from '../../galleries/borders/border-gallery';
import { ClipartGallery } from '../../galleries/cliparts/clipart-gallery';
import { CustomDesignPanel } from '../../galleries/custom-designs/custom-design-panel';
import { LayoutGallery } from '../../galleries/page-layouts/layout-gallery';
import { TemplateGallery } from '../../galleries/page-templates/template-gallery';
import { PhotoGallery } from '../../galleries/photos/photo-gallery';
import { CalendarDays } from '../../settings/calendar-days';
import { CalendariumSettings } from '../../settings/calendarium-settings';
import { ProductSettings } from '../../settings/product-settings';
import { SidebarProductSettings } from '../../settings/sidebar-product-settings';
import { ApplyPageTemplateAction } from '../../templates/apply-page-template-action';
import { ManualModeTabId } from '../../view/active-tabs';

/** A panel beside the page: a gallery to take things from, or settings. */
export interface SidebarPanel {
  readonly id: ManualModeTabId;
  readonly icon: Type<unknown>;
  readonly text: string;
  readonly analyticsEvent: AnalyticsEvent;
  /** Without one, every project offers it. */
  readonly feature?: Signal<boolean>;
  /** Made when the customer first opens it; then it lives as long as the designer. */
  readonly component: Type<unknown>;
}

@Injectable({ providedIn: 'root' })
export class SidebarPanels {
  private readonly features = inject(ManualModeFeatureAvailableQuery);

  /** In the order of their buttons. */
  readonly all: readonly SidebarPanel[] = [
    {
      id: ManualModeTabId.PICTURE_TAB,
      icon: IconPicture,
      text: 'MANUAL_MODE.SIDEBAR.PHOTOS.TITLE',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_PHOTOS,
      component: PhotoGallery,
    },
    {
      id: ManualModeTabId.FRAME_TAB,
      icon: IconApplyBorder,
      text: 'MANUAL_MODE.SIDEBAR.FRAME_1_6',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_FRAME,
      feature: this.features.isBordersFeatureActive,
      component: BorderGallery,
    },
    {
      id: ManualModeTabId.BACKGROUND_TAB,
      icon: IconBackground,
      text: 'MANUAL_MODE.SIDEBAR.BACKGROUND',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_BACKGROUND,
      feature: this.features.isAnyBackgroundFeatureActive,
      component: BackgroundGallery,
    },
    {
      id: ManualModeTabId.CLIPART_TAB,
      icon: IconClipart,
      text: 'MANUAL_MODE.SIDEBAR.CLIPARTS.TITLE',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_CLIPARTS,
      feature: this.features.isClipartFeatureActive,
      component: ClipartGallery,
    },
    {
      id: ManualModeTabId.LAYOUT_TAB,
      icon: IconLayout,
      text: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUT',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_PAGE_LAYOUT,
      feature: this.features.isPageLayoutFeatureActive,
      component: LayoutGallery,
    },
    {
      id: ManualModeTabId.TEMPLATE_TAB,
      icon: IconTemplate,
      text: 'MANUAL_MODE.SIDEBAR.PAGE_TEMPLATE',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_PAGE_TEMPLATE,
      feature: inject(ApplyPageTemplateAction).canExecute,
      component: TemplateGallery,
    },
    {
      id: ManualModeTabId.CALENDARIUM_TAB,
      icon: IconCalendarium,
      text: 'MANUAL_MODE.SIDEBAR.CALENDAR',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_CALENDAR,
      feature: this.features.isCalendariumFeatureActive,
      component: CalendariumSettings,
    },
    {
      id: ManualModeTabId.CALENDARIUM_HOLIDAYS_TAB,
      icon: IconCalendar,
      text: 'MANUAL_MODE.SIDEBAR.HOLIDAYS',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_HOLIDAYS,
      feature: this.features.isCalendariumFeatureActive,
      component: CalendarDays,
    },
    {
      id: ManualModeTabId.CUSTOM_DESIGN_TAB,
      icon: IconCustomDesign,
      text: 'CUSTOM_DESIGNS.NAME',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_CUSTOM_DESIGN,
      feature: this.features.isCustomDesignFeatureActive,
      component: CustomDesignPanel,
    },
    {
      id: ManualModeTabId.SETTINGS_TAB,
      icon: IconSetting,
      text: 'MANUAL_MODE.SIDEBAR.PRODUCT',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_PRODUCT,
      feature: inject(ProductSettings).areOffered,
      component: SidebarProductSettings,
    },
  ];
}
