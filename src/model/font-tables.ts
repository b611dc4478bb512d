import { createNamedLogger } from '@/core/logger/logger';

const logger = createNamedLogger('precomputedLineHeight');

export enum FontStyle {
  Normal,
  Bold,
  Italic,
  BoldItalic,
}

export interface FontFile {
  readonly url: string;
  readonly fontStyle: FontStyle;
}

export interface FontFiles {
  /** Without the prefix under which the family is registered. */
  readonly fontFamily: string;
  readonly files: readonly FontFile[];
}

/** A family is registered, and known everywhere, under this prefix and its own name. */
export const FONT_FAMILY_PREFIX = 'lv-';

/** For a font that the shop doesn't know, and so has no name for. */
export function nameFromFamily(id: string): string {
  const family = id.startsWith(FONT_FAMILY_PREFIX) ? id.slice(FONT_FAMILY_PREFIX.length) : id;
  return family.replaceAll(/(?<=\p{Ll})(?=\p{Lu})/gu, ' ');
}

/** A multiple of the font size. */
export const DEFAULT_LINE_HEIGHT = 1.2;

const { Normal, Bold, Italic, BoldItalic } = FontStyle;
const ONLY_NORMAL = [Normal];
const WITH_BOLD = [Normal, Bold];
const WITH_ITALIC = [Normal, Italic];
const WITHOUT_BOLD = [Normal, Italic, BoldItalic];
const ALL_STYLES = [Normal, Bold, Italic, BoldItalic];

const FAMILIES: Readonly<
  Record<string, readonly [lineHeight: number, styles?: readonly FontStyle[]]>
> = {
  AbrilFatface: [1.35],
  AdventPro: [1.2, WITH_BOLD],
  Akronim: [1.14],
  AlfaSlabOne: [1.37],
  Allison: [1.27],
  Allura: [1.25],
  Almendra: [1.3, ALL_STYLES],
  AlmendraSC: [1.19],
  AmaticSC: [1.26, WITH_BOLD],
  AnnieUseYourTelescope: [1.43],
  Anton: [1.51],
  Arizonia: [1.25],
  Arsenal: [1.25, ALL_STYLES],
  Audiowide: [1.27],
  Baloo: [1.6, WITH_BOLD],
  Bellefair: [1.15],
  BigelowRules: [1.16],
  Birthstone: [1.36],
  BirthstoneBounce: [1.36],
  BlackOpsOne: [1.25],
  BubblerOne: [1.16],
  BungeeInline: [2.55],
  BungeeShade: [2.55],
  CabinSketch: [1.17, WITH_BOLD],
  CaesarDressing: [1.21],
  Cagliostro: [1.35],
  Caveat: [1.26],
  CevicheOne: [1.04],
  Chewy: [1.31],
  Codystar: [1.18],
  CormorantUnicase: [1.21, WITH_BOLD],
  CormorantUpright: [1.21, WITH_BOLD],
  Creepster: [1.17],
  CrimsonText: [1.3, ALL_STYLES],
  CutiveMono: [1.1],
  DancingScript: [1.2],
  Dekko: [1.43],
  DeliusSwashCaps: [1.26],
  Devonshire: [1.41],
  Diplomata: [1.22],
  Domine: [1.14, WITH_BOLD],
  Dosis: [1.26, WITH_BOLD],
  Dynalight: [1.21],
  EagleLake: [1.63],
  EmilysCandy: [1.25],
  Ephesis: [1.3],
  Exo: [1.33, ALL_STYLES],
  FasterOne: [1.06],
  Federo: [1.18],
  FingerPaint: [1.47],
  Fondamento: [1.38, WITH_ITALIC],
  FrederickaTheGreat: [1.23],
  Frijole: [1.38],
  Fuggles: [1.2],
  GiveYouGlory: [1.61],
  GlassAntiqua: [1.03],
  GrandHotel: [1.36],
  GreatVibes: [1.25],
  GrechenFuemen: [1.22],
  Hurricane: [1.38],
  IMFellEnglish: [1.27, WITH_ITALIC],
  Inconsolata: [1.05, WITH_BOLD],
  IndieFlower: [1.46],
  IngridDarling: [1.24],
  Inspiration: [1.27],
  JosefinSlab: [1.04, WITH_BOLD],
  Kalam: [1.59, WITH_BOLD],
  Kablammo: [1.29],
  LaBelleAurore: [1.85],
  LavishlyYours: [1.6],
  Licorice: [1.25],
  Limelight: [1.22],
  Lobster: [1.25],
  Lora: [1.28, ALL_STYLES],
  LoveYaLikeASister: [1.25],
  LuckiestGuy: [1.04],
  LoversQuarrel: [1.13],
  Macondo: [1.18],
  Mali: [1.3, ALL_STYLES],
  Mansalva: [1.58],
  MarckScript: [1.25],
  Megrim: [1.17],
  Miltonian: [1.19],
  Monoton: [1.56],
  MontserratAlternates: [1.22, ALL_STYLES],
  MsMadi: [1.32],
  Mynerve: [1.31],
  MysteryQuest: [1.37],
  Niconne: [1.21],
  Norican: [1.41],
  Ole: [1.26],
  OoohBaby: [1.23],
  OpenSans: [1.36, ALL_STYLES],
  OvertheRainbow: [2.04],
  Pacifico: [1.76],
  Parisienne: [1.36],
  PassionsConflict: [1.1],
  PatrickHand: [1.35],
  PermanentMarker: [1.46],
  PinyonScript: [1.25],
  PlayfairDisplay: [1.33, ALL_STYLES],
  PoiretOne: [1.17],
  Quantico: [1.43, WITHOUT_BOLD],
  Roboto: [1.2, ALL_STYLES],
  RobotoCondensed: [1.17, ALL_STYLES],
  Rochester: [1.29],
  Rokkitt: [1.14, WITH_BOLD],
  RougeScript: [1.18],
  RubikBubbles: [1.19],
  RubikDirt: [1.19],
  RubikDoodleShadow: [1.19],
  RubikMoonrocks: [1.19],
  Ruthie: [1.25],
  Rye: [1.25],
  Sacramento: [1.46],
  SassyFrass: [1.1],
  Schoolbell: [1.39],
  ShadowsIntoLightTwo: [1.45],
  Shalimar: [1.22],
  Smooch: [1.4],
  SonsieOne: [1.29],
  SpecialElite: [1.04],
  SquarePeg: [1.32],
  Srisakdi: [1.2, WITH_BOLD],
  StyleScript: [1.52],
  Syncopate: [1.04, WITH_BOLD],
  UnifrakturMaguntia: [1.03],
  Unkempt: [1.22, WITH_BOLD],
  VT323: [1.04],
  WindSong: [1.41],
  WireOne: [1.1],
};

/** The font families shipped with the application. */
export const FONT_FILES: readonly FontFiles[] = Object.entries(FAMILIES).map(
  ([fontFamily, [, styles = ONLY_NORMAL]]) => ({
    fontFamily,
    files: styles.map((fontStyle) => ({ url: fileName(fontFamily, fontStyle), fontStyle })),
  }),
);

const LINE_HEIGHTS: ReadonlyMap<string, number> = new Map(
  Object.entries(FAMILIES).map(([name, [lineHeight]]) => [FONT_FAMILY_PREFIX + name, lineHeight]),
);

/** The line height, as a multiple of the font size, that matches the printed text. */
export function lineHeightOf(registeredFamily: string): number {
  const lineHeight = LINE_HEIGHTS.get(registeredFamily);
  if (lineHeight === undefined) {
    logger.wtf('no precomputed line height for font', registeredFamily);
  }
  return lineHeight ?? DEFAULT_LINE_HEIGHT;
}

function fileName(fontFamily: string, fontStyle: FontStyle): string {
  const style = fontStyle === Normal ? 'Regular' : FontStyle[fontStyle];
  return `${fontFamily}-${style}.ttf`;
}
