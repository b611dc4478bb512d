import type { Texts } from './text.ts';

export const texts: Texts = {
  'PRODUCTS.TITLE': { de: 'Produkte', cs: 'Produkty', sk: 'Produkty' },
  'PROJECTS.TITLE': { de: 'Meine Projekte', cs: 'Moje projekty', sk: 'Moje projekty' },
};
