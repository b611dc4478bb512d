import type { Texts } from './text.ts';

export const texts: Texts = {
  'SMART_LAYOUT.WARNING.TOO_MANY_IMAGES': {
    de: 'Bis zu {SMART_LAYOUT_MAX_IMAGES} Fotos ordnen wir auf einer Seite für dich an. Bei so vielen legst du sie am besten selbst zurecht.',
    cs: 'Na jedné stránce ti uspořádáme nejvýš {SMART_LAYOUT_MAX_IMAGES} fotek. Když jich je víc, rozmísti je prosím ručně.',
    sk: 'Na jednej strane ti usporiadame najviac {SMART_LAYOUT_MAX_IMAGES} fotiek. Keď ich je viac, rozmiestni ich, prosím, ručne.',
  },
};
