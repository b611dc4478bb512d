import type { Texts } from './text.ts';

export const texts: Texts = {
  'CHECK_PROJECT.CONFIRM': {
    de: 'Projekt ansehen',
    cs: 'Prohlédnout projekt',
    sk: 'Pozrieť projekt',
  },
  'CHECK_PROJECT.DESCRIPTION': {
    de: 'Wir haben Gestaltungselemente entfernt, die es nicht mehr gibt. Schau dir deine Seiten bitte noch einmal an und speichere danach.',
    cs: 'Odstranili jsme grafické prvky, které už nejsou k dispozici. Prohlédni si prosím své stránky ještě jednou a potom projekt ulož.',
    sk: 'Odstránili sme grafické prvky, ktoré už nie sú k dispozícii. Pozri si, prosím, svoje stránky ešte raz a potom projekt ulož.',
  },
  'CHECK_PROJECT.TITLE': {
    de: 'Dein Projekt hat sich geändert',
    cs: 'Tvůj projekt se změnil',
    sk: 'Tvoj projekt sa zmenil',
  },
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
  'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.INFO': {
    de: 'Mach das Fenster größer oder öffne dein Projekt auf einem größeren Bildschirm. Deine Arbeit bleibt erhalten.',
    cs: 'Zvětši okno nebo otevři projekt na větší obrazovce. O svou práci nepřijdeš.',
    sk: 'Zväčši okno alebo otvor projekt na väčšej obrazovke. O svoju prácu neprídeš.',
  },
  'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.TITLE': {
    de: 'Hier ist zu wenig Platz',
    cs: 'Tady je málo místa',
    sk: 'Tu je málo miesta',
  },
};
