import type { Texts } from './text.ts';

export const texts: Texts = {
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.TEXT': {
    de: 'Diese Vorlage ist für ein anderes Produkt gemacht. Such dir bitte eine andere aus.',
    cs: 'Tato šablona je určená pro jiný produkt. Vyber si prosím jinou.',
    sk: 'Táto šablóna je určená pre iný produkt. Vyber si, prosím, inú.',
  },
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.TITLE': {
    de: 'Das passt hier nicht',
    cs: 'Sem se to nehodí',
    sk: 'Sem sa to nehodí',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.CONFIRM': {
    de: 'Verstanden',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.TEXT': {
    de: 'Diese Vorlage ist für eine andere Art von Seite gemacht. Wechsle zu einer passenden Seite oder such dir eine andere Vorlage aus.',
    cs: 'Tato šablona je určená pro jiný typ stránky. Přejdi na vhodnou stránku, nebo si vyber jinou šablonu.',
    sk: 'Táto šablóna je určená pre iný typ strany. Prejdi na vhodnú stranu alebo si vyber inú šablónu.',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.TITLE': {
    de: 'Auf diese Seite passt das nicht',
    cs: 'Na tuto stránku se to nehodí',
    sk: 'Na túto stranu sa to nehodí',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.CONFIRM': { de: 'Löschen', cs: 'Smazat', sk: 'Odstrániť' },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TEXT': {
    de: '{nof_pages, plural, one {Alles, was auf dieser Seite liegt, geht mit ihr.} other {Diese Seite und die danach, zusammen #, werden mit allem gelöscht, was darauf liegt.}} Deine Fotos bleiben im Projekt.',
    cs: '{nof_pages, plural, one {Se stránkou zmizí i vše, co je na ní.} few {Smažeme tuto stránku i ty po ní, celkem #, se vším, co je na nich.} other {Smažeme tuto stránku i ty po ní, celkem #, se vším, co je na nich.}} Fotky v projektu zůstanou.',
    sk: '{nof_pages, plural, one {So stranou zmizne aj všetko, čo je na nej.} few {Odstránime túto stranu aj tie po nej, spolu #, so všetkým, čo je na nich.} other {Odstránime túto stranu aj tie po nej, spolu #, so všetkým, čo je na nich.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TEXT_LAST_PAGES': {
    de: '{nof_pages, plural, one {Die letzte Innenseite wird mit allem gelöscht, was darauf liegt.} other {Die letzten # Innenseiten werden mit allem gelöscht, was darauf liegt.}} Deine Fotos bleiben im Projekt.',
    cs: '{nof_pages, plural, one {Smažeme poslední vnitřní stránku se vším, co je na ní.} few {Smažeme poslední # vnitřní stránky se vším, co je na nich.} other {Smažeme posledních # vnitřních stránek se vším, co je na nich.}} Fotky v projektu zůstanou.',
    sk: '{nof_pages, plural, one {Odstránime poslednú vnútornú stranu so všetkým, čo je na nej.} few {Odstránime posledné # vnútorné strany so všetkým, čo je na nich.} other {Odstránime posledných # vnútorných strán so všetkým, čo je na nich.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TITLE': {
    de: '{nof_pages, plural, one {Seite löschen?} other {# Seiten löschen?}}',
    cs: '{nof_pages, plural, one {Smazat stránku?} few {Smazat # stránky?} other {Smazat # stránek?}}',
    sk: '{nof_pages, plural, one {Odstrániť stranu?} few {Odstrániť # strany?} other {Odstrániť # strán?}}',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TITLE_LAST_PAGES': {
    de: '{nof_pages, plural, one {Letzte Seite löschen?} other {Letzte # Seiten löschen?}}',
    cs: '{nof_pages, plural, one {Smazat poslední stránku?} few {Smazat poslední # stránky?} other {Smazat posledních # stránek?}}',
    sk: '{nof_pages, plural, one {Odstrániť poslednú stranu?} few {Odstrániť posledné # strany?} other {Odstrániť posledných # strán?}}',
  },
  'MANUAL_MODE.TOOLTIP.ADD_BLOCK_AFTER_LAST_COVER_INNER': {
    de: 'Nach der letzten Seite kommt nichts mehr. Füge neue Seiten davor ein.',
    cs: 'Za poslední stránku už nic přidat nejde. Vlož nové stránky před ni.',
    sk: 'Za poslednú stranu sa už nič pridať nedá. Vlož nové strany pred ňu.',
  },
  'MANUAL_MODE.TOOLTIP.ADD_BLOCK_BEFORE_COVER': {
    de: 'Der Umschlag kommt immer zuerst. Füge neue Seiten danach ein.',
    cs: 'Obálka je vždycky první. Vlož nové stránky za ni.',
    sk: 'Obálka je vždy prvá. Vlož nové strany za ňu.',
  },
  'MANUAL_MODE.TOOLTIP.ADD_BLOCK_PAGE_COUNT': {
    de: 'Mehr Seiten gibt es bei diesem Produkt nicht.',
    cs: 'Víc stránek tento produkt mít nemůže.',
    sk: 'Viac strán tento produkt mať nemôže.',
  },
  'SMART_LAYOUT.WARNING.TOO_MANY_IMAGES': {
    de: 'Bis zu {SMART_LAYOUT_MAX_IMAGES} Fotos ordnen wir auf einer Seite für dich an. Bei so vielen legst du sie am besten selbst zurecht.',
    cs: 'Na jedné stránce ti uspořádáme nejvýš {SMART_LAYOUT_MAX_IMAGES} fotek. Když jich je víc, rozmísti je prosím ručně.',
    sk: 'Na jednej strane ti usporiadame najviac {SMART_LAYOUT_MAX_IMAGES} fotiek. Keď ich je viac, rozmiestni ich, prosím, ručne.',
  },
};
