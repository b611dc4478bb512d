import { compareLocale } from '@/core/util/texts';

enum LicenseType {
  Apache = 'Apache',
  MIT = 'MIT',
  MIT_0 = 'MIT-0',
  TwoClauseBSD = 'TwoClauseBSD',
  ThreeClauseBSD = 'ThreeClauseBSD',
  ISC = 'ISC',
  BOOST = 'BOOST',
  OFL = 'OFL',
  W3C_CLA = 'W3C_CLA',
  Unlicense = 'Unlicense',
  BLUE_OAK = 'Blue Oak',
  CC0 = 'CC0',
}

interface FontLicense {
  readonly title: string;
  /** The page of the font. */
  readonly url: string;
  readonly licenseType: LicenseType;
  readonly copyright?: string;
}

const COPYRIGHTS: Readonly<Record<string, string>> = {
  'Abril Fatface':
    'Copyright (c) 2011, TypeTogether (www.type-together.com), with Reserved Font Names "Abril" and "Abril Fatface"',
  'Alfa Slab One':
    'Copyright 2016 The Alfa Slab One Project Authors (http://www.jmsole.cl | info@jmsole.cl), with Reserved Font Name "Alfa Slab"',
  Allura: 'Copyright 2010 The Allura Project Authors (https://github.com/googlefonts/allura)',
  'Amatic SC':
    'Copyright 2015 The Amatic SC Project Authors (https://github.com/googlefonts/AmaticSC)',
  Anton: 'Copyright 2020 The Anton Project Authors (https://github.com/googlefonts/AntonFont.git)',
  Audiowide:
    'Copyright (c) 2012, Brian J. Bonislawsky DBA Astigmatic (AOETI) (astigma@astigmatic.com), with Reserved Font Names "Audiowide"',
  Caveat: 'Copyright 2014 The Caveat Project Authors (https://github.com/googlefonts/caveat)',
  'Crimson Text':
    'Copyright 2010 The Crimson Text Project Authors (https://github.com/googlefonts/Crimson)',
  'Dancing Script':
    "Copyright 2016 The Dancing Script Project Authors (https://github.com/googlefonts/DancingScript), with Reserved Font Name 'Dancing Script'",
  Domine: 'Copyright 2020 The Domine Project Authors (https://github.com/googlefonts/domine)',
  Exo: 'Copyright 2017 The Exo Project Authors (https://github.com/NDISCOVER/Exo-1.0)',
  'Great Vibes':
    'Copyright 2015 The Great Vibes Pro Project Authors (https://github.com/googlefonts/great-vibes)',
  Inconsolata: 'Copyright 2006 The Inconsolata Project Authors',
  'Indie Flower': 'Copyright 2010 The Indie Flower Authors (kimberlygeswein.com)',
  Kalam: 'Copyright (c) 2014, Indian Type Foundry (info@indiantypefoundry.com)',
  'La Belle Aurore': 'Copyright (c) 2010, Kimberly Geswein (kimberlygeswein.com)',
  Lobster:
    'Copyright 2010 The Lobster Project Authors (https://github.com/impallari/The-Lobster-Font), with Reserved Font Name "Lobster"',
  Lora: 'Copyright 2011 The Lora Project Authors (https://github.com/cyrealtype/Lora-Cyrillic), with Reserved Font Name "Lora"',
  'Marck Script':
    'Copyright (c) 2011, Denis Masharov <denis.masharov@gmail.com> & Marck Fogel, with Reserved Font Name "Marck Script"',
  Monoton:
    'Copyright (c) 2011 by vernon adams (vern@newtypography.co.uk), with Reserved Font Names "Monoton"',
  'Montserrat Alternates':
    'Copyright 2011 The Montserrat Project Authors (https://github.com/JulietaUla/Montserrat)',
  'Open Sans':
    'Copyright 2020 The Open Sans Project Authors (https://github.com/googlefonts/opensans)',
  Pacifico: 'Copyright 2018 The Pacifico Project Authors (https://github.com/googlefonts/Pacifico)',
  'Patrick Hand': 'Copyright (c) 2010-2012 Patrick Wagesreiter (mail@patrickwagesreiter.at)',
  'Playfair Display':
    'Copyright 2017 The Playfair Display Project Authors (https://github.com/clauseggers/Playfair-Display), with Reserved Font Name "Playfair Display"',
  'Poiret One':
    'Copyright 2011 The Poiret One Project Authors (https://github.com/alexeiva/poiretone)',
  Roboto:
    'Copyright 2011 The Roboto Project Authors (https://github.com/googlefonts/roboto-classic)',
  'Roboto Condensed':
    'Copyright 2011 The Roboto Project Authors (https://github.com/googlefonts/roboto-classic)',
  Sacramento:
    "Copyright (c) 2012, Brian J. Bonislawsky DBA Astigmatic (AOETI) (astigma@astigmatic.com), with Reserved Font Names 'Sacramento'",
  VT323: 'Copyright 2011, The VT323 Project Authors (peter.hull@oikoi.com)',
};

const APACHE_FONTS = ['Chewy', 'Luckiest Guy', 'Permanent Marker', 'Special Elite'];

/** Of every font delivered with the application. */
export const FONT_LICENSES: readonly FontLicense[] = [
  ...Object.entries(COPYRIGHTS).map(([title, copyright]) => ({
    title,
    url: pageOf(title),
    licenseType: LicenseType.OFL,
    copyright,
  })),
  ...APACHE_FONTS.map((title) => ({
    title,
    url: pageOf(title),
    licenseType: LicenseType.Apache,
  })),
].sort((a, b) => compareLocale(a.title, b.title));

function pageOf(title: string): string {
  return `https://fonts.google.com/specimen/${title.replaceAll(' ', '+')}`;
}
