import type { Texts } from './text.ts';

export const texts: Texts = {
  'IMAGE.SIMILAR.TITLE': {
    de: '{nof_similar, plural, one {Ein ähnliches Foto} other {# ähnliche Fotos}}',
    cs: '{nof_similar, plural, one {# podobná fotka} few {# podobné fotky} other {# podobných fotek}}',
    sk: '{nof_similar, plural, one {# podobná fotka} few {# podobné fotky} other {# podobných fotiek}}',
  },
};
