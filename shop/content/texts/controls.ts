import type { Texts } from './text.ts';

export const texts: Texts = {
  'CONTROLS.CLOSE': { de: 'Schließen', cs: 'Zavřít', sk: 'Zavrieť' },
  'CONTROLS.DESELECT': { de: 'Auswahl aufheben', cs: 'Zrušit výběr', sk: 'Zrušiť výber' },
  'CONTROLS.DETAIL_VIEW': { de: 'Groß ansehen', cs: 'Zobrazit větší', sk: 'Zobraziť väčšie' },
  'CONTROLS.LESS': { de: 'Verringern', cs: 'Ubrat', sk: 'Ubrať' },
  'CONTROLS.MORE': { de: 'Erhöhen', cs: 'Přidat', sk: 'Pridať' },
  'CONTROLS.NUMBER': { de: 'Wert', cs: 'Hodnota', sk: 'Hodnota' },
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
  'CONTROLS.ZOOM': { de: 'Vergrößerung', cs: 'Přiblížení', sk: 'Priblíženie' },
};
