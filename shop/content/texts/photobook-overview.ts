import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.BLEED_INFO': {
    de: 'Dieser Rand fällt beim Binden weg.',
    cs: 'Tento okraj se při vazbě ořízne.',
    sk: 'Tento okraj sa pri väzbe oreže.',
  },
  'MANUAL_MODE.FTUS.TO_MANUAL_MODE': {
    de: 'Lieber alles selbst anordnen? Hier gestaltest du jede Seite frei.',
    cs: 'Chceš si všechno rozmístit po svém? Tady upravíš každou stranu, jak chceš.',
    sk: 'Chceš si všetko rozmiestniť po svojom? Tu upravíš každú stranu, ako chceš.',
  },
  'PREVIEW.LABEL': { de: 'Vorschau', cs: 'Náhled', sk: 'Náhľad' },
  'RAISED_PRINT.AUTOMATIC_MODE_TOOLTIP': {
    de: 'Dieser Text wird im Reliefdruck veredelt',
    cs: 'Tento text zdobí reliéfní tisk',
    sk: 'Tento text zdobí reliéfna tlač',
  },
  'STRUCTURE.CHAPTER.OPEN': {
    de: 'Kapitel {number} ordnen',
    cs: 'Uspořádat kapitolu {number}',
    sk: 'Usporiadať kapitolu {number}',
  },
  'STRUCTURE.FTUS.DESCRIPTION': {
    de: 'Andere Reihenfolge, ein Foto mehr oder weniger? Hier ordnest du deine Fotos.',
    cs: 'Jiné pořadí, o fotku víc nebo míň? Tady si fotky uspořádáš.',
    sk: 'Iné poradie, o fotku viac alebo menej? Tu si fotky usporiadaš.',
  },
  'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MESSAGE': {
    de: '{nof_images, plural, one {Ein Foto hat} other {# Fotos haben}} keinen Platz im Buch gefunden.',
    cs: '{nof_images, plural, one {Jedna fotka se} few {# fotky se} other {# fotek se}} do knihy {nof_images, plural, one {nevešla} few {nevešly} other {nevešlo}}.',
    sk: '{nof_images, plural, one {Jedna fotka sa} few {# fotky sa} other {# fotiek sa}} do knihy {nof_images, plural, one {nezmestila} few {nezmestili} other {nezmestilo}}.',
  },
  'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.DESCRIPTION': {
    de: 'Mit mehr Fotos pro Seite, weniger Fotos über eine Doppelseite oder einer kleineren Auswahl passt alles hinein.',
    cs: 'Vejde se všechno, když bude na stránkách víc fotek, méně fotek přes dvojstranu nebo když jich vybereš méně.',
    sk: 'Zmestí sa všetko, keď bude na stranách viac fotiek, menej fotiek cez dvojstranu alebo keď ich vyberieš menej.',
  },
  'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.OPTION_ORGANIZE': {
    de: 'Fotos ordnen',
    cs: 'Uspořádat fotky',
    sk: 'Usporiadať fotky',
  },
  'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.OPTION_STYLE': {
    de: 'Stil wählen',
    cs: 'Vybrat styl',
    sk: 'Vybrať štýl',
  },
  'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.TITLE': {
    de: '{nof_images, plural, one {Ein Foto fehlt} other {# Fotos fehlen}} im Buch',
    cs: 'V knize {nof_images, plural, one {chybí jedna fotka} few {chybí # fotky} other {chybí # fotek}}',
    sk: 'V knihe {nof_images, plural, one {chýba jedna fotka} few {chýbajú # fotky} other {chýba # fotiek}}',
  },
};
