import type { Texts } from './text.ts';

export const texts: Texts = {
  'DASHBOARD.DESIGN_NOW': { de: 'Jetzt gestalten', cs: 'Začít tvořit', sk: 'Začať tvoriť' },
  'PRODUCTS.AVAILABLE_SOON': {
    de: 'Bald wieder für dich da',
    cs: 'Brzy bude zase k dispozici',
    sk: 'Čoskoro bude opäť k dispozícii',
  },
  'PRODUCTS.CATEGORY.SELECT': { de: 'Ansehen', cs: 'Prohlédnout', sk: 'Pozrieť' },
  'PRODUCTS.CONFIGURATION.CONFIRM': { de: 'Übernehmen', cs: 'Použít', sk: 'Použiť' },
  'PRODUCTS.CONFIGURATION.TITLE': {
    de: '{displayName}: Was passt zu dir?',
    cs: '{displayName}: Co ti vyhovuje?',
    sk: '{displayName}: Čo ti vyhovuje?',
  },
  'PRODUCTS.DESIGN_OPENS_SOON': {
    de: 'Stöbern geht schon. Gestalten kannst du hier ganz bald.',
    cs: 'Vybírat už můžeš a brzy tu začneš i tvořit.',
    sk: 'Vyberať už môžeš a čoskoro tu začneš aj tvoriť.',
  },
  'PRODUCTS.IS_GONE': {
    de: 'Diese Ausführung gibt es nicht mehr. Hier ist die nächstbeste.',
    cs: 'Toto provedení už nenabízíme. Tady je to nejbližší.',
    sk: 'Toto vyhotovenie už neponúkame. Tu je to najbližšie.',
  },
  'PRODUCTS.MORE.NAME': { de: 'Alle Details', cs: 'Všechny detaily', sk: 'Všetky detaily' },
  'PRODUCTS.MORE.TITLE': { de: 'Alle Details', cs: 'Všechny detaily', sk: 'Všetky detaily' },
  'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TEXT': {
    de: 'Sag uns, was wir noch drucken sollen: {ADD_FEEDBACK_URL}.',
    cs: 'Řekni nám, co ještě máme tisknout: {ADD_FEEDBACK_URL}.',
    sk: 'Povedz nám, čo ešte máme tlačiť: {ADD_FEEDBACK_URL}.',
  },
  'PRODUCTS.MORE_PRODUCTS.CONTENT_URL.TITLE': {
    de: 'Idee schicken',
    cs: 'poslat nápad',
    sk: 'poslať nápad',
  },
  'PRODUCTS.MORE_PRODUCTS.TITLE': {
    de: 'Fehlt dir etwas?',
    cs: 'Chybí ti něco?',
    sk: 'Chýba ti niečo?',
  },
  'PRODUCTS.PICTURE': { de: 'Bild {number}', cs: 'Obrázek {number}', sk: 'Obrázok {number}' },
  'PRODUCTS.PLACE_IS_GONE': {
    de: 'Das haben wir nicht mehr. Hier ist alles, was es gibt.',
    cs: 'Tohle už nemáme. Tady je všechno, co nabízíme.',
    sk: 'Toto už nemáme. Tu je všetko, čo ponúkame.',
  },
  'PRODUCTS.YOUR_CHOICE': { de: 'Deine Wahl', cs: 'Tvůj výběr', sk: 'Tvoj výber' },
};
