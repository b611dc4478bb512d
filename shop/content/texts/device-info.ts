import type { Texts } from './text.ts';

/** What the device itself asks: whether the customer would rate the application. */
export const texts: Texts = {
  'RATE.DO_RATING.DESCRIPTION': {
    de: 'Eine Bewertung dauert keine Minute und hilft anderen, uns zu finden.',
    cs: 'Hodnocení zabere chvilku a pomůže ostatním nás najít.',
    sk: 'Hodnotenie zaberie chvíľku a pomôže ostatným nájsť nás.',
  },
  'RATE.DO_RATING.LATER': { de: 'Später', cs: 'Později', sk: 'Neskôr' },
  'RATE.DO_RATING.NO': { de: 'Nein, danke', cs: 'Ne, díky', sk: 'Nie, ďakujem' },
  'RATE.DO_RATING.NOW': { de: 'Jetzt bewerten', cs: 'Ohodnotit', sk: 'Ohodnotiť' },
  'RATE.DO_RATING.TITLE': {
    de: 'Schön! Magst du uns bewerten?',
    cs: 'To nás těší! Ohodnotíš nás?',
    sk: 'To nás teší! Ohodnotíš nás?',
  },
  'RATE.FEEDBACK.TITLE': {
    de: 'Schade. Erzählst du uns, was fehlt?',
    cs: 'To je škoda. Napíšeš nám, co ti chybí?',
    sk: 'To je škoda. Napíšeš nám, čo ti chýba?',
  },
  'RATE.LIKE.NO': { de: 'Nicht so ganz', cs: 'Moc ne', sk: 'Ani nie' },
  'RATE.LIKE.TITLE': {
    de: 'Gefällt dir {name}?',
    cs: 'Líbí se ti {name}?',
    sk: 'Páči sa ti {name}?',
  },
  'RATE.LIKE.YES': { de: 'Ja, sehr', cs: 'Ano, moc', sk: 'Áno, veľmi' },
};
