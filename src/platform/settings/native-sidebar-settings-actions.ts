import { computed, inject, Injectable, signal, type Signal } from '@angular/core';
import * as v from 'valibot';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { toJson } from '@/core/values';
import {
  ManualModeSidebarSettingsActions,
  SidebarListView,
  SidebarTab,
} from '@/ui/gallery-bar/sidebar-settings';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

const { ONE_COLUMN, TWO_COLUMN } = SidebarListView;

const DEFAULT_VIEWS: ReadonlyMap<SidebarTab, SidebarListView> = new Map([
  [SidebarTab.PHOTOS, TWO_COLUMN],
  [SidebarTab.BORDERS, TWO_COLUMN],
  [SidebarTab.CLIPARTS, TWO_COLUMN],
  [SidebarTab.BACKGROUNDS, TWO_COLUMN],
  [SidebarTab.PAGE_LAYOUTS, ONE_COLUMN],
  [SidebarTab.PAGE_TEMPLATES, ONE_COLUMN],
  [SidebarTab.CALENDARIUM, TWO_COLUMN],
  [SidebarTab.CUSTOM_DESIGNS, ONE_COLUMN],
]);

const storedSettings = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    sidebarListViewMap: v.array(v.tuple([v.enum(SidebarTab), v.enum(SidebarListView)])),
  }),
);

type SidebarSettings = v.InferOutput<typeof storedSettings>;

const PLACE = [CacheDomain.APP_CACHE, CacheKey.MANUAL_MODE_SETTINGS] as const;

@Injectable({ providedIn: 'root' })
export class NativeSidebarSettingsActions
  extends ManualModeSidebarSettingsActions
  implements DesignerOnAppInit
{
  private readonly cacheApi = inject(CacheApi);
  private readonly views = signal(DEFAULT_VIEWS);

  async onAppInit(): Promise<void> {
    const stored = await this.loadSidebarSettings();
    if (stored) this.views.set(new Map([...DEFAULT_VIEWS, ...stored.sidebarListViewMap]));
  }

  override isTwoColumnView(sidebarTab: Signal<SidebarTab>): Signal<boolean> {
    return computed(() => this.views().get(sidebarTab()) === TWO_COLUMN);
  }

  override async setListViewForSidebarTab(tab: SidebarTab, view: SidebarListView): Promise<void> {
    this.views.update((views) => new Map(views).set(tab, view));
    await this.saveSidebarSettings({ sidebarListViewMap: [...this.views()] });
  }

  async loadSidebarSettings(): Promise<SidebarSettings | undefined> {
    const { success, output } = v.safeParse(storedSettings, await this.cacheApi.getValue(...PLACE));
    return success ? output : undefined;
  }

  async saveSidebarSettings(settings: SidebarSettings): Promise<void> {
    await this.cacheApi.setValue(...PLACE, toJson(settings));
  }
}
