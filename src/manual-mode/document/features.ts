import { computed, inject, Injectable, type Signal } from '@angular/core';
import { Degree } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import type { ShapeInPlace, StoredSpecialDays } from '@/model/project/stored-project';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import type {
  FeatureData,
  ProjectTemplateFeature,
  RaisedPrintFeature,
  RotatePageFeature,
  SmartLayoutSetting,
  TextFeature,
} from './metadata';
import { ManualModeQuery } from './query';
import { ManualModeStore } from './store';

type Features = readonly string[];

/** What the open project can do. */
@Injectable({ providedIn: 'root' })
export class ManualModeFeatureAvailableQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly checker = inject(FeatureAvailableCheckerService);

  private readonly isActive = (test: (features: Features) => boolean): Signal<boolean> =>
    computed(() => test(this.query.enabledFeatures()));

  readonly isTextFeatureActive = this.isActive(this.checker.isTextFeatureActive);
  readonly isBordersFeatureActive = this.isActive(this.checker.isBordersFeatureActive);
  readonly isComplexBorderFeatureActive = this.isActive(this.checker.isComplexBorderFeatureActive);
  readonly isClipartFeatureActive = this.isActive(this.checker.isClipartFeatureActive);
  readonly isCalendariumFeatureActive = this.isActive(this.checker.isCalendariumFeatureActive);
  readonly isAutoFullSizeFeatureActive = this.isActive(this.checker.isAutoFullSizeFeatureActive);
  readonly isPngImageCorrectionFeatureActive = this.isActive(
    this.checker.isPngImageCorrectionFeatureActive,
  );

  readonly isBackgroundColorFeatureActive = this.isActive(
    this.checker.isBackgroundColorFeatureActive,
  );
  readonly isBackgroundSVGResourceFeatureActive = this.isActive(
    this.checker.isBackgroundSVGResourceFeatureActive,
  );
  readonly isBackgroundPNGResourceFeatureActive = this.isActive(
    this.checker.isBackgroundPNGResourceFeatureActive,
  );
  readonly isAnyBackgroundResourceFeatureActive = computed(
    () =>
      this.isBackgroundSVGResourceFeatureActive() || this.isBackgroundPNGResourceFeatureActive(),
  );
  /** Photos as backgrounds are offered among the photos and don't count. */
  readonly isAnyBackgroundFeatureActive = computed(
    () => this.isBackgroundColorFeatureActive() || this.isAnyBackgroundResourceFeatureActive(),
  );
  readonly isBackgroundUserPhotoResourceFeatureActive = this.isActive(
    this.checker.isBackgroundUserPhotoFeatureActive,
  );

  readonly isProjectNavigationFeatureActive = this.isActive(
    this.checker.isProjectNavigationFeatureActive,
  );
  readonly isAddRemovePageFeatureActive = this.isActive(this.checker.isAddRemovePageFeatureActive);
  readonly isMovePageFeatureActive = this.isActive(this.checker.isMovePageFeatureActive);
  readonly isRotatePageFeatureActive = this.isActive(this.checker.isRotatePageFeatureActive);
  readonly isCopyCutPageFeatureActive = this.isActive(this.checker.isCopyCutPageFeatureActive);
  readonly isSmartLayoutFeatureActive = this.isActive(this.checker.isSmartLayoutFeatureActive);
  readonly isPageLayoutFeatureActive = this.isActive(this.checker.isPageLayoutFeatureActive);

  readonly isMobileManualModeFeatureActive = this.isActive(
    this.checker.isMobileManualModeFeatureActive,
  );
  readonly isChangeProductFeatureActive = this.isActive(this.checker.isChangeProductFeatureActive);
  readonly isSaveReminderFeatureActive = this.isActive(this.checker.isSaveReminderFeatureActive);
  readonly isCustomDesignFeatureActive = this.isActive((features) =>
    this.checker.isCustomDesignFeatureActive(features),
  );
}

const UPRIGHT: RotatePageFeature = { rotation: Degree(0) };

/** Automatic projects bring the colour of their titles along alone, customers choose it with a size. */
export function hasChosenColor(text: TextFeature | undefined): boolean {
  const { textColor, fontSize, isColorChosen = true } = text ?? {};
  return textColor !== undefined && fontSize !== undefined && isColorChosen;
}

/** What the features of the open project remember. */
@Injectable({ providedIn: 'root' })
export class ManualModeFeatureDataQuery {
  private readonly query = inject(ManualModeQuery);

  private readonly read = <T>(readFrom: (data: FeatureData) => T): Signal<T> =>
    computed(() => readFrom(this.query.metadata().featureData), { equal: deepEqual });

  readonly rotatePageFeature = this.read(({ rotatePage = UPRIGHT }) => rotatePage);
  readonly currentPageOrientation = computed(() =>
    this.rotatePageFeature().rotation === 0 ? 'LANDSCAPE' : 'PORTRAIT',
  );
  readonly projectTemplateFeature = this.read(
    ({ projectTemplate = {} }): ProjectTemplateFeature => projectTemplate,
  );
  readonly raisedPrintFeature = this.read(
    ({ raisedPrint = {} }): RaisedPrintFeature => raisedPrint,
  );
}

@Injectable({ providedIn: 'root' })
export class ManualModeFeatureDataPersistor {
  private readonly store = inject(ManualModeStore);

  setTextFeature(text: TextFeature): void {
    this.set({ text });
  }

  /** A colour that came along with the look is kept only where it can be read. */
  setTextLook(look: TextFeature, isColorNew: boolean): void {
    const { text } = this.featureData;
    const isSame = text?.textColor?.toLowerCase() === look.textColor?.toLowerCase();
    const isChosen = isColorNew || (isSame && hasChosenColor(text));
    this.setTextFeature(isChosen ? look : { ...look, isColorChosen: false });
  }

  setPageRotation(rotation: Degree): void {
    this.set({ rotatePage: { rotation } });
  }

  setSelectedProjectTemplate(projectTemplateBundleId: string | undefined): void {
    this.set({ projectTemplate: { projectTemplateBundleId } });
  }

  /** Lets a photo grow back that fills only a part of its place. */
  setShapeInPlace(nodeId: string, shape: ShapeInPlace): void {
    const { shapesInPlaces } = this.featureData;
    this.set({ shapesInPlaces: { ...shapesInPlaces, [nodeId]: shape } });
  }

  /** Of the title that waits for a wider spine. */
  changeSpineTitle(change: (title: string) => string): void {
    const { spineTitle } = this.featureData;
    if (spineTitle !== undefined) this.set({ spineTitle: change(spineTitle) });
  }

  /** Only calendars have months and days to change. */
  changeCalendarium(change: Partial<StoredSpecialDays>): void {
    const { calendarium } = this.featureData;
    if (calendarium) this.set({ calendarium: { ...calendarium, ...change } });
  }

  /** Each part of a page has one setting. */
  setSmartLayoutState(pageId: string, setting: SmartLayoutSetting): void {
    const { smartLayout = {} } = this.featureData;
    const present = smartLayout[pageId] ?? [];
    const isSamePart = (each: SmartLayoutSetting) =>
      each.regionDistinctionType === setting.regionDistinctionType;
    const settings = present.some(isSamePart)
      ? present.map((each) => (isSamePart(each) ? setting : each))
      : [...present, setting];
    this.set({ smartLayout: { ...smartLayout, [pageId]: settings } });
  }

  setSmartLayoutPageSettings(pageId: string, settings: readonly SmartLayoutSetting[]): void {
    for (const setting of settings) this.setSmartLayoutState(pageId, setting);
  }

  setInitialSmartLayoutState(smartLayout: NonNullable<FeatureData['smartLayout']>): void {
    this.set({ smartLayout });
  }

  private get featureData(): FeatureData {
    return this.store.getValue().persisted.app.metadata.featureData;
  }

  private set(data: FeatureData): void {
    this.store.update(({ persisted: { app } }) => {
      Object.assign(app.metadata.featureData, data);
    });
  }
}
