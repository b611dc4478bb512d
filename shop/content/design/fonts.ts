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
 * Thin scripts are left out of raised print, where the varnish would break, save those that styles
 * write titles in: every title can be raised.
 */
const families: Readonly<Record<string, readonly Trait[]>> = {
  AbrilFatface: ['raised'],
  AlfaSlabOne: ['raised'],
  Allura: [],
  AmaticSC: ['bold'],
  Anton: ['raised'],
  Audiowide: ['raised'],
  Caveat: [],
  Chewy: ['western'],
  CrimsonText: ['bold', 'italic'],
  DancingScript: ['raised'],
  Domine: ['bold', 'raised'],
  Exo: ['bold', 'italic', 'raised'],
  GreatVibes: ['raised'],
  Inconsolata: ['bold'],
  IndieFlower: [],
  Kalam: ['bold'],
  LaBelleAurore: ['western'],
  Lobster: ['raised'],
  Lora: ['bold', 'italic', 'raised'],
  LuckiestGuy: ['raised'],
  MarckScript: [],
  Monoton: ['western'],
  MontserratAlternates: ['bold', 'italic', 'raised'],
  OpenSans: ['bold', 'italic', 'raised'],
  Pacifico: ['raised'],
  PatrickHand: [],
  PermanentMarker: ['western'],
  PlayfairDisplay: ['bold', 'italic', 'raised'],
  PoiretOne: ['raised'],
  Roboto: ['bold', 'italic', 'raised'],
  RobotoCondensed: ['bold', 'italic', 'raised'],
  Sacramento: [],
  SpecialElite: [],
  VT323: [],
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
