import type { Texts } from './text.ts';

export const texts: Texts = {
  'DASHBOARD.HOME': { de: 'Zur Startseite', cs: 'Na úvodní stránku', sk: 'Na úvodnú stránku' },
  'PRODUCTS.TITLE': { de: 'Produkte', cs: 'Produkty', sk: 'Produkty' },
  'PROJECTS.TITLE': { de: 'Meine Projekte', cs: 'Moje projekty', sk: 'Moje projekty' },
};
