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
    sk: 'Odstránili sme grafické prvky, ktoré už nie sú k dispozícii. Pozri si, prosím, svoje strany ešte raz a potom projekt ulož.',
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
  'MANUAL_MODE.TEXT.ALIGN.center': { de: 'Zentriert', cs: 'Na střed', sk: 'Na stred' },
  'MANUAL_MODE.TEXT.ALIGN.left': { de: 'Linksbündig', cs: 'Vlevo', sk: 'Vľavo' },
  'MANUAL_MODE.TEXT.ALIGN.right': { de: 'Rechtsbündig', cs: 'Vpravo', sk: 'Vpravo' },
  'MANUAL_MODE.TEXT.BOLD': { de: 'Fett', cs: 'Tučně', sk: 'Tučne' },
  'MANUAL_MODE.TEXT.BOLD_LETTER': { de: 'F', cs: 'T', sk: 'T' },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.APPLY_DEFAULTS': {
    de: 'Auch für neue Texte verwenden',
    cs: 'Použít i pro nové texty',
    sk: 'Použiť aj pre nové texty',
  },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.CONFIRM': { de: 'Übernehmen', cs: 'Použít', sk: 'Použiť' },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.DARK_EDIT_MODE': {
    de: 'Dunkler Hintergrund',
    cs: 'Tmavé pozadí',
    sk: 'Tmavé pozadie',
  },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.RAISED_PRINT.DISABLED': {
    de: 'Diese Schrift gibt es nicht im Reliefdruck',
    cs: 'Toto písmo nejde vytisknout reliéfně',
    sk: 'Toto písmo sa nedá vytlačiť reliéfne',
  },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.RAISED_PRINT.ENABLED': {
    de: 'Auch im Reliefdruck möglich',
    cs: 'Jde i reliéfně',
    sk: 'Dá sa aj reliéfne',
  },
  'MANUAL_MODE.TEXT.EDIT_DIALOG.TITLE': {
    de: 'Text bearbeiten',
    cs: 'Upravit text',
    sk: 'Upraviť text',
  },
  'MANUAL_MODE.TEXT.FONT_COLOR': { de: 'Schriftfarbe', cs: 'Barva písma', sk: 'Farba písma' },
  'MANUAL_MODE.TEXT.FONT_FAMILY': { de: 'Schrift', cs: 'Písmo', sk: 'Písmo' },
  'MANUAL_MODE.TEXT.FONT_NOT_LOADED': {
    de: 'Einem Text fehlt noch die Schrift. Du siehst ihn, sobald du wieder online bist.',
    cs: 'Jednomu textu ještě chybí písmo. Uvidíš ho, až budeš zase online.',
    sk: 'Jednému textu ešte chýba písmo. Uvidíš ho, keď budeš zase online.',
  },
  'MANUAL_MODE.TEXT.FONT_SIZE': { de: 'Schriftgröße', cs: 'Velikost písma', sk: 'Veľkosť písma' },
  'MANUAL_MODE.TEXT.FONT_SIZE_OUT_OF_BOUNDS': {
    de: 'Hier passen Schriftgrößen von {min} bis {max}.',
    cs: 'Tady jdou použít velikosti písma od {min} do {max}.',
    sk: 'Tu sa dajú použiť veľkosti písma od {min} do {max}.',
  },
  'MANUAL_MODE.TEXT.ITALIC': { de: 'Kursiv', cs: 'Kurzíva', sk: 'Kurzíva' },
  'MANUAL_MODE.TEXT.ITALIC_LETTER': { de: 'K', cs: 'K', sk: 'K' },
  'MANUAL_MODE.TEXT.UNDERLINE': { de: 'Unterstrichen', cs: 'Podtrženě', sk: 'Podčiarknuté' },
  'MANUAL_MODE.TEXT.UNDERLINE_LETTER': { de: 'U', cs: 'P', sk: 'P' },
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
  'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.LEAVE': {
    de: 'Zur Startseite',
    cs: 'Na úvodní stránku',
    sk: 'Na úvodnú stránku',
  },
  'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.TITLE': {
    de: 'Hier ist zu wenig Platz',
    cs: 'Tady je málo místa',
    sk: 'Tu je málo miesta',
  },
  'RAISED_PRINT.FORMAT_DIALOG.CONFIRM': { de: 'Anpassen', cs: 'Upravit', sk: 'Upraviť' },
  'RAISED_PRINT.FORMAT_DIALOG.DESCRIPTION': {
    de: 'So, wie dein Text jetzt aussieht, können wir ihn nicht im Relief drucken. Dürfen wir seine Schriftgröße oder seinen Stil anpassen?',
    cs: 'Tak, jak text vypadá teď, ho reliéfně vytisknout neumíme. Můžeme upravit velikost nebo styl písma?',
    sk: 'Tak, ako text vyzerá teraz, ho reliéfne vytlačiť nevieme. Môžeme upraviť veľkosť alebo štýl písma?',
  },
  'RAISED_PRINT.FORMAT_DIALOG.TITLE': {
    de: 'Text für den Reliefdruck anpassen?',
    cs: 'Upravit text pro reliéfní tisk?',
    sk: 'Upraviť text pre reliéfnu tlač?',
  },
  'WARNINGS.EMPTY_PAGES_MANUAL_MODE': {
    de: 'Noch leer: {pageName}',
    cs: 'Zatím prázdné: {pageName}',
    sk: 'Zatiaľ prázdne: {pageName}',
  },
};
