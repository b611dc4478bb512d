import type { Texts } from './text.ts';

/** What can be done on the pages that customers design by hand. */
export const texts: Texts = {
  'MANUAL_MODE.ACTION.ADD_PLACEHOLDER': {
    de: 'Rahmen',
    cs: 'Rámeček',
    sk: 'Rámik',
  },
  'MANUAL_MODE.ACTION.ADD_TEXT_BOX': { de: 'Text', cs: 'Text', sk: 'Text' },
  'MANUAL_MODE.ACTION.BRING_BACKWARD': {
    de: 'Eins nach hinten',
    cs: 'O krok dozadu',
    sk: 'O krok dozadu',
  },
  'MANUAL_MODE.ACTION.BRING_FORWARD': {
    de: 'Eins nach vorne',
    cs: 'O krok dopředu',
    sk: 'O krok dopredu',
  },
  'MANUAL_MODE.ACTION.BRING_TO_BACK': {
    de: 'Ganz nach hinten',
    cs: 'Úplně dozadu',
    sk: 'Úplne dozadu',
  },
  'MANUAL_MODE.ACTION.BRING_TO_FRONT': {
    de: 'Ganz nach vorne',
    cs: 'Úplně dopředu',
    sk: 'Úplne dopredu',
  },
  'MANUAL_MODE.ACTION.COPY': { de: 'Kopieren', cs: 'Kopírovat', sk: 'Kopírovať' },
  'MANUAL_MODE.ACTION.CUT': { de: 'Ausschneiden', cs: 'Vyjmout', sk: 'Vystrihnúť' },
  'MANUAL_MODE.ACTION.EDIT': { de: 'Bearbeiten', cs: 'Upravit', sk: 'Upraviť' },
  'MANUAL_MODE.ACTION.PASTE': { de: 'Einfügen', cs: 'Vložit', sk: 'Vložiť' },
  'MANUAL_MODE.ACTION.SELECT_ALL': {
    de: 'Alles auswählen',
    cs: 'Vybrat vše',
    sk: 'Vybrať všetko',
  },
  'MANUAL_MODE.ACTION.SELECT_LEFT_PAGE': {
    de: 'Linke Seite auswählen',
    cs: 'Vybrat levou stránku',
    sk: 'Vybrať ľavú stranu',
  },
  'MANUAL_MODE.ACTION.SELECT_RIGHT_PAGE': {
    de: 'Rechte Seite auswählen',
    cs: 'Vybrat pravou stránku',
    sk: 'Vybrať pravú stranu',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_BOTTOM': {
    de: 'Unten ausrichten',
    cs: 'Zarovnat dolů',
    sk: 'Zarovnať nadol',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_CENTER': {
    de: 'Waagrecht mittig ausrichten',
    cs: 'Zarovnat na střed vodorovně',
    sk: 'Zarovnať na stred vodorovne',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_LEFT': {
    de: 'Links ausrichten',
    cs: 'Zarovnat doleva',
    sk: 'Zarovnať doľava',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_MIDDLE': {
    de: 'Senkrecht mittig ausrichten',
    cs: 'Zarovnat na střed svisle',
    sk: 'Zarovnať na stred zvislo',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_RIGHT': {
    de: 'Rechts ausrichten',
    cs: 'Zarovnat doprava',
    sk: 'Zarovnať doprava',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_TOP': {
    de: 'Oben ausrichten',
    cs: 'Zarovnat nahoru',
    sk: 'Zarovnať nahor',
  },
  'MANUAL_MODE.ALIGN_OBJECTS.SELECT_MORE': {
    de: 'Wähle dafür mehr Elemente aus',
    cs: 'Nejdřív vyber víc prvků',
    sk: 'Najprv vyber viac prvkov',
  },
  'MANUAL_MODE.DISTRIBUTE_OBJECTS.DISTRIBUTE_HORIZONTAL': {
    de: 'Waagrecht verteilen',
    cs: 'Rozmístit vodorovně',
    sk: 'Rozmiestniť vodorovne',
  },
  'MANUAL_MODE.DISTRIBUTE_OBJECTS.DISTRIBUTE_VERTICAL': {
    de: 'Senkrecht verteilen',
    cs: 'Rozmístit svisle',
    sk: 'Rozmiestniť zvislo',
  },
};
