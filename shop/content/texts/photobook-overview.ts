import type { Texts } from './text.ts';

export const texts: Texts = {
  'STRUCTURE.CHAPTER.OPEN': {
    de: 'Kapitel {number} ordnen',
    cs: 'Uspořádat kapitolu {number}',
    sk: 'Usporiadať kapitolu {number}',
  },
  'RAISED_PRINT.AUTOMATIC_MODE_TOOLTIP': {
    de: 'Dieser Text wird im Reliefdruck veredelt',
    cs: 'Tento text zdobí reliéfní tisk',
    sk: 'Tento text zdobí reliéfna tlač',
  },
};
