import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.CONFIRM': {
    de: 'Verwerfen',
    cs: 'Zahodit',
    sk: 'Zahodiť',
  },
  'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.DESCRIPTION': {
    de: 'Du gehst zurück zur Fotoauswahl. Welches Foto in welchen Monat kommt, wählst du danach neu.',
    cs: 'Vrátíš se k výběru fotek. Která fotka patří do kterého měsíce, pak vybereš znovu.',
    sk: 'Vrátiš sa k výberu fotiek. Ktorá fotka patrí do ktorého mesiaca, potom vyberieš znova.',
  },
  'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.TITLE': {
    de: 'Aufteilung verwerfen?',
    cs: 'Zahodit rozdělení?',
    sk: 'Zahodiť rozdelenie?',
  },
  'CALENDAR.ASSIGNMENT.COVER': { de: 'Deckblatt', cs: 'Titulní list', sk: 'Titulný list' },
  'CALENDAR.ASSIGNMENT.FINISH_DIALOG.DESCRIPTION': {
    de: 'Manche Monate haben noch kein Foto. Du kannst sie auch später füllen.',
    cs: 'Některé měsíce ještě nemají fotku. Můžeš je doplnit i později.',
    sk: 'Niektoré mesiace ešte nemajú fotku. Môžeš ich doplniť aj neskôr.',
  },
  'CALENDAR.ASSIGNMENT.FINISH_DIALOG.TITLE': {
    de: 'Monate ohne Foto',
    cs: 'Měsíce bez fotky',
    sk: 'Mesiace bez fotky',
  },
  'CALENDAR.ASSIGNMENT.FTUS.BOTTOM_BAR.TEXT': {
    de: 'Hier gehst du von Monat zu Monat und siehst, wie viele Fotos noch Platz haben.',
    cs: 'Tady přecházíš mezi měsíci a vidíš, kolik fotek se ještě vejde.',
    sk: 'Tu prechádzaš medzi mesiacmi a vidíš, koľko fotiek sa ešte zmestí.',
  },
  'CALENDAR.ASSIGNMENT.FTUS.PHOTO_LIST.TEXT': {
    de: 'Tippe auf ein Foto, und es kommt in den gewählten Monat. Tippst du noch einmal, ist es wieder draußen.',
    cs: 'Klepni na fotku a přidá se do vybraného měsíce. Dalším klepnutím ji zase vyndáš.',
    sk: 'Ťukni na fotku a pridá sa do vybraného mesiaca. Ďalším ťuknutím ju zase odoberieš.',
  },
  'CALENDAR.ASSIGNMENT.NEXT': { de: 'Nächstes Blatt', cs: 'Další list', sk: 'Ďalší list' },
  'CALENDAR.ASSIGNMENT.NOF_IMGS': {
    de: '{nof_images, plural, one {# Foto} other {# Fotos}}',
    cs: '{nof_images, plural, one {# fotka} few {# fotky} other {# fotek}}',
    sk: '{nof_images, plural, one {# fotka} few {# fotky} other {# fotiek}}',
  },
  'CALENDAR.ASSIGNMENT.PREVIOUS': {
    de: 'Voriges Blatt',
    cs: 'Předchozí list',
    sk: 'Predchádzajúci list',
  },
  'CALENDAR.ASSIGNMENT.TITLE': {
    de: 'Fotos aufteilen',
    cs: 'Rozdělit fotky',
    sk: 'Rozdeliť fotky',
  },
  'CALENDAR.ASSIGNMENT.TYPE.AUTO': { de: 'Automatisch', cs: 'Automaticky', sk: 'Automaticky' },
  'CALENDAR.ASSIGNMENT.TYPE.DESCRIPTION': {
    de: 'Automatisch kommen sie der Reihe nach in die Monate, egal, wann sie aufgenommen wurden.',
    cs: 'Automaticky je do měsíců rozdělíme popořadě, ať vznikly kdykoli.',
    sk: 'Automaticky ich do mesiacov rozdelíme po poradí, nech vznikli kedykoľvek.',
  },
  'CALENDAR.ASSIGNMENT.TYPE.MANUAL': { de: 'Selbst', cs: 'Ručně', sk: 'Ručne' },
  'CALENDAR.ASSIGNMENT.TYPE.QUESTION': {
    de: 'Wie möchtest du die Fotos auf die Monate aufteilen?',
    cs: 'Jak chceš fotky rozdělit do měsíců?',
    sk: 'Ako chceš fotky rozdeliť do mesiacov?',
  },
  'CALENDAR.ERRORS.TOO_MANY_IMAGES': {
    de: 'So viele Fotos passen nicht in den Monat {month}. Nimm zuerst welche heraus.',
    cs: '{month}: tolik fotek se sem nevejde. Nejdřív nějaké vyndej.',
    sk: '{month}: toľko fotiek sa sem nezmestí. Najprv niektoré odober.',
  },
  'CALENDAR.ERRORS.TOO_MANY_IMAGES_COVER': {
    de: 'Auf das Deckblatt passt nur ein Foto. Tippe zuerst auf das andere, um es herauszunehmen.',
    cs: 'Na titulní list se vejde jen jedna fotka. Nejdřív klepni na tu druhou a vyndej ji.',
    sk: 'Na titulný list sa zmestí len jedna fotka. Najprv ťukni na tú druhú, tým ju odoberieš.',
  },
};
