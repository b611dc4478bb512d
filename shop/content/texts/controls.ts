import type { Texts } from './text.ts';

export const texts: Texts = {
  'COLORS.HEX': { de: 'Farbcode', cs: 'Kód barvy', sk: 'Kód farby' },
  'COLORS.MY_COLORS.INVALID_STRING': {
    de: 'So sieht ein Farbcode aus: #1D5B52',
    cs: 'Kód barvy vypadá takto: #1D5B52',
    sk: 'Kód farby vyzerá takto: #1D5B52',
  },
  'COLORS.MY_COLORS.WARNING': {
    de: 'Im Druck kann deine Farbe etwas anders aussehen als am Bildschirm.',
    cs: 'Vytištěná barva se může od té na obrazovce trochu lišit.',
    sk: 'Vytlačená farba sa môže od tej na obrazovke trochu líšiť.',
  },
  'CONTROLS.CALENDAR': { de: 'Kalender', cs: 'Kalendář', sk: 'Kalendár' },
  'CONTROLS.CHOOSE_DAY': { de: 'Tag wählen', cs: 'Vybrat den', sk: 'Vybrať deň' },
  'CONTROLS.CHOOSE_YEAR': { de: 'Jahr wählen', cs: 'Vybrat rok', sk: 'Vybrať rok' },
  'CONTROLS.CLOSE': { de: 'Schließen', cs: 'Zavřít', sk: 'Zavrieť' },
  'CONTROLS.COLOR': { de: 'Farbe', cs: 'Barva', sk: 'Farba' },
  'CONTROLS.DATE': { de: 'Datum', cs: 'Datum', sk: 'Dátum' },
  'CONTROLS.DESELECT': { de: 'Auswahl aufheben', cs: 'Zrušit výběr', sk: 'Zrušiť výber' },
  'CONTROLS.DETAIL_VIEW': { de: 'Groß ansehen', cs: 'Zobrazit větší', sk: 'Zobraziť väčšie' },
  'CONTROLS.LESS': { de: 'Verringern', cs: 'Ubrat', sk: 'Ubrať' },
  'CONTROLS.MORE': { de: 'Erhöhen', cs: 'Přidat', sk: 'Pridať' },
  'CONTROLS.NEXT': { de: 'Weiter', cs: 'Další', sk: 'Ďalej' },
  'CONTROLS.NUMBER': { de: 'Wert', cs: 'Hodnota', sk: 'Hodnota' },
  'CONTROLS.PREVIOUS': { de: 'Zurück', cs: 'Předchozí', sk: 'Späť' },
  'CONTROLS.SAVE_AS': { de: 'Speichern als', cs: 'Uložit jako', sk: 'Uložiť ako' },
  'CONTROLS.SAVE_AS_CLOUD': {
    de: 'In der Cloud speichern',
    cs: 'Uložit do cloudu',
    sk: 'Uložiť do cloudu',
  },
  'CONTROLS.SAVE_AS_LOCAL': {
    de: 'Auf diesem Gerät speichern',
    cs: 'Uložit v tomto zařízení',
    sk: 'Uložiť v tomto zariadení',
  },
  'CONTROLS.SELECT': { de: 'Auswählen', cs: 'Vybrat', sk: 'Vybrať' },
  'CONTROLS.TRANSPARENT': { de: 'Durchsichtig', cs: 'Průhledná', sk: 'Priehľadná' },
  'CONTROLS.ZOOM': { de: 'Vergrößerung', cs: 'Přiblížení', sk: 'Priblíženie' },
};
