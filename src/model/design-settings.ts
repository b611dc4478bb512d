import { roundTo } from '@/core/geometry/geometry';
import { unreachable } from '@/core/util/assertions';
import { BorderType } from './image-placement';

/** The values of the choices are the translation keys of their labels. */
export enum DesignFont {
  classical = 'FONTS.TYPE.1',
  minimalistic = 'FONTS.TYPE.2',
  dominant = 'FONTS.TYPE.3',
  classicalSerif = 'FONTS.TYPE.4',
  handwriting = 'FONTS.TYPE.5',
}

export enum ImagesPerPage {
  one = 'LAYOUT.NOF_IMGS_PER_PAGE.1',
  few = 'LAYOUT.NOF_IMGS_PER_PAGE.2',
  more = 'LAYOUT.NOF_IMGS_PER_PAGE.3',
  most = 'LAYOUT.NOF_IMGS_PER_PAGE.4',
}

export enum SpaceBetweenImages {
  small = 'LAYOUT.SPACE_BETW_IMGS.1',
  medium = 'LAYOUT.SPACE_BETW_IMGS.2',
  large = 'LAYOUT.SPACE_BETW_IMGS.3',
}

export enum BorderThickness {
  none = 'IMAGE_DESIGN.FRAME.THICKNESS.1',
  fine = 'IMAGE_DESIGN.FRAME.THICKNESS.FINE',
  thin = 'IMAGE_DESIGN.FRAME.THICKNESS.2',
  medium = 'IMAGE_DESIGN.FRAME.THICKNESS.3',
  thick = 'IMAGE_DESIGN.FRAME.THICKNESS.4',
}

/** How a customer describes the look of a book or a section. */
export interface LayoutStyle {
  readonly picturesPerPage: ImagesPerPage;
  readonly spaceBetweenImages: SpaceBetweenImages;
  readonly borderThickness: BorderThickness;
  readonly font: DesignFont;
  /** Whether the customer has composed it instead of choosing one that the shop offers. */
  readonly isCustom?: boolean | undefined;
}

export interface ColorCombination {
  readonly fontColor: string;
  readonly frameColor: string;
  readonly backgroundColor: string;
  /** As for a style. */
  readonly isCustom?: boolean | undefined;
}

/** What a customer decides about the look of a project or a section. */
export interface Design {
  /** Empty for none. */
  readonly title: string;
  readonly style: LayoutStyle;
  readonly color: ColorCombination;
}

/** The same look in the numbers that the layout generator works with; lengths in millimetres. */
export interface LayoutStyleSettings {
  readonly outerWhitespace: number;
  readonly innerWhitespace: number;
  readonly minImagesPerPage: number;
  readonly maxImagesPerPage: number;
  readonly fontFamily: string;
  readonly borderSize: number;
  readonly borderStyle: BorderType.NONE | BorderType.SIMPLE;
}

export interface LayoutColors {
  readonly borderColor: string;
  readonly fontColor: string;
  readonly backgroundColor: string;
}

/** All that the layout generator knows of the look of a book or a section. */
export interface LayoutSettings extends LayoutStyleSettings, LayoutColors {
  readonly title?: string | undefined;
  readonly isCustomStyle?: boolean | undefined;
  readonly isCustomColorCombination?: boolean | undefined;
}

export interface Whitespace {
  readonly outer: number;
  readonly inner: number;
}

export interface ImageCountRange {
  readonly min: number;
  readonly max: number;
}

export const DEFAULT_DESIGN_SETTINGS: LayoutStyle = {
  spaceBetweenImages: SpaceBetweenImages.small,
  picturesPerPage: ImagesPerPage.more,
  borderThickness: BorderThickness.thin,
  font: DesignFont.classical,
};

export const DEFAULT_DESIGN_COLORS: ColorCombination = {
  fontColor: '#000000',
  frameColor: '#000000',
  backgroundColor: '#ffffff',
};

const FONT_FAMILIES = new Map([
  [DesignFont.classical, 'lv-Roboto'],
  [DesignFont.minimalistic, 'lv-PoiretOne'],
  [DesignFont.dominant, 'lv-AlfaSlabOne'],
  [DesignFont.classicalSerif, 'lv-Lora'],
  [DesignFont.handwriting, 'lv-GreatVibes'],
]);

const IMAGE_COUNTS = new Map<ImagesPerPage, ImageCountRange>([
  [ImagesPerPage.one, { min: 1, max: 1 }],
  [ImagesPerPage.few, { min: 1, max: 3 }],
  [ImagesPerPage.more, { min: 2, max: 4 }],
  [ImagesPerPage.most, { min: 4, max: 9 }],
]);

const WHITESPACES = new Map<SpaceBetweenImages, Whitespace>([
  [SpaceBetweenImages.small, { outer: 5, inner: 5 }],
  [SpaceBetweenImages.medium, { outer: 10, inner: 10 }],
  [SpaceBetweenImages.large, { outer: 20, inner: 20 }],
]);

const BORDER_WIDTHS = new Map([
  [BorderThickness.none, 0],
  [BorderThickness.fine, 0.5],
  [BorderThickness.thin, 1],
  [BorderThickness.medium, 3],
  [BorderThickness.thick, 5],
]);

export function designFontFamily(font: DesignFont): string {
  return FONT_FAMILIES.get(font) ?? 'lv-Roboto';
}

/** @public */
export function fontFamilyToDesignFont(family: string): DesignFont {
  return keyWhere(FONT_FAMILIES, (candidate) => candidate === family) ?? DesignFont.classical;
}

export function imagesPerPageRange(choice: ImagesPerPage): ImageCountRange {
  return IMAGE_COUNTS.get(choice) ?? { min: 2, max: 4 };
}

function rangeToImagesPerPage({ min, max }: ImageCountRange): ImagesPerPage {
  return (
    keyWhere(IMAGE_COUNTS, (range) => range.min === min && range.max === max) ?? ImagesPerPage.more
  );
}

export function whitespaceOf(choice: SpaceBetweenImages): Whitespace {
  return WHITESPACES.get(choice) ?? { outer: 10, inner: 10 };
}

/** @public */
export function whitespaceToSpaceBetweenImages({ outer, inner }: Whitespace): SpaceBetweenImages {
  return (
    keyWhere(WHITESPACES, (space) => space.outer === outer && space.inner === inner) ??
    SpaceBetweenImages.small
  );
}

export function borderThicknessToWidth(choice: BorderThickness): number {
  return BORDER_WIDTHS.get(choice) ?? unreachable(choice as never);
}

export function widthToBorderThickness(width: number): BorderThickness {
  return keyWhere(BORDER_WIDTHS, (candidate) => candidate === width) ?? BorderThickness.thin;
}

/** Lengths grow with the product: `scale` is the product's resize factor. */
export function toLayoutSettings(style: LayoutStyle, scale: number): LayoutStyleSettings {
  const { outer, inner } = whitespaceOf(style.spaceBetweenImages);
  const { min, max } = imagesPerPageRange(style.picturesPerPage);
  const borderWidth = borderThicknessToWidth(style.borderThickness);
  return {
    outerWhitespace: outer * scale,
    innerWhitespace: inner * scale,
    minImagesPerPage: min,
    maxImagesPerPage: max,
    fontFamily: designFontFamily(style.font),
    borderSize: borderWidth * scale,
    borderStyle: borderWidth === 0 ? BorderType.NONE : BorderType.SIMPLE,
  };
}

export function fromLayoutSettings(settings: LayoutStyleSettings, scale = 1): LayoutStyle {
  // Scaling there and back leaves rounding errors that would miss the tables' values.
  const unscaled = (length: number): number => roundTo(length / scale, 6);
  return {
    font: fontFamilyToDesignFont(settings.fontFamily),
    spaceBetweenImages: whitespaceToSpaceBetweenImages({
      outer: unscaled(settings.outerWhitespace),
      inner: unscaled(settings.innerWhitespace),
    }),
    picturesPerPage: rangeToImagesPerPage({
      min: settings.minImagesPerPage,
      max: settings.maxImagesPerPage,
    }),
    borderThickness: widthToBorderThickness(unscaled(settings.borderSize)),
  };
}

export function designToLayoutSettings(
  { title, style, color }: Design,
  scale: number,
): LayoutSettings {
  return {
    title,
    isCustomStyle: isCustom(style),
    isCustomColorCombination: isCustom(color),
    ...toLayoutSettings(style, scale),
    ...designColorsToLayoutColors(color),
  };
}

export function designsEqual(a: Design, b: Design): boolean {
  return (
    a.title === b.title &&
    designSettingsEqual(a.style, b.style) &&
    designColorsEqual(a.color, b.color) &&
    isCustom(a.style) === isCustom(b.style) &&
    isCustom(a.color) === isCustom(b.color)
  );
}

/** Older projects and predefined looks lack the mark. */
function isCustom(choice: LayoutStyle | ColorCombination): boolean {
  return choice.isCustom === true;
}

export function designSettingsEqual(
  a: LayoutStyle | undefined,
  b: LayoutStyle | undefined,
): boolean {
  return haveEqual(a, b, ['font', 'borderThickness', 'picturesPerPage', 'spaceBetweenImages']);
}

export function designColorsEqual(
  a: ColorCombination | undefined,
  b: ColorCombination | undefined,
): boolean {
  return haveEqual(a, b, ['fontColor', 'frameColor', 'backgroundColor']);
}

/** @public */
export function designColorsToLayoutColors(colors: ColorCombination): LayoutColors {
  const { frameColor, fontColor, backgroundColor } = colors;
  return { borderColor: frameColor, fontColor, backgroundColor };
}

export function layoutColorsToDesignColors(colors: LayoutColors): ColorCombination {
  const { borderColor, fontColor, backgroundColor } = colors;
  return { frameColor: borderColor, fontColor, backgroundColor };
}

function haveEqual<Entry extends object>(
  a: Entry | undefined,
  b: Entry | undefined,
  fields: readonly (keyof Entry)[],
): boolean {
  if (!a || !b) return !a && !b;
  return fields.every((field) => a[field] === b[field]);
}

function keyWhere<Key, Value>(
  table: ReadonlyMap<Key, Value>,
  matches: (value: Value) => boolean,
): Key | undefined {
  for (const [key, value] of table) if (matches(value)) return key;
  return undefined;
}
