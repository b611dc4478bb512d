import type { Texts } from './text.ts';

/** Labels of the choices that describe a design; their keys are also the stored values. */
export const texts: Texts = {
  'FONTS.NAME': { de: 'Schrift', cs: 'Písmo', sk: 'Písmo' },
  'FONTS.TYPE.1': { de: 'Klassisch', cs: 'Klasické', sk: 'Klasické' },
  'FONTS.TYPE.2': { de: 'Schlicht', cs: 'Střídmé', sk: 'Striedme' },
  'FONTS.TYPE.3': { de: 'Kräftig', cs: 'Výrazné', sk: 'Výrazné' },
  'FONTS.TYPE.4': { de: 'Elegant', cs: 'Elegantní', sk: 'Elegantné' },
  'FONTS.TYPE.5': { de: 'Handschrift', cs: 'Psané rukou', sk: 'Písané rukou' },
  'IMAGE_DESIGN.FRAME.NAME': { de: 'Rahmen', cs: 'Rámeček', sk: 'Rámček' },
  'IMAGE_DESIGN.FRAME.THICKNESS.1': { de: 'ohne', cs: 'žádný', sk: 'žiadny' },
  'IMAGE_DESIGN.FRAME.THICKNESS.2': { de: 'dünn', cs: 'tenký', sk: 'tenký' },
  'IMAGE_DESIGN.FRAME.THICKNESS.3': { de: 'mittel', cs: 'střední', sk: 'stredný' },
  'IMAGE_DESIGN.FRAME.THICKNESS.4': { de: 'breit', cs: 'široký', sk: 'široký' },
  'IMAGE_DESIGN.FRAME.THICKNESS.FINE': { de: 'fein', cs: 'jemný', sk: 'jemný' },
  'LAYOUT.NOF_IMGS_PER_PAGE.1': { de: 'eins', cs: 'jedna', sk: 'jedna' },
  'LAYOUT.NOF_IMGS_PER_PAGE.2': { de: 'wenige', cs: 'málo', sk: 'málo' },
  'LAYOUT.NOF_IMGS_PER_PAGE.3': { de: 'mehrere', cs: 'více', sk: 'viac' },
  'LAYOUT.NOF_IMGS_PER_PAGE.4': { de: 'viele', cs: 'hodně', sk: 'veľa' },
  'LAYOUT.NOF_IMGS_PER_PAGE.NAME': {
    de: 'Fotos pro Seite',
    cs: 'Fotek na stránku',
    sk: 'Fotiek na stranu',
  },
  'LAYOUT.SPACE_BETW_IMGS.1': { de: 'schmal', cs: 'úzká', sk: 'úzka' },
  'LAYOUT.SPACE_BETW_IMGS.2': { de: 'mittel', cs: 'střední', sk: 'stredná' },
  'LAYOUT.SPACE_BETW_IMGS.3': { de: 'luftig', cs: 'vzdušná', sk: 'vzdušná' },
  'LAYOUT.SPACE_BETW_IMGS.NAME': {
    de: 'Abstand zwischen den Fotos',
    cs: 'Mezera mezi fotkami',
    sk: 'Medzera medzi fotkami',
  },
  'LAYOUT.SPACE_BETW_IMGS.SHORT_NAME': { de: 'Abstand', cs: 'Mezera', sk: 'Medzera' },
};
