import type { Texts } from './text.ts';

export const texts: Texts = {
  'PHOTO_FORMAT_SELECTION.CLASSIC_FORMAT.DESCRIPTION': {
    de: 'Alle Fotos werden gleich groß. Am Rand kann etwas wegfallen.',
    cs: 'Všechny fotky budou stejně velké. Na kraji se může něco oříznout.',
    sk: 'Všetky fotky budú rovnako veľké. Na kraji sa môže niečo orezať.',
  },
  'PHOTO_FORMAT_SELECTION.CLASSIC_FORMAT.TITLE': {
    de: 'Festes Format',
    cs: 'Pevný formát',
    sk: 'Pevný formát',
  },
  'PHOTO_FORMAT_SELECTION.FIXED_LENGTH': {
    de: 'feste Länge',
    cs: 'pevná délka',
    sk: 'pevná dĺžka',
  },
  'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.FIXED_LENGTH.DESCRIPTION': {
    de: 'Dein Foto bleibt ganz, schmale weiße Ränder gleichen den Rest aus.',
    cs: 'Fotka zůstane celá, zbytek vyrovnají úzké bílé okraje.',
    sk: 'Fotka zostane celá, zvyšok vyrovnajú úzke biele okraje.',
  },
  'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.TITLE': {
    de: 'Ganzes Foto',
    cs: 'Celá fotka',
    sk: 'Celá fotka',
  },
  'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.VARIABLE_LENGTH.DESCRIPTION': {
    de: 'Das Papier passt sich deinem Foto an, nichts wird abgeschnitten. Quadratische und sehr breite Fotos bekommen weiße Ränder.',
    cs: 'Papír se přizpůsobí fotce, nic se neořízne. Čtvercové a hodně široké fotky budou mít bílé okraje.',
    sk: 'Papier sa prispôsobí fotke, nič sa neoreže. Štvorcové a veľmi široké fotky budú mať biele okraje.',
  },
  'PHOTO_FORMAT_SELECTION.VARIABLE_LENGTH': {
    de: 'Länge wie dein Foto',
    cs: 'délka podle fotky',
    sk: 'dĺžka podľa fotky',
  },
};
