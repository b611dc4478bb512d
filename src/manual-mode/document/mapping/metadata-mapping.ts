import { mapValues, omit } from 'es-toolkit';
import { Degree, PX } from '@/core/geometry/units';
import { HEX_COLOR } from '@/core/util/texts';
import { SpaceBetweenImages } from '@/model/design-settings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type {
  Complete,
  PageBasedProjectModel,
  StoredFeatureData,
  StoredSmartLayoutSetting,
  StoredTextFeature,
} from '@/model/project/stored-project';
import type { FeatureData, ManualModeMetadata, SmartLayoutSetting, TextFeature } from '../metadata';
import { unknownFieldsOfProject } from './unknown-fields';

// What is not known here is carried along by the spreads, in both directions.

export function metadataFromBackend(project: PageBasedProjectModel): ManualModeMetadata {
  const unknownFields = unknownFieldsOfProject(project);
  const known: Complete<Omit<ManualModeMetadata, 'unknownFields'>> = {
    id: project.id,
    name: project.name,
    productKey: project.productKey,
    productVariantKey: project.productVariantKey,
    contentVersion: project.contentVersion,
    modelVersion: project.modelVersion,
    lastSavedDate: project.lastModifiedDate && new Date(project.lastModifiedDate),
    selectedAddOns: project.selectedAddOns,
    statistics: project.statistics,
    enabledFeatures: project.enabledFeatures,
    featureData: featureDataFromBackend(project.featureData),
    customColors: [...new Set(project.customColors.map((color) => color.toLowerCase()))],
  };
  const metadata = { ...known, ...(unknownFields && { unknownFields }) };
  return isTempCloudProject(project) ? markAsTempCloudProject(metadata) : metadata;
}

export function featureDataFromBackend(stored: StoredFeatureData): FeatureData {
  const { rotatePage, text, smartLayout, raisedPrint } = stored;
  const { raisedPrintDefault, ...raised } = raisedPrint ?? {};
  const { smartLayoutPageSettings: settings } = smartLayout ?? {};
  return {
    ...stored,
    rotatePage: rotatePage && { ...rotatePage, rotation: Degree(rotatePage.rotation) },
    text: textFeatureFromBackend(text),
    smartLayout: settings && mapValues(settings, (list) => list.map(smartLayoutFromBackend)),
    raisedPrint: { ...raised, isRaisedPrintDefault: raisedPrintDefault },
  };
}

export function featureDataToBackend(data: FeatureData): StoredFeatureData {
  const { text, smartLayout, raisedPrint } = data;
  const { isRaisedPrintDefault, ...raised } = raisedPrint ?? {};
  return {
    ...data,
    text: textFeatureToBackend(text),
    smartLayout: smartLayout && {
      smartLayoutPageSettings: mapValues(smartLayout, (list) => list.map(smartLayoutToBackend)),
    },
    raisedPrint: { ...raised, raisedPrintDefault: isRaisedPrintDefault },
  };
}

const ALIGNMENTS = {
  LEFT: 'left',
  RIGHT: 'right',
  CENTER: 'center',
  JUSTIFY: 'justify',
} as const;

const STORED_ALIGNMENTS = {
  left: 'LEFT',
  right: 'RIGHT',
  center: 'CENTER',
  justify: 'JUSTIFY',
} as const;

export function textFeatureFromBackend(
  stored: StoredTextFeature | undefined,
): TextFeature | undefined {
  if (!stored) return undefined;
  const { modifiers, fontSize, textAlign, ...text } = stored;
  return {
    ...text,
    fontSize: fontSize === undefined ? undefined : PX(fontSize),
    textAlign: textAlign && ALIGNMENTS[textAlign],
    bold: modifiers?.includes('BOLD'),
    italic: modifiers?.includes('ITALIC'),
    underline: modifiers?.includes('UNDERLINED'),
  };
}

function textFeatureToBackend(feature: TextFeature | undefined): StoredTextFeature | undefined {
  if (!feature) return undefined;
  const { bold, italic, underline, textAlign, textColor, ...text } = feature;
  return {
    ...text,
    textAlign: textAlign && STORED_ALIGNMENTS[textAlign],
    textColor: HEX_COLOR.test(textColor ?? '') ? textColor : undefined,
    modifiers: [
      ...(bold ? (['BOLD'] as const) : []),
      ...(italic ? (['ITALIC'] as const) : []),
      ...(underline ? (['UNDERLINED'] as const) : []),
    ],
  };
}

const SPACES = {
  SMALL: SpaceBetweenImages.small,
  MEDIUM: SpaceBetweenImages.medium,
  LARGE: SpaceBetweenImages.large,
} as const;

const STORED_SPACES = {
  [SpaceBetweenImages.small]: 'SMALL',
  [SpaceBetweenImages.medium]: 'MEDIUM',
  [SpaceBetweenImages.large]: 'LARGE',
} as const;

function smartLayoutFromBackend(stored: StoredSmartLayoutSetting): SmartLayoutSetting {
  const { regionDistinctionPosition, spacing = 'SMALL', ...setting } = stored;
  return {
    ...setting,
    regionDistinctionType: regionDistinctionPosition,
    spaceBetweenImages: SPACES[spacing],
    forceApply: false,
  };
}

function smartLayoutToBackend(setting: SmartLayoutSetting): StoredSmartLayoutSetting {
  const { regionDistinctionType, spaceBetweenImages, ...stored } = omit(setting, ['forceApply']);
  return {
    ...stored,
    regionDistinctionPosition: regionDistinctionType,
    spacing: STORED_SPACES[spaceBetweenImages],
  };
}
