import type { Texts } from './text.ts';

export const texts: Texts = {
  'COMMON.BACK': { de: 'Zurück', cs: 'Zpět', sk: 'Späť' },
  'COMMON.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'COMMON.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'COMMON.FINISHED': { de: 'Fertig', cs: 'Hotovo', sk: 'Hotovo' },
};
