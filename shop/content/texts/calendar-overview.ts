import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.OPEN_MONTH': {
    de: 'Fotos im {month} ordnen',
    cs: 'Uspořádat fotky: {month}',
    sk: 'Usporiadať fotky: {month}',
  },
  'CALENDAR.PRINT_PREVIEW.LABEL': { de: 'Vorschau', cs: 'Náhled', sk: 'Náhľad' },
  'CALENDAR.TOAST.NOT_ALL_IMAGES_IN_CALENDAR': {
    de: '{nof_images, plural, one {Ein Foto hat} other {# Fotos haben}} keinen Platz im Kalender gefunden.',
    cs: '{nof_images, plural, one {Jedna fotka se} few {# fotky se} other {# fotek se}} do kalendáře {nof_images, plural, one {nevešla} few {nevešly} other {nevešlo}}.',
    sk: '{nof_images, plural, one {Jedna fotka sa} few {# fotky sa} other {# fotiek sa}} do kalendára {nof_images, plural, one {nezmestila} few {nezmestili} other {nezmestilo}}.',
  },
  'MANUAL_MODE.BLEED_INFO_CALENDAR': {
    de: 'Dieser Rand wird abgeschnitten.',
    cs: 'Tento okraj se odřízne.',
    sk: 'Tento okraj sa odreže.',
  },
};
