import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.TEMPLATES.APPLY_TO_ALL_PAGES': {
    de: 'Auf alle Seiten anwenden',
    cs: 'Použít na všechny stránky',
    sk: 'Použiť na všetky strany',
  },
  'MANUAL_MODE.TEMPLATES.APPLY_TO_INNER_PAGES': {
    de: 'Auf alle Innenseiten anwenden',
    cs: 'Použít na všechny vnitřní stránky',
    sk: 'Použiť na všetky vnútorné strany',
  },
};
