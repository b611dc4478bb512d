import type { Degree, PX } from '@/core/geometry/units';
import type { SpaceBetweenImages } from '@/model/design-settings';
import { PROJECT_MODEL_VERSION } from '@/model/project/project-kinds';
import type { BackgroundPosition } from '@/model/project/resources';
import type {
  LetterSizes,
  AddOnReference,
  FormatBefore,
  ShapeInPlace,
  StoredSpecialDays,
  StyleStatistics,
} from '@/model/project/stored-project';

/** How new texts look. */
export interface TextFeature {
  readonly fontFamily?: string | undefined;
  readonly fontSize?: PX | undefined;
  readonly textAlign?: 'left' | 'right' | 'center' | 'justify' | undefined;
  readonly textColor?: string | undefined;
  /** False where new texts have the colour only as long as it can be read. */
  readonly isColorChosen?: boolean | undefined;
  readonly bold?: boolean | undefined;
  readonly italic?: boolean | undefined;
  readonly underline?: boolean | undefined;
}

/** How the photos of a page, or of one half of a spread, are laid out anew after each change. */
export interface SmartLayoutSetting {
  readonly regionDistinctionType: BackgroundPosition;
  readonly enabled: boolean;
  readonly spaceBetweenImages: SpaceBetweenImages;
  readonly forceApply: boolean;
}

export interface RotatePageFeature {
  readonly rotation: Degree;
}

export interface ProjectTemplateFeature {
  readonly projectTemplateBundleId?: string | undefined;
}

export interface RaisedPrintFeature {
  readonly isRaisedPrintDefault?: boolean | undefined;
  /** The option that was chosen in a format which has it, while the present one lacks it. */
  readonly missingOption?: string | undefined;
}

/** What the features of a project remember. */
export interface FeatureData {
  readonly rotatePage?: RotatePageFeature | undefined;
  readonly calendarium?: StoredSpecialDays | undefined;
  readonly text?: TextFeature | undefined;
  /** By page. */
  readonly smartLayout?: Readonly<Record<string, readonly SmartLayoutSetting[]>> | undefined;
  readonly projectTemplate?: ProjectTemplateFeature | undefined;
  readonly raisedPrint?: RaisedPrintFeature | undefined;
  readonly formatBefore?: FormatBefore | undefined;
  /** Waits for a spine that is wide enough. */
  readonly spineTitle?: string | undefined;
  /** By the nodes that fill only a part of their places. */
  readonly shapesInPlaces?: Readonly<Record<string, ShapeInPlace>> | undefined;
  /** By the texts whose letters could not grow or shrink just as their page did. */
  readonly letterSizes?: Readonly<Record<string, LetterSizes>> | undefined;
}

export interface ManualModeMetadata {
  /** Empty while no project is open. */
  readonly id: string;
  readonly name: string;
  readonly productKey: string;
  readonly productVariantKey?: string | undefined;
  /** 0 until the cloud has given a version. */
  readonly contentVersion: number;
  readonly modelVersion: number;
  readonly lastSavedDate?: Date | undefined;
  readonly selectedAddOns: readonly AddOnReference[];
  readonly statistics?: StyleStatistics | undefined;
  readonly enabledFeatures: readonly string[];
  readonly featureData: FeatureData;
  readonly customColors: readonly string[];
  /** What other versions of the application have stored with the project. */
  readonly unknownFields?: Readonly<Record<string, unknown>>;
}

export const defaultManualModeMetadata: ManualModeMetadata = {
  id: '',
  name: '',
  productKey: '',
  contentVersion: 0,
  modelVersion: PROJECT_MODEL_VERSION,
  selectedAddOns: [],
  enabledFeatures: [],
  featureData: {},
  customColors: [],
};
