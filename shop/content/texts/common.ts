import type { Texts } from './text.ts';

export const texts: Texts = {
  'COMMON.BACK': { de: 'Zurück', cs: 'Zpět', sk: 'Späť' },
  'COMMON.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'COMMON.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'COMMON.CONTINUE': { de: 'Weiter', cs: 'Pokračovat', sk: 'Pokračovať' },
  'COMMON.FINISHED': { de: 'Fertig', cs: 'Hotovo', sk: 'Hotovo' },
  'COMMON.NOT_SAVE': { de: 'Nicht speichern', cs: 'Neukládat', sk: 'Neukladať' },
  'COMMON.SAVE': { de: 'Speichern', cs: 'Uložit', sk: 'Uložiť' },
  'COMMON.SIGN_IN': { de: 'Anmelden', cs: 'Přihlásit se', sk: 'Prihlásiť sa' },
};
