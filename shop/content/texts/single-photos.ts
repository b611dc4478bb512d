import type { Texts } from './text.ts';

export const texts: Texts = {
  'PHOTO_FORMAT_SELECTION.CHANGE_FORMAT': {
    de: 'Alle ändern',
    cs: 'Změnit vše',
    sk: 'Zmeniť všetko',
  },
  'PHOTO_FORMAT_SELECTION.CONTINUE_TO_IMAGE_SELECTION': {
    de: 'Weiter zu den Fotos',
    cs: 'Dál k fotkám',
    sk: 'Ďalej k fotkám',
  },
  'PHOTO_FORMAT_SELECTION.MORE_INFO_LABEL': {
    de: 'Mehr über die Formate',
    cs: 'Více o formátech',
    sk: 'Viac o formátoch',
  },
  'PHOTO_FORMAT_SELECTION.TITLE': {
    de: 'Wie sollen wir deine Fotos zuschneiden?',
    cs: 'Jak máme tvoje fotky oříznout?',
    sk: 'Ako máme tvoje fotky orezať?',
  },
  'SINGLE_PHOTOS_DETAIL.CUT_INFO': {
    de: 'Ausschnitt ändern',
    cs: 'Změnit výřez',
    sk: 'Zmeniť výrez',
  },
  'SINGLE_PHOTOS_DETAIL.EDIT': { de: 'Bearbeiten', cs: 'Upravit', sk: 'Upraviť' },
  'SINGLE_PHOTOS_DETAIL.FORMAT': { de: 'Format', cs: 'Formát', sk: 'Formát' },
  'SINGLE_PHOTOS_DETAIL.NEXT': { de: 'Nächstes Foto', cs: 'Další fotka', sk: 'Ďalšia fotka' },
  'SINGLE_PHOTOS_DETAIL.PREVIOUS': {
    de: 'Voriges Foto',
    cs: 'Předchozí fotka',
    sk: 'Predchádzajúca fotka',
  },
  'SINGLE_PHOTOS_DETAIL.PRODUCED_ENDSIZE': {
    de: 'Gedruckt:',
    cs: 'Po vytištění:',
    sk: 'Po vytlačení:',
  },
  'SINGLE_PHOTOS_DETAIL.QUANTITY': { de: 'Anzahl', cs: 'Počet', sk: 'Počet' },
  'SINGLE_PHOTOS_DETAIL.WHAT_IS_THIS': { de: 'Was ist das?', cs: 'Co to je?', sk: 'Čo to je?' },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INCONSISTENT_QUANTITY_TEXT': {
    de: 'Du hast für deine Fotos verschiedene Anzahlen gewählt. Soll für alle die Anzahl {count} gelten?',
    cs: 'U fotek máš zvolené různé počty. Má pro všechny platit počet {count}?',
    sk: 'Pri fotkách máš zvolené rôzne počty. Má pre všetky platiť počet {count}?',
  },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INCONSISTENT_QUANTITY_TITLE': {
    de: 'Anzahl für alle ändern?',
    cs: 'Změnit počet u všech?',
    sk: 'Zmeniť počet pri všetkých?',
  },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INPUT_SUBTITLE': {
    de: 'Höchstens {count}. Mit 0 wird das Foto nicht bestellt.',
    cs: 'Nejvýš {count}. S nulou se fotka neobjedná.',
    sk: 'Najviac {count}. S nulou sa fotka neobjedná.',
  },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INPUT_TITLE': {
    de: 'Anzahl',
    cs: 'Počet',
    sk: 'Počet',
  },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.SAVE': {
    de: 'Ja, für alle',
    cs: 'Ano, u všech',
    sk: 'Áno, pri všetkých',
  },
  'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.TITLE': {
    de: 'Wie viele möchtest du?',
    cs: 'Kolik jich chceš?',
    sk: 'Koľko ich chceš?',
  },
  'SINGLE_PHOTOS_OVERVIEW.GRID.LARGE': { de: 'Große Fotos', cs: 'Velké fotky', sk: 'Veľké fotky' },
  'SINGLE_PHOTOS_OVERVIEW.GRID.MEDIUM': {
    de: 'Mittlere Fotos',
    cs: 'Střední fotky',
    sk: 'Stredné fotky',
  },
  'SINGLE_PHOTOS_OVERVIEW.GRID.SMALL': { de: 'Kleine Fotos', cs: 'Malé fotky', sk: 'Malé fotky' },
  'SINGLE_PHOTOS_OVERVIEW.NOF_SETS': {
    de: '{nof_images, select, 1 {1 Set} other {{nof_images} Sets}}',
    cs: '{nof_images, select, 1 {1 sada} 2 {2 sady} 3 {3 sady} 4 {4 sady} other {{nof_images} sad}}',
    sk: '{nof_images, select, 1 {1 sada} 2 {2 sady} 3 {3 sady} 4 {4 sady} other {{nof_images} sád}}',
  },
  'SINGLE_PHOTOS_OVERVIEW.NO_SELECTED_PHOTOS_MODAL.CONTENT': {
    de: 'Wähl zuerst mindestens ein Foto aus, das du haben möchtest.',
    cs: 'Nejdřív vyber aspoň jednu fotku, kterou chceš mít.',
    sk: 'Najprv vyber aspoň jednu fotku, ktorú chceš mať.',
  },
  'SINGLE_PHOTOS_OVERVIEW.NO_SELECTED_PHOTOS_MODAL.TITLE': {
    de: 'Noch kein Foto ausgewählt',
    cs: 'Zatím není vybraná žádná fotka',
    sk: 'Zatiaľ nie je vybraná žiadna fotka',
  },
  'SINGLE_PHOTOS_OVERVIEW.TOGGLE_NAME_AND_FORMAT': {
    de: 'Name und Größe',
    cs: 'Název a velikost',
    sk: 'Názov a veľkosť',
  },
  'SINGLE_PHOTOS_OVERVIEW.TOP_BAR.SETTINGS_FOR_ALL': {
    de: 'Für alle Fotos',
    cs: 'Pro všechny fotky',
    sk: 'Pre všetky fotky',
  },
  'SINGLE_PHOTOS_SORT.FORMAT': { de: 'Format', cs: 'Formát', sk: 'Formát' },
  'SINGLE_PHOTOS_SORT.ORDER.ASC': { de: 'Aufsteigend', cs: 'Vzestupně', sk: 'Vzostupne' },
  'SINGLE_PHOTOS_SORT.ORDER.DESC': { de: 'Absteigend', cs: 'Sestupně', sk: 'Zostupne' },
  'SINGLE_PHOTOS_SORT.TITLE': { de: 'Sortieren nach', cs: 'Seřadit podle', sk: 'Zoradiť podľa' },
  'WARNINGS.CONFIRM.DESCRIPTION_SINGLE_PHOTO': {
    de: 'Ein paar Fotos werden gedruckt vielleicht nicht so, wie du es dir wünschst. Schau sie dir an, oder bestelle sie so, wie sie sind.',
    cs: 'Pár fotek možná po vytištění nebude vypadat, jak si přeješ. Podívej se na ně, nebo je objednej tak, jak jsou.',
    sk: 'Pár fotiek možno po vytlačení nebude vyzerať, ako si želáš. Pozri sa na ne, alebo ich objednaj tak, ako sú.',
  },
  'SINGLE_PHOTOS.NOT_SOLD_SO': {
    de: '{nof_images, plural, one {Ein Foto bleibt, wie es ist: Das gibt es in seiner Größe nicht.} other {# Fotos bleiben, wie sie sind: Das gibt es in ihrer Größe nicht.}}',
    cs: '{nof_images, plural, one {Jedna fotka zůstává, jak je: v její velikosti to není.} few {# fotky zůstávají, jak jsou: v jejich velikosti to není.} other {# fotek zůstává, jak je: v jejich velikosti to není.}}',
    sk: '{nof_images, plural, one {Jedna fotka zostáva, ako je: v jej veľkosti to nie je.} few {# fotky zostávajú, ako sú: v ich veľkosti to nie je.} other {# fotiek zostáva, ako je: v ich veľkosti to nie je.}}',
  },
  'SINGLE_PHOTOS.SOLD_OUT': {
    de: '„{product}“ gibt es gerade nicht. Das betrifft {nof_images, plural, one {ein Foto} other {# Fotos}}.',
    cs: '„{product}“ teď není k dispozici. Týká se to {nof_images, plural, one {jedné fotky} other {# fotek}}.',
    sk: '„{product}“ teraz nie je k dispozícii. Týka sa to {nof_images, plural, one {jednej fotky} other {# fotiek}}.',
  },
};
