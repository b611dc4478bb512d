import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.PAGES.NUMBERED': {
    de: '{count, plural, one {Seite} other {Seiten}}',
    cs: '{count, plural, one {Strana} other {Strany}}',
    sk: '{count, plural, one {Strana} other {Strany}}',
  },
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
    de: '{nof_pages, plural, one {Alles, was auf dieser Doppelseite liegt, wird mit ihr gelöscht.} other {Diese und die folgenden Doppelseiten, zusammen #, werden mit allem gelöscht, was darauf liegt.}} Deine Fotos bleiben im Projekt.',
    cs: '{nof_pages, plural, one {S dvojstranou zmizí i všechno, co je na ní.} few {Smažeme tuto dvojstranu i ty za ní, celkem #, se vším, co na nich je.} other {Smažeme tuto dvojstranu i ty za ní, celkem #, se vším, co na nich je.}} Fotky v projektu zůstanou.',
    sk: '{nof_pages, plural, one {S dvojstranou zmizne aj všetko, čo je na nej.} few {Odstránime túto dvojstranu aj tie za ňou, spolu #, so všetkým, čo na nich je.} other {Odstránime túto dvojstranu aj tie za ňou, spolu #, so všetkým, čo na nich je.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TEXT_LAST_PAGES': {
    de: '{nof_pages, plural, one {Die letzte Doppelseite wird mit allem gelöscht, was darauf liegt.} other {Die letzten # Doppelseiten werden mit allem gelöscht, was darauf liegt.}} Deine Fotos bleiben im Projekt.',
    cs: '{nof_pages, plural, one {Smažeme poslední dvojstranu se vším, co je na ní.} few {Smažeme poslední # dvojstrany se vším, co je na nich.} other {Smažeme posledních # dvojstran se vším, co je na nich.}} Fotky v projektu zůstanou.',
    sk: '{nof_pages, plural, one {Odstránime poslednú dvojstranu so všetkým, čo je na nej.} few {Odstránime posledné # dvojstrany so všetkým, čo je na nich.} other {Odstránime posledných # dvojstrán so všetkým, čo je na nich.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TITLE': {
    de: '{nof_pages, plural, one {Doppelseite löschen?} other {# Doppelseiten löschen?}}',
    cs: '{nof_pages, plural, one {Smazat dvojstranu?} few {Smazat # dvojstrany?} other {Smazat # dvojstran?}}',
    sk: '{nof_pages, plural, one {Odstrániť dvojstranu?} few {Odstrániť # dvojstrany?} other {Odstrániť # dvojstrán?}}',
  },
  'MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.TITLE_LAST_PAGES': {
    de: '{nof_pages, plural, one {Letzte Doppelseite löschen?} other {Letzte # Doppelseiten löschen?}}',
    cs: '{nof_pages, plural, one {Smazat poslední dvojstranu?} few {Smazat poslední # dvojstrany?} other {Smazat posledních # dvojstran?}}',
    sk: '{nof_pages, plural, one {Odstrániť poslednú dvojstranu?} few {Odstrániť posledné # dvojstrany?} other {Odstrániť posledných # dvojstrán?}}',
  },
  'MANUAL_MODE.TOOLTIP.ADD_PAGES': {
    de: '{price, select, none {} other {Dein Buch kostet dann {price}}}',
    cs: '{price, select, none {} other {Kniha pak bude stát {price}}}',
    sk: '{price, select, none {} other {Kniha potom bude stáť {price}}}',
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
