import type { Texts } from './text.ts';

/** What can be done on the pages that customers design by hand. */
export const texts: Texts = {
  'MANUAL_MODE.ACTION.ADD_PAGES_AFTER': {
    de: '{nof_pages, plural, =0 {Doppelseiten danach einfügen} one {Doppelseite danach einfügen} other {# Doppelseiten danach einfügen}}',
    cs: '{nof_pages, plural, =0 {Vložit dvojstrany za} one {Vložit dvojstranu za} few {Vložit # dvojstrany za} other {Vložit # dvojstran za}}',
    sk: '{nof_pages, plural, =0 {Vložiť dvojstrany za} one {Vložiť dvojstranu za} few {Vložiť # dvojstrany za} other {Vložiť # dvojstrán za}}',
  },
  'MANUAL_MODE.ACTION.ADD_PAGES_BEFORE': {
    de: '{nof_pages, plural, =0 {Doppelseiten davor einfügen} one {Doppelseite davor einfügen} other {# Doppelseiten davor einfügen}}',
    cs: '{nof_pages, plural, =0 {Vložit dvojstrany před} one {Vložit dvojstranu před} few {Vložit # dvojstrany před} other {Vložit # dvojstran před}}',
    sk: '{nof_pages, plural, =0 {Vložiť dvojstrany pred} one {Vložiť dvojstranu pred} few {Vložiť # dvojstrany pred} other {Vložiť # dvojstrán pred}}',
  },
  'MANUAL_MODE.ACTION.ADD_PLACEHOLDER': {
    de: 'Fotoplatz',
    cs: 'Místo pro fotku',
    sk: 'Miesto pre fotku',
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
  'MANUAL_MODE.ACTION.CHANGE_ORIENTATION': {
    de: 'Hoch oder quer',
    cs: 'Na výšku či šířku',
    sk: 'Na výšku či šírku',
  },
  'MANUAL_MODE.ACTION.CHANGE_PAGE_AMOUNT.PAGES_LABEL': {
    de: '{nof_pages, plural, one {#\u00a0Seite} other {#\u00a0Seiten}}',
    cs: '{nof_pages, plural, one {#\u00a0strana} few {#\u00a0strany} other {#\u00a0stran}}',
    sk: '{nof_pages, plural, one {#\u00a0strana} few {#\u00a0strany} other {#\u00a0strán}}',
  },
  'MANUAL_MODE.ACTION.CHANGE_PAGE_AMOUNT.TITLE': {
    de: 'Umfang',
    cs: 'Rozsah',
    sk: 'Rozsah',
  },
  'MANUAL_MODE.ACTION.COPY': { de: 'Kopieren', cs: 'Kopírovat', sk: 'Kopírovať' },
  'MANUAL_MODE.ACTION.COPY_PAGE': {
    de: 'Seiteninhalt kopieren',
    cs: 'Kopírovat obsah stránky',
    sk: 'Kopírovať obsah strany',
  },
  'MANUAL_MODE.ACTION.CUT': { de: 'Ausschneiden', cs: 'Vyjmout', sk: 'Vystrihnúť' },
  'MANUAL_MODE.ACTION.CUT_PAGE': {
    de: 'Seiteninhalt ausschneiden',
    cs: 'Vyjmout obsah stránky',
    sk: 'Vystrihnúť obsah strany',
  },
  'MANUAL_MODE.ACTION.DELETE_PLACEHOLDER_CONTENT': {
    de: 'Foto aus dem Rahmen nehmen',
    cs: 'Vyjmout fotku z rámečku',
    sk: 'Odobrať fotku z rámčeka',
  },
  'MANUAL_MODE.ACTION.EDIT': { de: 'Bearbeiten', cs: 'Upravit', sk: 'Upraviť' },
  'MANUAL_MODE.ACTION.EXPORT_PAGE_LAYOUT': {
    de: 'Seite als Layout exportieren',
    cs: 'Exportovat stránku jako rozvržení',
    sk: 'Exportovať stranu ako rozloženie',
  },
  'MANUAL_MODE.ACTION.EXPORT_PROJECT_TEMPLATE': {
    de: 'Projekt als Vorlage exportieren',
    cs: 'Exportovat projekt jako šablonu',
    sk: 'Exportovať projekt ako šablónu',
  },
  'MANUAL_MODE.ACTION.GRID.COLOR': { de: 'Farbe', cs: 'Barva', sk: 'Farba' },
  'MANUAL_MODE.ACTION.GRID.COLOR_POPUP_TITLE': {
    de: 'Farbe des Rasters',
    cs: 'Barva mřížky',
    sk: 'Farba mriežky',
  },
  'MANUAL_MODE.ACTION.GRID.IN_FOREGROUND': {
    de: 'Vor den Fotos zeigen',
    cs: 'Zobrazit před fotkami',
    sk: 'Zobraziť pred fotkami',
  },
  'MANUAL_MODE.ACTION.GRID.SPACES': {
    de: 'Abstand in mm',
    cs: 'Rozestup v mm',
    sk: 'Rozostup v mm',
  },
  'MANUAL_MODE.ACTION.GRID.TITLE': { de: 'Raster', cs: 'Mřížka', sk: 'Mriežka' },
  'MANUAL_MODE.ACTION.OPEN_CALENDARIUM_EDITOR': {
    de: 'Kalendarium entwerfen',
    cs: 'Navrhnout kalendárium',
    sk: 'Navrhnúť kalendárium',
  },
  'MANUAL_MODE.ACTION.PASTE': { de: 'Einfügen', cs: 'Vložit', sk: 'Vložiť' },
  'MANUAL_MODE.ACTION.REMOVE_PAGES': {
    de: '{nof_pages, plural, =0 {Doppelseiten löschen} one {Doppelseite löschen} other {# Doppelseiten löschen}}',
    cs: '{nof_pages, plural, =0 {Smazat dvojstrany} one {Smazat dvojstranu} few {Smazat # dvojstrany} other {Smazat # dvojstran}}',
    sk: '{nof_pages, plural, =0 {Odstrániť dvojstrany} one {Odstrániť dvojstranu} few {Odstrániť # dvojstrany} other {Odstrániť # dvojstrán}}',
  },
  'MANUAL_MODE.ACTION.SAVE_COPY': {
    de: 'Kopie speichern',
    cs: 'Uložit kopii',
    sk: 'Uložiť kópiu',
  },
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
  'MANUAL_MODE.ACTION.SNAPPING_LINES.TITLE': {
    de: 'Hilfslinien',
    cs: 'Vodicí čáry',
    sk: 'Vodiace čiary',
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
  'MANUAL_MODE.BACKGROUND.REMOVE': {
    de: 'Hintergrund entfernen',
    cs: 'Odebrat pozadí',
    sk: 'Odobrať pozadie',
  },
  'MANUAL_MODE.CONTEXT_MENU.ADD_OBJECTS': {
    de: 'Neu hinzufügen',
    cs: 'Přidat nové',
    sk: 'Pridať nové',
  },
  'MANUAL_MODE.CONTEXT_MENU.ALIGN': { de: 'Ausrichten', cs: 'Zarovnat', sk: 'Zarovnať' },
  'MANUAL_MODE.CONTEXT_MENU.ARRANGE': { de: 'Ebene', cs: 'Vrstva', sk: 'Vrstva' },
  'MANUAL_MODE.CONTEXT_MENU.BACKGROUND': { de: 'Hintergrund', cs: 'Pozadí', sk: 'Pozadie' },
  'MANUAL_MODE.CONTEXT_MENU.ROTATE': { de: 'Foto drehen', cs: 'Otočit fotku', sk: 'Otočiť fotku' },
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
  'MANUAL_MODE.FRAME.REMOVE': {
    de: 'Rahmen entfernen',
    cs: 'Odebrat rámeček',
    sk: 'Odobrať rámček',
  },
  'MANUAL_MODE.FRAME.REMOVE_FROM_ALL': {
    de: 'Von allen Fotos entfernen',
    cs: 'Odebrat ze všech fotek',
    sk: 'Odobrať zo všetkých fotiek',
  },
  'MANUAL_MODE.FRAME.REMOVE_FROM_ALL_ON_DOUBLE_PAGE': {
    de: 'Von allen Fotos dieser Doppelseite entfernen',
    cs: 'Odebrat z fotek na této dvojstraně',
    sk: 'Odobrať z fotiek na tejto dvojstrane',
  },
  'MANUAL_MODE.FRAME.REMOVE_FROM_ALL_ON_PAGE': {
    de: 'Von allen Fotos dieser Seite entfernen',
    cs: 'Odebrat z fotek na této stránce',
    sk: 'Odobrať z fotiek na tejto strane',
  },
  'MANUAL_MODE.SELECTION.LABEL': { de: 'Auswahl', cs: 'Výběr', sk: 'Výber' },
  'MANUAL_MODE.SMART_LAYOUT.ENABLE_DIALOG.HINT': {
    de: 'Gefällt dir deine eigene Anordnung besser, holst du sie mit „Rückgängig“ zurück.',
    cs: 'Líbí se ti víc tvoje vlastní uspořádání? Tlačítkem „Vrátit zpět“ ho máš zpátky.',
    sk: 'Páči sa ti viac tvoje vlastné usporiadanie? Tlačidlom „Vrátiť späť“ ho máš znova.',
  },
  'MANUAL_MODE.SMART_LAYOUT.ENABLE_DIALOG.TEXT': {
    de: 'Wir ordnen die Fotos auf allen Seiten für dich neu an, auch die, die du selbst verschoben hast.',
    cs: 'Fotky na všech stránkách ti znovu uspořádáme, i ty, které máš rozmístěné po svém.',
    sk: 'Fotky na všetkých stranách ti znova usporiadame, aj tie, ktoré máš rozmiestnené po svojom.',
  },
  'MANUAL_MODE.SMART_LAYOUT.MENU.ACTIVATE_ALL': {
    de: 'Auf allen Seiten einschalten',
    cs: 'Zapnout na všech stránkách',
    sk: 'Zapnúť na všetkých stranách',
  },
  'MANUAL_MODE.SMART_LAYOUT.MENU.DEACTIVATE_ALL': {
    de: 'Auf allen Seiten ausschalten',
    cs: 'Vypnout na všech stránkách',
    sk: 'Vypnúť na všetkých stranách',
  },
  'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_COVER': {
    de: 'Der Umschlag gehört immer dazu.',
    cs: 'Obálka ke knize patří vždycky.',
    sk: 'Obálka ku knihe patrí vždy.',
  },
  'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_COVER_INNER': {
    de: 'Diese Seite ist mit dem Umschlag verbunden und bleibt.',
    cs: 'Tahle stránka je spojená s obálkou, proto zůstane.',
    sk: 'Táto strana je spojená s obálkou, preto zostane.',
  },
  'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_PAGE_COUNT': {
    de: 'Weniger Seiten gibt es bei diesem Produkt nicht.',
    cs: 'Méně stránek tento produkt mít nemůže.',
    sk: 'Menej strán tento produkt mať nemôže.',
  },
  'MANUAL_MODE.TOOLTIP.REMOVE_LAST_PAGES': {
    de: 'Dabei verschwinden auch Seiten vor dieser.',
    cs: 'Zmizí přitom i stránky před touto.',
    sk: 'Zmiznú pritom aj strany pred touto.',
  },
  'MANUAL_MODE.TURN_PAGE_DIALOG.LANDSCAPE': {
    de: 'Dein Foto liegt quer. Im Querformat ist mehr davon zu sehen.',
    cs: 'Tvoje fotka je na šířku. Když otočíme i formát, bude z ní vidět víc.',
    sk: 'Tvoja fotka je na šírku. Keď otočíme aj formát, bude z nej vidieť viac.',
  },
  'MANUAL_MODE.TURN_PAGE_DIALOG.PORTRAIT': {
    de: 'Dein Foto ist hochkant. Im Hochformat ist mehr davon zu sehen.',
    cs: 'Tvoje fotka je na výšku. Když otočíme i formát, bude z ní vidět víc.',
    sk: 'Tvoja fotka je na výšku. Keď otočíme aj formát, bude z nej vidieť viac.',
  },
  'MANUAL_MODE.TURN_PAGE_DIALOG.TITLE': {
    de: 'Hoch oder quer?',
    cs: 'Na výšku, nebo na šířku?',
    sk: 'Na výšku, alebo na šírku?',
  },
};
