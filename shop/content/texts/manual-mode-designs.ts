import type { Texts } from './text.ts';

/** Borders, cliparts, layouts and templates for pages that customers design by hand. */
export const texts: Texts = {
  'MANUAL_MODE.BOTTOM_BAR.EDIT_BORDER': {
    de: 'Farbrahmen',
    cs: 'Barevný rámeček',
    sk: 'Farebný rámček',
  },
  'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_DOUBLE_PAGE': {
    de: 'Für alle Fotos dieser Doppelseite',
    cs: 'Pro všechny fotky na této dvojstraně',
    sk: 'Pre všetky fotky na tejto dvojstrane',
  },
  'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_PAGE': {
    de: 'Für alle Fotos dieser Seite',
    cs: 'Pro všechny fotky na této stránce',
    sk: 'Pre všetky fotky na tejto strane',
  },
  'MANUAL_MODE.FRAME.COLOR': { de: 'Farbe', cs: 'Barva', sk: 'Farba' },
  'MANUAL_MODE.FRAME.COLOR_BORDER': {
    de: 'Farbrahmen',
    cs: 'Barevný rámeček',
    sk: 'Farebný rámček',
  },
  'MANUAL_MODE.SIDEBAR.BACKGROUNDS.NUMBERED': {
    de: 'Hintergrund {place}',
    cs: 'Pozadí {place}',
    sk: 'Pozadie {place}',
  },
  'MANUAL_MODE.SIDEBAR.BORDERS.NUMBERED': {
    de: 'Rahmen {place}',
    cs: 'Rámeček {place}',
    sk: 'Rámček {place}',
  },
  'MANUAL_MODE.SIDEBAR.CLIPARTS.NUMBERED': {
    de: 'Sticker {place}',
    cs: 'Samolepka {place}',
    sk: 'Nálepka {place}',
  },
  'MANUAL_MODE.SIDEBAR.CLIPARTS.EMPTY': {
    de: 'Hier sind noch keine Sticker.',
    cs: 'Zatím tu nejsou žádné samolepky.',
    sk: 'Zatiaľ tu nie sú žiadne nálepky.',
  },
  'MANUAL_MODE.SIDEBAR.CLIPARTS.TITLE': { de: 'Sticker', cs: 'Samolepky', sk: 'Nálepky' },
  'MANUAL_MODE.SIDEBAR.CLIPARTS.TOOLTIP': {
    de: 'Die Farben kannst du ändern.',
    cs: 'Barvy můžeš změnit.',
    sk: 'Farby môžeš zmeniť.',
  },
  'MANUAL_MODE.SIDEBAR.FRAME_1_6': { de: 'Rahmen', cs: 'Rámečky', sk: 'Rámčeky' },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUT': { de: 'Layouts', cs: 'Rozvržení', sk: 'Rozloženia' },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_FULL': {
    de: 'Für die ganze Seite',
    cs: 'Pro celou stránku',
    sk: 'Pre celú stranu',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_LEFT': {
    de: 'Für die linke Seite',
    cs: 'Pro levou stránku',
    sk: 'Pre ľavú stranu',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_RIGHT': {
    de: 'Für die rechte Seite',
    cs: 'Pro pravou stránku',
    sk: 'Pre pravú stranu',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.CONTENT': {
    de: '{photos, plural, =0 {{hasText, select, true {Nur Text} other {Ohne Fotos}}} one {# Foto{hasText, select, true { mit Text} other {}}} other {# Fotos{hasText, select, true { mit Text} other {}}}}{place, plural, =0 {} other {, Nr. #}}',
    cs: '{photos, plural, =0 {{hasText, select, true {Jen text} other {Bez fotek}}} one {# fotka{hasText, select, true { s textem} other {}}} few {# fotky{hasText, select, true { s textem} other {}}} other {# fotek{hasText, select, true { s textem} other {}}}}{place, plural, =0 {} other {, č. #}}',
    sk: '{photos, plural, =0 {{hasText, select, true {Len text} other {Bez fotiek}}} one {# fotka{hasText, select, true { s textom} other {}}} few {# fotky{hasText, select, true { s textom} other {}}} other {# fotiek{hasText, select, true { s textom} other {}}}}{place, plural, =0 {} other {, č. #}}',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.DOUBLE_PAGE_GROUP_LABEL': {
    de: '{img_count, plural, =0 {Ohne Fotos} one {# Foto} other {# Fotos}} auf der Doppelseite',
    cs: '{img_count, plural, =0 {Bez fotek} one {# fotka} few {# fotky} other {# fotek}} na dvojstraně',
    sk: '{img_count, plural, =0 {Bez fotiek} one {# fotka} few {# fotky} other {# fotiek}} na dvojstrane',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.DOUBLE_PAGE_LAYOUT': {
    de: 'Doppelseite',
    cs: 'Dvojstrana',
    sk: 'Dvojstrana',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.EMPTY': {
    de: 'Für diese Seite gibt es hier kein Layout.',
    cs: 'Pro tuto stránku tu není žádné rozvržení.',
    sk: 'Pre túto stranu tu nie je žiadne rozloženie.',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.1_3': {
    de: '1–3 Fotos',
    cs: '1–3 fotky',
    sk: '1–3 fotky',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.4_6': {
    de: '4–6 Fotos',
    cs: '4–6 fotek',
    sk: '4–6 fotiek',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.7_MORE': {
    de: 'ab 7 Fotos',
    cs: 'od 7 fotek',
    sk: 'od 7 fotiek',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.IMAGE_RANGE.ALL': { de: 'Alle', cs: 'Vše', sk: 'Všetky' },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.NON_BOOK_GROUP_LABEL': {
    de: '{img_count, plural, =0 {Ohne Fotos} one {# Foto} other {# Fotos}}',
    cs: '{img_count, plural, =0 {Bez fotek} one {# fotka} few {# fotky} other {# fotek}}',
    sk: '{img_count, plural, =0 {Bez fotiek} one {# fotka} few {# fotky} other {# fotiek}}',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.SINGLE_PAGE_GROUP_LABEL': {
    de: '{img_count, plural, =0 {Ohne Fotos} one {# Foto} other {# Fotos}} je Seite',
    cs: '{img_count, plural, =0 {Bez fotek} one {# fotka} few {# fotky} other {# fotek}} na stránce',
    sk: '{img_count, plural, =0 {Bez fotiek} one {# fotka} few {# fotky} other {# fotiek}} na strane',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.SINGLE_PAGE_LAYOUT': {
    de: 'Einzelseite',
    cs: 'Jedna stránka',
    sk: 'Jedna strana',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.TEXT_FILTER_V2': {
    de: 'mit Text',
    cs: 's textem',
    sk: 's textom',
  },
  'MANUAL_MODE.SIDEBAR.PAGE_TEMPLATE': { de: 'Vorlage', cs: 'Šablona', sk: 'Šablóna' },
  'MANUAL_MODE.SIDEBAR.TEMPLATE.CHOOSE_TEMPLATE_INFO': {
    de: 'Wähl eine Vorlage, dann findest du hier ihre Seiten.',
    cs: 'Vyber si šablonu a najdeš tu její stránky.',
    sk: 'Vyber si šablónu a nájdeš tu jej strany.',
  },
  'MANUAL_MODE.SIDEBAR.TEMPLATE.EMPTY': {
    de: 'Die Vorlage hat hier nichts für diese Seite.',
    cs: 'Šablona tu pro tuto stránku nic nemá.',
    sk: 'Šablóna tu pre túto stranu nič nemá.',
  },
  'MANUAL_MODE.SIDEBAR.TEMPLATE.SELECT_NEW_TEMPLATE': {
    de: 'Vorlage wählen',
    cs: 'Vybrat šablonu',
    sk: 'Vybrať šablónu',
  },
  'MANUAL_MODE.SIDEBAR.TEMPLATE.SELECT_TEMPLATE': {
    de: 'Andere Vorlage wählen',
    cs: 'Vybrat jinou šablonu',
    sk: 'Vybrať inú šablónu',
  },
  'MANUAL_MODE.TEMPLATE.CATEGORIES': { de: 'Kategorie', cs: 'Kategorie', sk: 'Kategória' },
  'MANUAL_MODE.TEMPLATE.CREATE_WITH_TEMPLATE': {
    de: 'Vorlage verwenden',
    cs: 'Použít šablonu',
    sk: 'Použiť šablónu',
  },
  'MANUAL_MODE.TEMPLATE.EXEMPLARY_DEPICTION': {
    de: 'So kann es mit Fotos aussehen.',
    cs: 'Takhle to může vypadat s fotkami.',
    sk: 'Takto to môže vyzerať s fotkami.',
  },
  'MANUAL_MODE.TEMPLATE.TITLE': {
    de: 'Such dir eine Vorlage aus',
    cs: 'Vyber si šablonu',
    sk: 'Vyber si šablónu',
  },
};
