import type { Texts } from './text.ts';

/** The screen on which customers with a large display design by hand. */
export const texts: Texts = {
  'MANUAL_MODE.SIDEBAR.LABEL': {
    de: 'Fotos und Gestaltung',
    cs: 'Fotky a vzhled',
    sk: 'Fotky a vzhľad',
  },
  'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TOOLTIP_DISABLED': {
    de: 'Ab drei automatisch angeordneten Fotos auf dieser Seite kannst du sie hier neu mischen',
    cs: 'Od tří automaticky uspořádaných fotek na této stránce je tu můžeš přeskupit',
    sk: 'Od troch automaticky usporiadaných fotiek na tejto strane ich tu môžeš preskupiť',
  },
  'MANUAL_MODE.SMART_LAYOUT.TOOLTIP': {
    de: 'Wir ordnen die Fotos dieser Seite für dich an',
    cs: 'Fotky na této stránce uspořádáme za tebe',
    sk: 'Fotky na tejto strane usporiadame za teba',
  },
  'MANUAL_MODE.TABS.LABEL': { de: 'Werkzeuge', cs: 'Nástroje', sk: 'Nástroje' },
  'MANUAL_MODE.TABS.LAYOUT_EXPORT': { de: 'Export', cs: 'Export', sk: 'Export' },
  'MANUAL_MODE.TABS.MENU': { de: 'Menü', cs: 'Menu', sk: 'Menu' },
  'MANUAL_MODE.TABS.OBJECT': { de: 'Anordnen', cs: 'Uspořádat', sk: 'Usporiadať' },
  'MANUAL_MODE.TABS.PAGE': { de: 'Seiten', cs: 'Stránky', sk: 'Strany' },
  'MANUAL_MODE.TABS.START': { de: 'Start', cs: 'Domů', sk: 'Domov' },
  'MANUAL_MODE.TABS.VIEW': { de: 'Ansicht', cs: 'Zobrazení', sk: 'Zobrazenie' },
  'NAVIGATION.TO_FIRST_PAGE': {
    de: 'Zur ersten Seite',
    cs: 'Na první stránku',
    sk: 'Na prvú stranu',
  },
  'NAVIGATION.TO_LAST_PAGE': {
    de: 'Zur letzten Seite',
    cs: 'Na poslední stránku',
    sk: 'Na poslednú stranu',
  },
  'NAVIGATION.TO_NEXT_PAGE': {
    de: 'Nächste Seite',
    cs: 'Další stránka',
    sk: 'Ďalšia strana',
  },
  'NAVIGATION.TO_PREVIOUS_PAGE': {
    de: 'Vorherige Seite',
    cs: 'Předchozí stránka',
    sk: 'Predchádzajúca strana',
  },
};
