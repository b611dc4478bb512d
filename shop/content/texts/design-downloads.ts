import type { Texts } from './text.ts';

const ready = {
  de: 'Gleich kannst du sie verwenden.',
  cs: 'Za chvilku je můžeš použít.',
  sk: 'O chvíľu ich môžeš použiť.',
};
const progress = {
  de: '{finished} von {total} Dateien',
  cs: '{finished} z {total} souborů',
  sk: '{finished} z {total} súborov',
};
const download = {
  de: '{count} herunterladen',
  cs: 'Stáhnout {count}',
  sk: 'Stiahnuť {count}',
};
const present = { de: 'Schon da', cs: 'Už máš', sk: 'Už máš' };

/** Stickers, backgrounds and frames that come from the shop when they are needed. */
export const texts: Texts = {
  'ON_DEMAND_RESOURCES.CHOOSER.CONFIRM.BACKGROUND': download,
  'ON_DEMAND_RESOURCES.CHOOSER.CONFIRM.BORDER': download,
  'ON_DEMAND_RESOURCES.CHOOSER.CONFIRM.CLIPART': download,
  'ON_DEMAND_RESOURCES.CHOOSER.FINISHED': { de: 'Fertig', cs: 'Hotovo', sk: 'Hotovo' },
  'ON_DEMAND_RESOURCES.CHOOSER.SELECT_ALL': {
    de: 'Alle auswählen',
    cs: 'Vybrat vše',
    sk: 'Vybrať všetko',
  },
  'ON_DEMAND_RESOURCES.CHOOSER.SHOW_DOWNLOADED': {
    de: 'Auch zeigen, was schon da ist',
    cs: 'Ukázat i to, co už máš',
    sk: 'Ukázať aj to, čo už máš',
  },
  'ON_DEMAND_RESOURCES.CHOOSER.TITLE.BACKGROUND': {
    de: 'Mehr Hintergründe',
    cs: 'Další pozadí',
    sk: 'Ďalšie pozadia',
  },
  'ON_DEMAND_RESOURCES.CHOOSER.TITLE.BORDER': {
    de: 'Mehr Rahmen',
    cs: 'Další rámečky',
    sk: 'Ďalšie rámčeky',
  },
  'ON_DEMAND_RESOURCES.CHOOSER.TITLE.CLIPART': {
    de: 'Mehr Sticker',
    cs: 'Další samolepky',
    sk: 'Ďalšie nálepky',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.DESCRIPTION.BACKGROUND': ready,
  'ON_DEMAND_RESOURCES.DOWNLOAD.DESCRIPTION.BORDER': ready,
  'ON_DEMAND_RESOURCES.DOWNLOAD.DESCRIPTION.CLIPART': ready,
  'ON_DEMAND_RESOURCES.DOWNLOAD.DESCRIPTION.TEMPLATE': {
    de: 'Gleich kannst du damit loslegen.',
    cs: 'Za chvilku s ní můžeš začít.',
    sk: 'O chvíľu s ňou môžeš začať.',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.PROGRESS.BACKGROUND': progress,
  'ON_DEMAND_RESOURCES.DOWNLOAD.PROGRESS.BORDER': progress,
  'ON_DEMAND_RESOURCES.DOWNLOAD.PROGRESS.CLIPART': progress,
  'ON_DEMAND_RESOURCES.DOWNLOAD.PROGRESS.TEMPLATE': progress,
  'ON_DEMAND_RESOURCES.DOWNLOAD.RESOURCES_DOWNLOADED': {
    de: '{count, plural, one {Ein neues Design ist da} other {# neue Designs sind da}}',
    cs: '{count, plural, one {Máš nový motiv} few {Máš # nové motivy} other {Máš # nových motivů}}',
    sk: '{count, plural, one {Máš nový motív} few {Máš # nové motívy} other {Máš # nových motívov}}',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.TITLE.BACKGROUND': {
    de: 'Hintergründe werden geladen',
    cs: 'Stahujeme pozadí',
    sk: 'Sťahujeme pozadia',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.TITLE.BORDER': {
    de: 'Rahmen werden geladen',
    cs: 'Stahujeme rámečky',
    sk: 'Sťahujeme rámčeky',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.TITLE.CLIPART': {
    de: 'Sticker werden geladen',
    cs: 'Stahujeme samolepky',
    sk: 'Sťahujeme nálepky',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD.TITLE.TEMPLATE': {
    de: 'Vorlage wird geladen',
    cs: 'Stahujeme šablonu',
    sk: 'Sťahujeme šablónu',
  },
  'ON_DEMAND_RESOURCES.DOWNLOADED.BACKGROUND': present,
  'ON_DEMAND_RESOURCES.DOWNLOADED.BORDER': present,
  'ON_DEMAND_RESOURCES.DOWNLOADED.CLIPART': present,
  'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.CONFIRM': {
    de: 'Herunterladen',
    cs: 'Stáhnout',
    sk: 'Stiahnuť',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DESCRIPTION.BACKGROUND': {
    de: '{count, plural, =0 {Aus „{category}“ ist schon alles da.} one {Der eine Hintergrund, der dir aus „{category}“ fehlt, wird heruntergeladen.} other {# Hintergründe aus „{category}“ werden heruntergeladen.}}',
    cs: '{count, plural, =0 {Z kategorie „{category}“ už máš všechno.} one {Stáhneme jedno pozadí z kategorie „{category}“.} few {Stáhneme # pozadí z kategorie „{category}“.} other {Stáhneme # pozadí z kategorie „{category}“.}}',
    sk: '{count, plural, =0 {Z kategórie „{category}“ už máš všetko.} one {Stiahneme jedno pozadie z kategórie „{category}“.} few {Stiahneme # pozadia z kategórie „{category}“.} other {Stiahneme # pozadí z kategórie „{category}“.}}',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DESCRIPTION.BORDER': {
    de: '{count, plural, =0 {Aus „{category}“ ist schon alles da.} one {Der eine Rahmen, der dir aus „{category}“ fehlt, wird heruntergeladen.} other {# Rahmen aus „{category}“ werden heruntergeladen.}}',
    cs: '{count, plural, =0 {Z kategorie „{category}“ už máš všechno.} one {Stáhneme jeden rámeček z kategorie „{category}“.} few {Stáhneme # rámečky z kategorie „{category}“.} other {Stáhneme # rámečků z kategorie „{category}“.}}',
    sk: '{count, plural, =0 {Z kategórie „{category}“ už máš všetko.} one {Stiahneme jeden rámček z kategórie „{category}“.} few {Stiahneme # rámčeky z kategórie „{category}“.} other {Stiahneme # rámčekov z kategórie „{category}“.}}',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DESCRIPTION.CLIPART': {
    de: '{count, plural, =0 {Aus „{category}“ ist schon alles da.} one {Der eine Sticker, der dir aus „{category}“ fehlt, wird heruntergeladen.} other {# Sticker aus „{category}“ werden heruntergeladen.}}',
    cs: '{count, plural, =0 {Z kategorie „{category}“ už máš všechno.} one {Stáhneme jednu samolepku z kategorie „{category}“.} few {Stáhneme # samolepky z kategorie „{category}“.} other {Stáhneme # samolepek z kategorie „{category}“.}}',
    sk: '{count, plural, =0 {Z kategórie „{category}“ už máš všetko.} one {Stiahneme jednu nálepku z kategórie „{category}“.} few {Stiahneme # nálepky z kategórie „{category}“.} other {Stiahneme # nálepiek z kategórie „{category}“.}}',
  },
  'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DOWNLOAD_SIZE': {
    de: 'Größe: {size}',
    cs: 'Velikost: {size}',
    sk: 'Veľkosť: {size}',
  },
  'PROJECTS.DIALOG.CLOSE': { de: 'Nicht öffnen', cs: 'Neotvírat', sk: 'Neotvárať' },
  'PROJECTS.DIALOG.DOWNLOAD_MISSING.DESCRIPTION': {
    de: 'Danach öffnet sich dein Projekt von selbst.',
    cs: 'Potom se projekt sám otevře.',
    sk: 'Potom sa projekt sám otvorí.',
  },
  'PROJECTS.DIALOG.DOWNLOAD_MISSING.PROGRESS': progress,
  'PROJECTS.DIALOG.DOWNLOAD_MISSING.TITLE': {
    de: 'Designs werden geladen',
    cs: 'Stahujeme motivy',
    sk: 'Sťahujeme motívy',
  },
  'PROJECTS.DIALOG.HARD_DELETE.CONFIRM': {
    de: 'Ohne sie öffnen',
    cs: 'Otevřít bez nich',
    sk: 'Otvoriť bez nich',
  },
  'PROJECTS.DIALOG.HARD_DELETE.COVER_NAME': {
    de: '{type, select, calendar {Deckblatt} other {Umschlag}}',
    cs: '{type, select, calendar {titulní list} other {obálka}}',
    sk: '{type, select, calendar {titulný list} other {obálka}}',
  },
  'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.CALENDAR': {
    de: 'Schau danach auf diese Blätter{hasNumbers, select, true {, das Deckblatt zählt mit} other {}}: {pages}',
    cs: 'Potom se podívej na tyhle listy{hasNumbers, select, true {, titulní list se počítá taky} other {}}: {pages}',
    sk: 'Potom sa pozri na tieto listy{hasNumbers, select, true {, titulný list sa počíta tiež} other {}}: {pages}',
  },
  'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.PAGES': {
    de: 'Schau danach auf diese Seiten: {pages}',
    cs: 'Potom se podívej na tyhle stránky: {pages}',
    sk: 'Potom sa pozri na tieto strany: {pages}',
  },
  'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.PHOTOBOOK': {
    de: 'Schau danach auf diese Doppelseiten{hasNumbers, select, true {, der Umschlag zählt mit} other {}}: {pages}',
    cs: 'Potom se podívej na tyhle dvojstrany{hasNumbers, select, true {, obálka se počítá taky} other {}}: {pages}',
    sk: 'Potom sa pozri na tieto dvojstrany{hasNumbers, select, true {, obálka sa počíta tiež} other {}}: {pages}',
  },
  'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.RESOURCES_V3': {
    de: `Diese Designs aus deinem Projekt können wir nicht mehr drucken:{cliparts, plural, =0 {} one {
# Sticker} other {
# Sticker}}{backgrounds, plural, =0 {} one {
# Hintergrund} other {
# Hintergründe}}{borders, plural, =0 {} one {
# Rahmen} other {
# Rahmen}}{calendariums, plural, =0 {} one {
# Kalendarium, du bekommst dafür ein schlichtes} other {
# Kalendarien, du bekommst dafür schlichte}}`,
    cs: `Tyhle motivy z projektu už neumíme vytisknout:{cliparts, plural, =0 {} one {
# samolepka} few {
# samolepky} other {
# samolepek}}{backgrounds, plural, =0 {} one {
# pozadí} few {
# pozadí} other {
# pozadí}}{borders, plural, =0 {} one {
# rámeček} few {
# rámečky} other {
# rámečků}}{calendariums, plural, =0 {} one {
# kalendárium, nahradíme ho jednoduchým} few {
# kalendária, nahradíme je jednoduchými} other {
# kalendárií, nahradíme je jednoduchými}}`,
    sk: `Tieto motívy z projektu už nevieme vytlačiť:{cliparts, plural, =0 {} one {
# nálepka} few {
# nálepky} other {
# nálepiek}}{backgrounds, plural, =0 {} one {
# pozadie} few {
# pozadia} other {
# pozadí}}{borders, plural, =0 {} one {
# rámček} few {
# rámčeky} other {
# rámčekov}}{calendariums, plural, =0 {} one {
# kalendárium, nahradíme ho jednoduchým} few {
# kalendáriá, nahradíme ich jednoduchými} other {
# kalendárií, nahradíme ich jednoduchými}}`,
  },
  'PROJECTS.DIALOG.HARD_DELETE.GO_ON': {
    de: 'Ohne sie weitermachen',
    cs: 'Pokračovat bez nich',
    sk: 'Pokračovať bez nich',
  },
  'PROJECTS.DIALOG.HARD_DELETE.SINGLE_PAGE_PRODUCT': {
    de: 'Schau danach, ob dir dein Design noch gefällt.',
    cs: 'Potom se podívej, jestli se ti návrh pořád líbí.',
    sk: 'Potom sa pozri, či sa ti návrh stále páči.',
  },
  'PROJECTS.DIALOG.HARD_DELETE.TITLE': {
    de: 'Ein paar Designs gibt es nicht mehr',
    cs: 'Některé motivy už nejsou k dispozici',
    sk: 'Niektoré motívy už nie sú k dispozícii',
  },
  'PROJECTS.DIALOG.START_DOWNLOAD.CONFIRM': {
    de: 'Herunterladen',
    cs: 'Stáhnout',
    sk: 'Stiahnuť',
  },
  'PROJECTS.DIALOG.START_DOWNLOAD.DESCRIPTION_PART1': {
    de: 'In deinem Projekt stecken Sticker, Hintergründe oder Rahmen, die auf diesem Gerät noch fehlen',
    cs: 'V projektu jsou samolepky, pozadí nebo rámečky, které v tomhle zařízení ještě chybí',
    sk: 'V projekte sú nálepky, pozadia alebo rámčeky, ktoré v tomto zariadení ešte chýbajú',
  },
  'PROJECTS.DIALOG.START_DOWNLOAD.DESCRIPTION_PART2': {
    de: 'und vorher geladen werden.',
    cs: 'a nejdřív se musí stáhnout.',
    sk: 'a najprv sa musia stiahnuť.',
  },
  'PROJECTS.DIALOG.START_DOWNLOAD.TITLE': {
    de: 'Es fehlt noch etwas',
    cs: 'Ještě něco chybí',
    sk: 'Ešte niečo chýba',
  },
};
