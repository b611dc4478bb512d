import type { Signal } from '@angular/core';

export enum SidebarTab {
  PHOTOS,
  BORDERS,
  CLIPARTS,
  BACKGROUNDS,
  PAGE_LAYOUTS,
  PAGE_TEMPLATES,
  CALENDARIUM,
  CUSTOM_DESIGNS,
}

export enum SidebarListView {
  ONE_COLUMN,
  TWO_COLUMN,
}

/** How many columns each gallery of the sidebar has; the manual mode keeps it on the device. */
export abstract class ManualModeSidebarSettingsActions {
  abstract isTwoColumnView(sidebarTab: Signal<SidebarTab>): Signal<boolean>;
  abstract setListViewForSidebarTab(sidebarTab: SidebarTab, view: SidebarListView): Promise<void>;
}
