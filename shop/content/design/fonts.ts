import type { Tenant } from '../../content-types.ts';

interface Font {
  readonly id: string;
  readonly name: string;
  readonly enabled: boolean;
  readonly boldEnabled: boolean;
  readonly italicEnabled: boolean;
  readonly raisedPrintEnabled: boolean;
}

type Trait = 'bold' | 'italic' | 'raised' | 'western';

/**
 * The fonts offered to customers with what they can do. Western ones lack letters such as ř and ľ.
 * Thin scripts are left out of raised print: the varnish would break.
 */
const families: Readonly<Record<string, readonly Trait[]>> = {
  AbrilFatface: ['raised'],
  AdventPro: ['bold'],
  AlfaSlabOne: ['raised'],
  Allura: [],
  Almendra: ['bold', 'italic', 'western'],
  AmaticSC: ['bold'],
  Anton: ['raised'],
  Arsenal: ['bold', 'italic', 'raised'],
  Baloo: ['bold', 'raised'],
  Bellefair: ['western'],
  CabinSketch: ['bold', 'western'],
  Caveat: [],
  Chewy: ['western'],
  CormorantUpright: ['bold'],
  CrimsonText: ['bold', 'italic'],
  DancingScript: ['raised'],
  Domine: ['bold', 'raised'],
  Dosis: ['bold'],
  Exo: ['bold', 'italic', 'raised'],
  GrandHotel: ['raised'],
  GreatVibes: [],
  IndieFlower: ['western'],
  JosefinSlab: ['bold', 'western'],
  Kalam: ['bold'],
  Limelight: [],
  Lobster: ['raised'],
  Lora: ['bold', 'italic', 'raised'],
  Mali: ['bold', 'italic'],
  MarckScript: [],
  MontserratAlternates: ['bold', 'italic', 'raised'],
  OpenSans: ['bold', 'italic', 'raised'],
  Pacifico: ['raised'],
  Parisienne: [],
  PatrickHand: [],
  PermanentMarker: ['western'],
  PlayfairDisplay: ['bold', 'italic', 'raised'],
  PoiretOne: [],
  Roboto: ['bold', 'italic', 'raised'],
  RobotoCondensed: ['bold', 'italic', 'raised'],
  Rokkitt: ['bold', 'raised'],
  Sacramento: [],
  ShadowsIntoLightTwo: [],
  SpecialElite: ['western'],
  Syncopate: ['bold', 'western'],
};

/** `PlayfairDisplay` is shown as "Playfair Display". */
const shownName = (family: string) => family.replaceAll(/([a-z])([A-Z])/g, '$1 $2');

export function fontsMetadata(tenant: Tenant): {
  readonly fonts: readonly Font[];
  readonly defaultFont: string;
} {
  const isWestern = tenant === 'AT' || tenant === 'DE';
  const fonts = Object.entries(families).map(([family, traits]) => ({
    id: `lv-${family}`,
    name: shownName(family),
    enabled: isWestern || !traits.includes('western'),
    boldEnabled: traits.includes('bold'),
    italicEnabled: traits.includes('italic'),
    raisedPrintEnabled: traits.includes('raised'),
  }));
  return { fonts, defaultFont: 'lv-Roboto' };
}
