import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.OPEN_MONTH': {
    de: 'Fotos im {month} ordnen',
    cs: 'Uspořádat fotky: {month}',
    sk: 'Usporiadať fotky: {month}',
  },
  'CALENDAR.PRINT_PREVIEW.LABEL': { de: 'Vorschau', cs: 'Náhled', sk: 'Náhľad' },
  'CALENDAR.TOAST.NOT_ALL_IMAGES_IN_CALENDAR': {
    de: '{nof_images, plural, one {Ein Foto ist} other {# Fotos sind}} nicht im Kalender. Du findest {nof_images, plural, one {es} other {sie}} unter „Ordnen“.',
    cs: '{nof_images, plural, one {Jedna fotka není} few {# fotky nejsou} other {# fotek není}} v kalendáři. Najdeš {nof_images, plural, one {ji} other {je}} pod „Uspořádat“.',
    sk: '{nof_images, plural, one {Jedna fotka nie je} few {# fotky nie sú} other {# fotiek nie je}} v kalendári. Nájdeš {nof_images, plural, one {ju} other {ich}} pod „Usporiadať“.',
  },
  'MANUAL_MODE.BLEED_INFO_CALENDAR': {
    de: 'Dieser Rand wird abgeschnitten.',
    cs: 'Tento okraj se odřízne.',
    sk: 'Tento okraj sa odreže.',
  },
};
