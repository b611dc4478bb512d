import type { Texts } from './text.ts';

export const texts: Texts = {
  'COMMON.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'COMMON.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
};
