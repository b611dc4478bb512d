import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { merge } from 'rxjs';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { transaction } from '@/core/state/transaction';
import { shuffleDifferent } from '@/core/util/arrays';
import { listToMapById } from '@/core/util/collections';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeFeatureDataPersistor } from '../document/features';
import { ManualModeHistory } from '../document/history';
import type { SmartLayoutSetting } from '../document/metadata';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { uncoveredThings } from './covered-things';
import { ManualModeSmartLayoutQuery } from './manual-mode-smart-layout-query';
import {
  arrangeSide,
  hasTooManyPhotos,
  SMART_LAYOUT_MAX_IMAGES,
  type SmartLayoutChange,
  smartLayoutChange,
} from './smart-layout-change';
import { SmartLayoutPages } from './smart-layout-pages';

const SHUFFLES = 3;

/** Keeps the photos of pages laid out, as long as the customer does not move them. */
@Injectable({ providedIn: 'root' })
export class ManualModeSmartLayoutActions {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly pages = inject(SmartLayoutPages);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly isDisplayService = inject(IsDisplayService);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  /** What has changed since tells which photos have come, gone or been moved. */
  private lastLaidOut = this.query.persistedData();

  constructor() {
    merge(this.query.newProjectLoaded$, inject(ManualModeHistory).restored$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.smartLayoutExecuted());
  }

  /** Takes the pages as they are now for laid out. */
  smartLayoutExecuted(): void {
    this.lastLaidOut = this.query.persistedData();
  }

  /** Brings photos to the places that were found for them. */
  lay(photos: readonly PhotoNode[]): void {
    if (photos.length > 0) {
      transaction(() => {
        const before = this.query.nodes();
        this.persistor.updateNodes(photos);
        this.persistor.updateNodes(uncoveredThings(before, this.query.nodes(), photos));
      });
    }
    this.smartLayoutExecuted();
  }

  /** From now on the customer arranges this side of the page. */
  leaveToCustomer(pageId: string, side: PageOrHalf): void {
    const settings = this.smartLayoutQuery.disabledSmartLayoutPageSettingsForPageSide(pageId, side);
    this.featureDataPersistor.setSmartLayoutPageSettings(pageId, settings);
  }

  /** Leaves the pages as a design has them. */
  disableSmartLayoutOn(pageIds: readonly string[]): void {
    const present = this.smartLayoutQuery.smartLayoutState();
    const disabled = pageIds
      .filter((id) => present[id])
      .map((id) => [
        id,
        this.smartLayoutQuery.disabledSmartLayoutPageSettingsForPageSide(id, 'Full'),
      ]);
    const settings = { ...present, ...Object.fromEntries(disabled) };
    this.featureDataPersistor.setInitialSmartLayoutState(settings);
  }

  updateSmartLayoutOnAllPages(): Promise<void> {
    return this.updateSmartLayoutOn(this.pageQuery.pages());
  }

  updateSmartLayoutOnActivePage(): Promise<void> {
    return this.updateSmartLayoutOn([this.pageQuery.selectedPageId()]);
  }

  /** New places for the photos of a side, which nobody has written yet. */
  async shuffleSmartLayoutOnPage(
    setting: SmartLayoutSetting,
    pageId: string,
  ): Promise<PhotoNode[]> {
    const page = await this.pages.pageToLayOut(this.query.persistedData(), pageId);
    if (!page || !setting.enabled) return [];
    if (hasTooManyPhotos(page, setting)) {
      this.tellTooManyPhotos();
      return [];
    }
    let shuffled: PhotoNode[] = [];
    for (let tries = 0; tries < SHUFFLES && !looksDifferent(shuffled, page.photos); tries++) {
      shuffled = arrangeSide(page, setting, (photos) => shuffleDifferent(photos, SHUFFLES));
    }
    return shuffled;
  }

  private async updateSmartLayoutOn(pageIds: readonly string[]): Promise<void> {
    const changes = await Promise.all(pageIds.map((id) => this.changeOf(id)));
    transaction(() => {
      for (const [index, { settings }] of changes.entries()) {
        for (const setting of settings) {
          this.featureDataPersistor.setSmartLayoutState(pageIds[index] ?? '', setting);
        }
      }
      this.lay(changes.flatMap((change) => change.photos));
    });
    if (changes.some((change) => change.hasTooManyPhotos)) this.tellTooManyPhotos();
  }

  private async changeOf(pageId: string): Promise<SmartLayoutChange> {
    const [now, then] = await Promise.all(
      [this.query.persistedData(), this.lastLaidOut].map((document) =>
        this.pages.pageToLayOut(document, pageId),
      ),
    );
    if (!now) return NO_CHANGE;
    return smartLayoutChange(then ?? NOT_LAID_OUT, now, this.isDisplayService.isPhone);
  }

  private tellTooManyPhotos(): void {
    const values = { SMART_LAYOUT_MAX_IMAGES };
    const message = this.translateService.instant('SMART_LAYOUT.WARNING.TOO_MANY_IMAGES', values);
    this.toastService.displayMessage(String(message));
  }
}

const NO_CHANGE: SmartLayoutChange = { settings: [], photos: [], hasTooManyPhotos: false };
const NOT_LAID_OUT = { settings: [], photos: [], regions: undefined };

function looksDifferent(photos: readonly PhotoNode[], before: readonly PhotoNode[]): boolean {
  const nodes = listToMapById(before);
  const sides = ['centerX', 'centerY', 'width', 'height'] as const;
  return photos.some(({ id, common: { position } }) => {
    const previous = nodes.get(id)?.common.position;
    return !previous || sides.some((side) => Math.abs(position[side] - previous[side]) >= 1);
  });
}
