import type { Texts } from './text.ts';

export const texts: Texts = {
  'IMAGE.COVER.BACK': { de: 'Hinten', cs: 'Vzadu', sk: 'Vzadu' },
  'IMAGE.COVER.BACK_TITLE': {
    de: 'Foto auf der Rückseite',
    cs: 'Fotka na zadní straně',
    sk: 'Fotka na zadnej strane',
  },
  'IMAGE.COVER.FRONT': { de: 'Vorne', cs: 'Vpředu', sk: 'Vpredu' },
  'IMAGE.COVER.FRONT_TITLE': { de: 'Titelfoto', cs: 'Titulní fotka', sk: 'Titulná fotka' },
  'IMAGE.COVER.NAME': { de: 'Titelfoto', cs: 'Titulní fotka', sk: 'Titulná fotka' },
  'IMAGE.COVER.NOT_BACK': {
    de: 'Kommt nicht auf die Rückseite',
    cs: 'Nebude na zadní straně',
    sk: 'Nebude na zadnej strane',
  },
  'IMAGE.COVER.NOT_FRONT': {
    de: 'Kommt nicht auf die Vorderseite',
    cs: 'Nebude na přední straně',
    sk: 'Nebude na prednej strane',
  },
  'IMAGE.COVER.NO_IMG': { de: 'Nicht dabei', cs: 'Bez této fotky', sk: 'Bez tejto fotky' },
  'IMAGE.COVER.ON_BACK': {
    de: 'Kommt auf die Rückseite',
    cs: 'Bude na zadní straně',
    sk: 'Bude na zadnej strane',
  },
  'IMAGE.COVER.ON_FRONT': {
    de: 'Kommt auf die Vorderseite',
    cs: 'Bude na přední straně',
    sk: 'Bude na prednej strane',
  },
  'IMAGE.COVER.TITLE.BOOK': {
    de: 'Auf den Umschlag damit?',
    cs: 'Dát ji na obálku?',
    sk: 'Dať ju na obálku?',
  },
  'IMAGE.COVER.TITLE.CALENDAR': {
    de: 'Auf das Deckblatt damit?',
    cs: 'Dát ji na titulní list?',
    sk: 'Dať ju na titulný list?',
  },
  'IMAGE.DESELECTED': { de: 'Nicht ausgewählt', cs: 'Není vybraná', sk: 'Nie je vybraná' },
  'IMAGE.NEXT': { de: 'Nächstes Foto', cs: 'Další fotka', sk: 'Ďalšia fotka' },
  'IMAGE.NONE_LEFT': {
    de: 'Hier ist kein Foto mehr',
    cs: 'Už tu není žádná fotka',
    sk: 'Už tu nie je žiadna fotka',
  },
  'IMAGE.PLACE.AUTO': { de: 'Automatisch', cs: 'Automaticky', sk: 'Automaticky' },
  'IMAGE.PLACE.CONFIRM.CANCEL': { de: 'Lieber nicht', cs: 'Raději ne', sk: 'Radšej nie' },
  'IMAGE.PLACE.CONFIRM.CONTINUE': { de: 'Trotzdem', cs: 'Přesto ano', sk: 'Aj tak áno' },
  'IMAGE.PLACE.CONFIRM.DESCRIPTION': {
    de: 'Bei diesem Buch verschwindet in der Mitte ein schmaler Streifen im Falz. Gesichter und Texte sollten dort nicht liegen.',
    cs: 'U této knihy zmizí uprostřed úzký proužek ve hřbetu. Obličeje a texty by tam neměly být.',
    sk: 'Pri tejto knihe zmizne uprostred úzky prúžok v chrbte. Tváre a texty by tam nemali byť.',
  },
  'IMAGE.PLACE.CONFIRM.TITLE': {
    de: 'Über zwei Seiten?',
    cs: 'Přes dvě stránky?',
    sk: 'Cez dve strany?',
  },
  'IMAGE.PLACE.DOUBLE_PAGE': { de: 'Doppelseite', cs: 'Dvojstrana', sk: 'Dvojstrana' },
  'IMAGE.PLACE.NAME': { de: 'Platz', cs: 'Místo', sk: 'Miesto' },
  'IMAGE.PLACE.ONE_PAGE': { de: 'Eigene Seite', cs: 'Vlastní stránka', sk: 'Vlastná strana' },
  'IMAGE.PLACE.TITLE': {
    de: 'Wie viel Platz bekommt das Foto?',
    cs: 'Kolik místa fotka dostane?',
    sk: 'Koľko miesta fotka dostane?',
  },
  'IMAGE.PREVIOUS': { de: 'Voriges Foto', cs: 'Předchozí fotka', sk: 'Predošlá fotka' },
  'IMAGE.SELECTED': { de: 'Ausgewählt', cs: 'Vybráno', sk: 'Vybrané' },
  'IMAGE.SIMILAR.NOF': {
    de: '{nof_similar} ähnliche Fotos',
    cs: '{nof_similar, plural, one {# podobná fotka} few {# podobné fotky} other {# podobných fotek}}',
    sk: '{nof_similar, plural, one {# podobná fotka} few {# podobné fotky} other {# podobných fotiek}}',
  },
};
