import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.FONT_MISSING_DIALOG.INFO': {
    de: 'Dein Projekt verwendet Schriften, die es hier nicht mehr gibt:',
    cs: 'Tvůj projekt používá písma, která tu už nejsou k dispozici:',
    sk: 'Tvoj projekt používa písma, ktoré tu už nie sú k dispozícii:',
  },
  'MANUAL_MODE.FONT_MISSING_DIALOG.REPLACE_LABEL': {
    de: 'Stattdessen diese Schrift verwenden',
    cs: 'Místo nich použít toto písmo',
    sk: 'Namiesto nich použiť toto písmo',
  },
  'MANUAL_MODE.FONT_NOT_AVAILABLE_DIALOG.TITLE': {
    de: 'Schrift nicht verfügbar',
    cs: 'Písmo není k dispozici',
    sk: 'Písmo nie je k dispozícii',
  },
  'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO': {
    de: 'Einige Texte können wir so nicht mehr drucken. Wir passen ihre Schriftgröße oder ihren Stil an. Schau sie dir danach bitte noch einmal an.',
    cs: 'Některé texty už takhle vytisknout neumíme. Upravíme jejich velikost nebo styl písma. Potom si je prosím ještě jednou prohlédni.',
    sk: 'Niektoré texty už takto vytlačiť nevieme. Upravíme ich veľkosť alebo štýl písma. Potom si ich, prosím, ešte raz pozri.',
  },
  'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO_PAGES': {
    de: 'Du findest sie hier:',
    cs: 'Najdeš je tady:',
    sk: 'Nájdeš ich tu:',
  },
  'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.TITLE': {
    de: 'Texte werden angepasst',
    cs: 'Texty se upraví',
    sk: 'Texty sa upravia',
  },
};
