import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.CHANGE_ORIENTATION.LANDSCAPE': { de: 'Quer', cs: 'Na šířku', sk: 'Na šírku' },
  'MANUAL_MODE.CHANGE_ORIENTATION.PORTRAIT': { de: 'Hoch', cs: 'Na výšku', sk: 'Na výšku' },
  'MANUAL_MODE.CHANGE_ORIENTATION.TITLE': {
    de: 'Ausrichtung',
    cs: 'Orientace',
    sk: 'Orientácia',
  },
  'PRODUCTS.NOT_AVAILABLE': {
    de: 'Gerade nicht lieferbar',
    cs: 'Momentálně není k dispozici',
    sk: 'Momentálne nie je k dispozícii',
  },
  'RAISED_PRINT.MORE_INFO': {
    de: 'Was ist Reliefdruck?',
    cs: 'Co je reliéfní tisk?',
    sk: 'Čo je reliéfna tlač?',
  },
  'RAISED_PRINT.NO_RAISED_PRINT': {
    de: 'Ohne Reliefdruck',
    cs: 'Bez reliéfního tisku',
    sk: 'Bez reliéfnej tlače',
  },
  'RAISED_PRINT.PER_COVER': { de: 'je Buch', cs: 'za knihu', sk: 'za knihu' },
  'RAISED_PRINT.TITLE': { de: 'Reliefdruck', cs: 'Reliéfní tisk', sk: 'Reliéfna tlač' },
  'RAISED_PRINT.TITLE_TOO_SMALL': {
    de: 'So lang wird der Titel für den Reliefdruck zu klein. Kürz ihn, nimm eine andere Schrift oder lass den Reliefdruck weg.',
    cs: 'Takhle dlouhý název bude na reliéfní tisk moc malý. Zkrať ho, zvol jiné písmo, nebo reliéfní tisk vynech.',
    sk: 'Takýto dlhý názov bude na reliéfnu tlač príliš malý. Skráť ho, zvoľ iné písmo alebo reliéfnu tlač vynechaj.',
  },
};
