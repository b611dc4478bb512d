import type { Texts } from './text.ts';

export const texts: Texts = {
  'TENANT_SELECTION.TITLE': { de: 'Land wählen', cs: 'Výběr země', sk: 'Výber krajiny' },
};
