import { createNamedLogger } from '@/core/logger/logger';
import {
  BorderThickness,
  designSettingsEqual,
  fromLayoutSettings,
  ImagesPerPage,
  type LayoutSettings,
  type LayoutStyle,
  SpaceBetweenImages,
} from '@/model/design-settings';
import { BorderType } from '@/model/image-placement';
import type {
  StoredBorder,
  StoredLayoutSettings,
  StyleStatistics,
} from '@/model/project/stored-project';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { borderStyleMapper } from '../resources/border-style-mapper';

/** A look that customers can choose by its name. */
export interface NamedLayoutStyle {
  readonly name: string;
  readonly style: LayoutStyle;
}

const logger = createNamedLogger('project-to-frontend.mapper');

const STORED_THICKNESSES = {
  [BorderThickness.none]: 'NONE',
  [BorderThickness.fine]: 'FINE',
  [BorderThickness.thin]: 'THIN',
  [BorderThickness.medium]: 'MEDIUM',
  [BorderThickness.thick]: 'THICK',
} as const;

const STORED_SPACES = {
  [SpaceBetweenImages.small]: 'SMALL',
  [SpaceBetweenImages.medium]: 'MEDIUM',
  [SpaceBetweenImages.large]: 'LARGE',
} as const;

const STORED_IMAGE_COUNTS = {
  [ImagesPerPage.one]: 'ONE',
  [ImagesPerPage.few]: 'FEW',
  [ImagesPerPage.more]: 'MORE',
  [ImagesPerPage.most]: 'MOST',
} as const;

export function layoutSettingsToBackend(settings: LayoutSettings): StoredLayoutSettings {
  const { title, innerWhitespace, outerWhitespace, minImagesPerPage, maxImagesPerPage } = settings;
  return {
    title,
    innerWhitespace,
    outerWhitespace,
    minImagesPerPage,
    maxImagesPerPage,
    fontName: settings.fontFamily,
    textColor: settings.fontColor,
    borderStyle: {
      type: settings.borderStyle,
      width: settings.borderSize,
      color: settings.borderColor,
    },
    pageStyle: { backgroundColor: settings.backgroundColor },
    isCustomStyle: settings.isCustomStyle === true,
    isCustomColorCombination: settings.isCustomColorCombination === true,
  };
}

export function layoutSettingsToFrontend(stored: StoredLayoutSettings): LayoutSettings;
export function layoutSettingsToFrontend(
  stored: StoredLayoutSettings | undefined,
): LayoutSettings | undefined;
export function layoutSettingsToFrontend(
  stored: StoredLayoutSettings | undefined,
): LayoutSettings | undefined {
  if (!stored) return undefined;
  const { fontName, textColor, borderStyle, pageStyle, ...shared } = stored;
  return {
    ...shared,
    fontFamily: fontName,
    fontColor: textColor,
    backgroundColor: pageStyle.backgroundColor,
    borderSize: borderStyle.width,
    borderColor: borderStyle.color,
    borderStyle: simpleBorderTypeOf(borderStyle),
  };
}

/** Tells the shop which look was chosen. */
export function sectionStatistics(
  settings: LayoutSettings,
  predefinedStyles: readonly NamedLayoutStyle[],
  product: Pick<ProductData, 'attributeValues'>,
): StyleStatistics {
  const style = fromLayoutSettings(settings, layoutStyleResizeFactor(product));
  const predefined = predefinedStyles.find((each) => designSettingsEqual(each.style, style));
  return {
    predefinedStyleName: predefined?.name ?? 'CUSTOM',
    borderThickness: STORED_THICKNESSES[style.borderThickness],
    spaceBetweenPhotos: STORED_SPACES[style.spaceBetweenImages],
    photosPerPage: STORED_IMAGE_COUNTS[style.picturesPerPage],
  };
}

function simpleBorderTypeOf(stored: StoredBorder): BorderType.NONE | BorderType.SIMPLE {
  const { type } = borderStyleMapper.toFrontend(stored);
  if (type !== BorderType.COMPLEX) return type;
  logger.wtf('COMPLEX border found in automatic mode project but should not exist');
  return BorderType.NONE;
}
