import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.PRINT_PREVIEW.COVER': { de: 'Deckblatt', cs: 'Titulní list', sk: 'Titulný list' },
  'PREVIEW.BANNER.DESCRIPTION': {
    de: 'Dreh dein Gerät, dann siehst du ganze Doppelseiten.',
    cs: 'Otoč zařízení a uvidíš celé dvojstrany.',
    sk: 'Otoč zariadenie a uvidíš celé dvojstrany.',
  },
  'PREVIEW.NEXT_PAGE': { de: 'Nächste Seite', cs: 'Další strana', sk: 'Ďalšia strana' },
  'PREVIEW.PREVIOUS_PAGE': {
    de: 'Vorige Seite',
    cs: 'Předchozí strana',
    sk: 'Predchádzajúca strana',
  },
};
