import { backgroundNames } from '../bundles/backgrounds.ts';
import { borderNames } from '../bundles/borders.ts';
import { categoryNames } from '../bundles/categories.ts';
import { clipartNames } from '../bundles/cliparts.ts';
import { addOnOptions } from '../catalogue/add-ons.ts';
import { imageFilterNames } from '../design/image-filters.ts';
import type { Text, Texts } from './text.ts';

function family(prefix: string, members: Texts): Texts {
  return Object.fromEntries(
    Object.entries(members).map(([member, text]) => [`${prefix}.${member}`, text]),
  );
}

const pageLabels: Texts = {
  COVER: { de: 'Umschlag', cs: 'Obálka', sk: 'Obálka' },
  FRONT_COVER: { de: 'Vorderseite', cs: 'Přední strana', sk: 'Predná strana' },
  BACK_COVER: { de: 'Rückseite', cs: 'Zadní strana', sk: 'Zadná strana' },
  PAGE: { de: 'Seite\u00a0{page_num}', cs: 'Strana\u00a0{page_num}', sk: 'Strana\u00a0{page_num}' },
  INNER_PAGE: { de: 'Innenseite', cs: 'Vnitřní strana', sk: 'Vnútorná strana' },
  INNER_PAGE_SHORT: { de: 'Innen', cs: 'Uvnitř', sk: 'Vnútri' },
  POSTER: { de: 'Poster', cs: 'Plakát', sk: 'Plagát' },
  FRONT_SIDE: { de: 'Vorderseite', cs: 'Přední strana', sk: 'Predná strana' },
  BACK_SIDE: { de: 'Rückseite', cs: 'Zadní strana', sk: 'Zadná strana' },
  INSIDE_LEFT: { de: 'Innen links', cs: 'Uvnitř vlevo', sk: 'Vnútri vľavo' },
  INSIDE_RIGHT: { de: 'Innen rechts', cs: 'Uvnitř vpravo', sk: 'Vnútri vpravo' },
};

const galleryTabs: Texts = {
  ALL: { de: 'Alle', cs: 'Vše', sk: 'Všetko' },
  USED: { de: 'Verwendet', cs: 'Použité', sk: 'Použité' },
  COLORS: { de: 'Farben', cs: 'Barvy', sk: 'Farby' },
  USER_PHOTOS: { de: 'Meine Fotos', cs: 'Moje fotky', sk: 'Moje fotky' },
};

const printAttributes: Texts = {
  paperFormat: { de: 'Größe', cs: 'Velikost', sk: 'Veľkosť' },
  printFinish: { de: 'Oberfläche', cs: 'Povrch', sk: 'Povrch' },
  printFormat: { de: 'Zuschnitt', cs: 'Ořez', sk: 'Orez' },
};

/** Asked before one choice replaces the different ones of several photos. */
const changeForAll: Readonly<Record<string, Text>> = {
  paperFormat: {
    de: 'Deine Fotos haben verschiedene Größen. Soll die neue für alle gelten?',
    cs: 'Tvoje fotky mají různé velikosti. Má ta nová platit pro všechny?',
    sk: 'Tvoje fotky majú rôzne veľkosti. Má tá nová platiť pre všetky?',
  },
  printFinish: {
    de: 'Deine Fotos haben verschiedene Oberflächen. Soll die neue für alle gelten?',
    cs: 'Tvoje fotky mají různé povrchy. Má ten nový platit pro všechny?',
    sk: 'Tvoje fotky majú rôzne povrchy. Má ten nový platiť pre všetky?',
  },
  printFormat: {
    de: 'Deine Fotos sind verschieden zugeschnitten. Soll der neue Zuschnitt für alle gelten?',
    cs: 'Tvoje fotky mají různý ořez. Má ten nový platit pro všechny?',
    sk: 'Tvoje fotky majú rôzny orez. Má ten nový platiť pre všetky?',
  },
};

function changeForAllTexts([attribute, text]: readonly [string, Text]): Texts {
  return family(`SINGLE_PHOTO_SELECTABLE_ATTRIBUTE_DIALOG.${attribute}`, {
    TITLE: {
      de: 'Für alle Fotos ändern?',
      cs: 'Změnit u všech fotek?',
      sk: 'Zmeniť pri všetkých fotkách?',
    },
    TEXT: text,
    DENY: { de: 'Nein, so lassen', cs: 'Ne, nechat', sk: 'Nie, nechať' },
    CONFIRM: { de: 'Ja, für alle', cs: 'Ano, u všech', sk: 'Áno, pri všetkých' },
  });
}

const error = (title: Text, text: Text): Texts => ({ TITLE: title, TEXT: text });

const cartErrors: Readonly<Record<string, Texts>> = {
  customerFlagged: error(
    { de: 'Bitte melde dich bei uns', cs: 'Ozvi se nám prosím', sk: 'Ozvi sa nám, prosím' },
    {
      de: 'Mit deinem Konto können wir gerade keine Bestellung annehmen. Unser Kundendienst klärt das gern mit dir.',
      cs: 'Z tvého účtu teď nemůžeme přijmout objednávku. Náš zákaznický servis to s tebou rád vyřeší.',
      sk: 'Z tvojho účtu teraz nemôžeme prijať objednávku. Náš zákaznícky servis to s tebou rád vyrieši.',
    },
  ),
  productInactive: error(
    {
      de: 'Gerade nicht lieferbar',
      cs: 'Momentálně není k dispozici',
      sk: 'Momentálne nie je k dispozícii',
    },
    {
      de: 'Dieses Produkt stellen wir im Moment nicht her. Dein Projekt bleibt gespeichert, bis es wieder so weit ist.',
      cs: 'Tenhle produkt teď nevyrábíme. Tvůj projekt zůstane uložený, než to zase půjde.',
      sk: 'Tento produkt teraz nevyrábame. Tvoj projekt zostane uložený, kým to zase pôjde.',
    },
  ),
  productInvalid: error(
    { de: 'Hier passt etwas nicht', cs: 'Tady něco nesedí', sk: 'Tu niečo nesedí' },
    {
      de: 'Wir können dieses Projekt so nicht drucken. Sieh bitte in den Hinweisen nach, was fehlt.',
      cs: 'Takhle projekt nemůžeme vytisknout. Podívej se prosím do upozornění, co chybí.',
      sk: 'Takto projekt nemôžeme vytlačiť. Pozri sa, prosím, do upozornení, čo chýba.',
    },
  ),
  cartQuantity: error(
    { de: 'So viele auf einmal?', cs: 'Tolik najednou?', sk: 'Toľko naraz?' },
    {
      de: 'Diese Menge ist für eine Bestellung zu groß. Teile sie bitte auf oder frag uns nach einem Angebot.',
      cs: 'Takové množství je na jednu objednávku moc. Rozděl ho prosím, nebo si řekni o nabídku.',
      sk: 'Také množstvo je na jednu objednávku priveľa. Rozdeľ ho, prosím, alebo si vypýtaj ponuku.',
    },
  ),
  cartMaxEntries: error(
    { de: 'Dein Warenkorb ist voll', cs: 'Košík je plný', sk: 'Košík je plný' },
    {
      de: 'Bestelle zuerst, was schon darin liegt, oder nimm etwas heraus.',
      cs: 'Nejdřív objednej, co už v něm je, nebo něco vyndej.',
      sk: 'Najprv objednaj, čo už v ňom je, alebo z neho niečo odober.',
    },
  ),
  cartMaxTotalPrice: error(
    {
      de: 'Das wird eine große Bestellung',
      cs: 'To bude velká objednávka',
      sk: 'To bude veľká objednávka',
    },
    {
      de: 'Der Warenkorb überschreitet unseren Höchstbetrag. Teile ihn bitte auf zwei Bestellungen auf.',
      cs: 'Košík přesahuje náš limit. Rozděl ho prosím na dvě objednávky.',
      sk: 'Košík presahuje náš limit. Rozdeľ ho, prosím, na dve objednávky.',
    },
  ),
};

/** Options that old projects may still carry although the catalogue has dropped them. */
const formerAddOns: Texts = {
  RAISED_ROSE: {
    de: 'Reliefdruck in Roségold',
    cs: 'Růžově zlatý reliéfní tisk',
    sk: 'Ružovozlatá reliéfna tlač',
  },
};

const calendarGrids: Texts = {
  'CALENDAR.GRID.NUMBERED': {
    de: 'Kalendarium {number}',
    cs: 'Kalendárium {number}',
    sk: 'Kalendárium {number}',
  },
  'calendarium-classic-all-bottom': {
    de: 'Monatsblatt',
    cs: 'Měsíční tabulka',
    sk: 'Mesačná tabuľka',
  },
  'calendarium-classic-all-side': {
    de: 'Monatsblatt an der Seite',
    cs: 'Měsíční tabulka po straně',
    sk: 'Mesačná tabuľka po strane',
  },
  'calendarium-number-all-bottom': {
    de: 'Große Monatszahl',
    cs: 'Velké číslo měsíce',
    sk: 'Veľké číslo mesiaca',
  },
  'calendarium-planner-all-bottom': {
    de: 'Monatsblatt zum Beschreiben',
    cs: 'Měsíční tabulka na poznámky',
    sk: 'Mesačná tabuľka na poznámky',
  },
  'calendarium-planner-all-side': {
    de: 'Monatsblatt zum Beschreiben, an der Seite',
    cs: 'Měsíční tabulka na poznámky, po straně',
    sk: 'Mesačná tabuľka na poznámky, po strane',
  },
  'calendarium-strip-all-bottom': { de: 'Tagesleiste', cs: 'Řádek dnů', sk: 'Riadok dní' },
};

const styleNames: Texts = {
  BALANCED: { de: 'Ausgewogen', cs: 'Vyvážený', sk: 'Vyvážený' },
  GALLERY: { de: 'Galerie', cs: 'Galerie', sk: 'Galéria' },
  STORY: { de: 'Erzählung', cs: 'Vyprávění', sk: 'Rozprávanie' },
  SCRAPBOOK: { de: 'Album', cs: 'Album', sk: 'Album' },
  MOSAIC: { de: 'Mosaik', cs: 'Mozaika', sk: 'Mozaika' },
};

const colorNames: Texts = {
  WHITE: { de: 'Weiß', cs: 'Bílá', sk: 'Biela' },
  PAPER: { de: 'Naturweiß', cs: 'Přírodní bílá', sk: 'Prírodná biela' },
  SAND: { de: 'Sand', cs: 'Písková', sk: 'Piesková' },
  SKY: { de: 'Himmelblau', cs: 'Nebesky modrá', sk: 'Nebeská modrá' },
  APRICOT: { de: 'Apricot', cs: 'Meruňková', sk: 'Marhuľová' },
  FOREST: { de: 'Waldgrün', cs: 'Lesní zelená', sk: 'Lesná zelená' },
  MEADOW: { de: 'Wiesengrün', cs: 'Luční zelená', sk: 'Lúčna zelená' },
  BERRY: { de: 'Brombeere', cs: 'Ostružinová', sk: 'Černicová' },
  NIGHT: { de: 'Nachtschwarz', cs: 'Noční černá', sk: 'Nočná čierna' },
};

export const texts: Texts = {
  ...family('PAGE_LABELS', pageLabels),
  ...family('PAGE_LABELS_NAVIGATION', pageLabels),
  ...family('ON_DEMAND_RESOURCES.CATEGORIES', { ...galleryTabs, ...categoryNames }),
  ...family('ON_DEMAND_RESOURCES.NAMES', { ...clipartNames, ...backgroundNames, ...borderNames }),
  ...family('SINGLE_PHOTO_SELECTABLE_ATTRIBUTE', printAttributes),
  ...Object.assign({}, ...Object.entries(changeForAll).map(changeForAllTexts)),
  ...Object.assign(
    {},
    ...Object.entries(cartErrors).map(([code, entry]) => family(`UPLOAD.ERROR.${code}`, entry)),
  ),
  ...family('ADDONS.UNAVAILABLE', {
    ...Object.fromEntries(addOnOptions.map((option) => [option.productKey, option.localizedName])),
    ...formerAddOns,
  }),
  ...family('IMAGE.EDIT.FILTERS', {
    none: { de: 'Original', cs: 'Originál', sk: 'Originál' },
    ...imageFilterNames,
  }),
  ...calendarGrids,
  ...family('COLORS.PREDEFINED', colorNames),
  ...family('STYLES.PREDEFINED', styleNames),
};
