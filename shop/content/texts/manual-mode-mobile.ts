import type { Texts } from './text.ts';

/** What customers with a phone or tablet read while they design by hand. */
export const texts: Texts = {
  'MANUAL_MODE.ACTION.ADD_PAGES': {
    de: '{nof_pages, plural, =0 {Seiten einfügen} one {Doppelseite einfügen} other {# Doppelseiten einfügen}}{price, select, none {} other {, dann {price}}}',
    cs: '{nof_pages, plural, =0 {Vložit stránky} one {Vložit dvojstranu} few {Vložit # dvojstrany} other {Vložit # dvojstran}}{price, select, none {} other {, pak {price}}}',
    sk: '{nof_pages, plural, =0 {Vložiť strany} one {Vložiť dvojstranu} few {Vložiť # dvojstrany} other {Vložiť # dvojstrán}}{price, select, none {} other {, potom {price}}}',
  },
  'MANUAL_MODE.ACTION.APPLY_AS_BACKGROUND': {
    de: 'Als Hintergrund',
    cs: 'Jako pozadí',
    sk: 'Ako pozadie',
  },
  'MANUAL_MODE.ACTION.REMOVE_FROM_ALL': {
    de: 'Von allen entfernen',
    cs: 'Odebrat všude',
    sk: 'Odobrať všade',
  },
  'MANUAL_MODE.ACTION.REMOVE_PAGE_CONTENT': {
    de: 'Seite leeren',
    cs: 'Vyprázdnit stránku',
    sk: 'Vyprázdniť stranu',
  },
  'MANUAL_MODE.ACTION.SWAP_PAGE_CONTENT': {
    de: 'Links und rechts tauschen',
    cs: 'Prohodit levou a pravou',
    sk: 'Vymeniť ľavú a pravú',
  },
  'MANUAL_MODE.BOTTOM_BAR.ADAPT': { de: 'Gestalten', cs: 'Upravit', sk: 'Upraviť' },
  'MANUAL_MODE.BOTTOM_BAR.TEXT': { de: 'Text', cs: 'Text', sk: 'Text' },
  'MANUAL_MODE.CONTEXT_MENU.PAGE': { de: 'Seite', cs: 'Stránka', sk: 'Strana' },
  'MANUAL_MODE.FRAME.APPLY_TO_ALL': {
    de: 'Rahmen für alle',
    cs: 'Rámeček všem',
    sk: 'Rámček všetkým',
  },
  'MANUAL_MODE.MOBILE_TAP_PAGE': {
    de: 'Tippe auf eine Seite, um sie zu gestalten.',
    cs: 'Klepni na stránku, kterou chceš upravit.',
    sk: 'Ťukni na stranu, ktorú chceš upraviť.',
  },
  'MANUAL_MODE.SMART_LAYOUT.SHUFFLE.TITLE': {
    de: 'Fotos neu anordnen',
    cs: 'Uspořádat fotky jinak',
    sk: 'Usporiadať fotky inak',
  },
  'MANUAL_MODE.SMART_LAYOUT.SWITCH_OFF': {
    de: 'Nicht mehr automatisch anordnen',
    cs: 'Už neuspořádávat automaticky',
    sk: 'Už neusporadúvať automaticky',
  },
  'MANUAL_MODE.SMART_LAYOUT.TITLE': {
    de: 'Automatisch anordnen',
    cs: 'Uspořádat automaticky',
    sk: 'Usporiadať automaticky',
  },
  'MANUAL_MODE.TOAST.MAX_PAGES_COUNT_LIMIT': {
    de: 'Mehr als {pages} Seiten kann dieses Produkt nicht haben.',
    cs: 'Víc než {pages} stránek tento produkt mít nemůže.',
    sk: 'Viac ako {pages} strán tento produkt mať nemôže.',
  },
  'MANUAL_MODE.TEXT.ADD': { de: 'Text einfügen', cs: 'Vložit text', sk: 'Vložiť text' },
  'MANUAL_MODE.TEXT.CHOOSE_TEXT': {
    de: 'Tippe auf einen Text, um ihn zu gestalten.',
    cs: 'Klepni na text, který chceš upravit.',
    sk: 'Ťukni na text, ktorý chceš upraviť.',
  },
  'MANUAL_MODE.TEXT.NONE': {
    de: 'Auf dieser Seite steht noch kein Text.',
    cs: 'Na této stránce zatím žádný text není.',
    sk: 'Na tejto strane zatiaľ nie je žiadny text.',
  },
  'MANUAL_MODE.TOAST.APPLY_BACKGROUND_TO_ALL_PAGES': {
    de: '{pages, select, left {Alle linken Innenseiten} right {Alle rechten Innenseiten} inner {Alle Innenseiten} other {Alle Seiten}} haben jetzt diesen Hintergrund.{nof_photos, plural, =0 {} one { # Foto musste dafür weichen. Du findest es bei deinen Fotos.} other { # Fotos mussten dafür weichen. Du findest sie bei deinen Fotos.}}',
    cs: '{pages, select, left {Všechny levé vnitřní stránky} right {Všechny pravé vnitřní stránky} inner {Všechny vnitřní stránky} other {Všechny stránky}} teď mají toto pozadí.{nof_photos, plural, =0 {} one { # fotka kvůli tomu zmizela ze stránky. Najdeš ji mezi svými fotkami.} few { # fotky kvůli tomu zmizely ze stránek. Najdeš je mezi svými fotkami.} other { # fotek kvůli tomu zmizelo ze stránek. Najdeš je mezi svými fotkami.}}',
    sk: '{pages, select, left {Všetky ľavé vnútorné strany} right {Všetky pravé vnútorné strany} inner {Všetky vnútorné strany} other {Všetky strany}} teraz majú toto pozadie.{nof_photos, plural, =0 {} one { # fotka preto zmizla zo strany. Nájdeš ju medzi svojimi fotkami.} few { # fotky preto zmizli zo strán. Nájdeš ich medzi svojimi fotkami.} other { # fotiek preto zmizlo zo strán. Nájdeš ich medzi svojimi fotkami.}}',
  },
  'MANUAL_MODE.TOAST.APPLY_BORDER_TO_ALL_IMAGES': {
    de: 'Alle Fotos haben jetzt diesen Rahmen.',
    cs: 'Všechny fotky teď mají tento rámeček.',
    sk: 'Všetky fotky teraz majú tento rámček.',
  },
  'MANUAL_MODE.TOAST.REMOVE_BACKGROUND_FROM_ALL_PAGES': {
    de: 'Der Hintergrund ist von allen Seiten weg.',
    cs: 'Pozadí zmizelo ze všech stránek.',
    sk: 'Pozadie zmizlo zo všetkých strán.',
  },
  'MANUAL_MODE.TOAST.REMOVE_BACKGROUND_FROM_INNER_PAGES': {
    de: 'Der Hintergrund ist von allen Innenseiten weg.',
    cs: 'Pozadí zmizelo ze všech vnitřních stránek.',
    sk: 'Pozadie zmizlo zo všetkých vnútorných strán.',
  },
  'MANUAL_MODE.TOAST.RAISED_PRINT_MOBILE': {
    de: 'Auf dieser Seite gibt es Text im Reliefdruck.',
    cs: 'Na téhle stránce je text s reliéfním tiskem.',
    sk: 'Na tejto strane je text s reliéfnou tlačou.',
  },
};
