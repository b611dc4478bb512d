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
  'PROJECTS.SAVE.CLOUD_LABEL': { de: 'Speichern', cs: 'Uložit', sk: 'Uložiť' },
  'PROJECTS.SAVE.LOCAL_LABEL': { de: 'Speichern', cs: 'Uložit', sk: 'Uložiť' },
  'PROJECTS.SAVE.SAVE_AS_CLOUD': {
    de: 'In der Cloud speichern',
    cs: 'Uložit do cloudu',
    sk: 'Uložiť do cloudu',
  },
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
    de: 'Andere Reihenfolge, ein Foto mehr oder weniger? Hier ordnest du dein Buch.',
    cs: 'Jiné pořadí, o fotku víc nebo míň? Tady si knihu uspořádáš.',
    sk: 'Iné poradie, o fotku viac alebo menej? Tu si knihu usporiadaš.',
  },
};
