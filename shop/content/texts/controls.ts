import type { Texts } from './text.ts';

export const texts: Texts = {
  'CONTROLS.CLOSE': { de: 'Schließen', cs: 'Zavřít', sk: 'Zavrieť' },
};
