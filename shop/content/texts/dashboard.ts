import type { Texts } from './text.ts';

export const texts: Texts = {
  'DASHBOARD.HOME': {
    de: 'Velmora, zur Startseite',
    cs: 'Velmora, na úvodní stránku',
    sk: 'Velmora, na úvodnú stránku',
  },
  'PRODUCTS.TITLE': { de: 'Produkte', cs: 'Produkty', sk: 'Produkty' },
  'PROJECTS.TITLE': { de: 'Meine Projekte', cs: 'Moje projekty', sk: 'Moje projekty' },
};
