import { inject, Injectable, type Signal, type Type } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { IconPicture } from '@/ui/icons/common-icons';
import { IconBackground } from '@/ui/icons/design-icons';
import { BackgroundGallery } from '../../galleries/backgrounds/background-gallery';
import { PhotoGallery } from '../../galleries/photos/photo-gallery';
import { ManualModeTabId } from '../../model/manual-mode-active-tabs';
import { ManualModeFeatureAvailableQuery } from '../../model/manual-mode-features';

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
      id: ManualModeTabId.BACKGROUND_TAB,
      icon: IconBackground,
      text: 'MANUAL_MODE.SIDEBAR.BACKGROUND',
      analyticsEvent: AnalyticsEvent.MANUAL_SIDEBAR_BACKGROUND,
      feature: this.features.isAnyBackgroundFeatureActive,
      component: BackgroundGallery,
    },
  ];
}
