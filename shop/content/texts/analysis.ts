import type { Texts } from './text.ts';

export const texts: Texts = {
  'PRE_SELECTION.AUTO.YEAR_IN_REVIEW': {
    de: 'Dein Jahr {year}',
    cs: 'Tvůj rok {year}',
    sk: 'Tvoj rok {year}',
  },
};
