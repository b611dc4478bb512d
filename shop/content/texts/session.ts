import type { Texts } from './text.ts';

export const texts: Texts = {
  'UNAUTHENTICATED.DESCRIPTION': {
    de: 'Melde dich an, dann geht es genau hier weiter.',
    cs: 'Přihlas se a budeš pokračovat přesně tady.',
    sk: 'Prihlás sa a budeš pokračovať presne tu.',
  },
  'UNAUTHENTICATED.FAILED': {
    de: 'Die Anmeldung hat nicht geklappt. Versuch es bitte noch einmal.',
    cs: 'Přihlášení se nepovedlo. Zkus to prosím ještě jednou.',
    sk: 'Prihlásenie sa nepodarilo. Skús to, prosím, ešte raz.',
  },
  'UNAUTHENTICATED.IN_WINDOW': {
    de: 'Melde dich in dem Fenster an, das sich geöffnet hat. Gleich danach geht es hier weiter.',
    cs: 'Přihlas se v okně, které se otevřelo. Hned potom budeš pokračovat tady.',
    sk: 'Prihlás sa v okne, ktoré sa otvorilo. Hneď potom budeš pokračovať tu.',
  },
  'UNAUTHENTICATED.TITLE': {
    de: 'Bitte melde dich an',
    cs: 'Přihlas se, prosím',
    sk: 'Prihlás sa, prosím',
  },
};
