import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.CHANGE_PRODUCT.CHECK_PRODUCT_AFTER_CONVERSION.TEXT': {
    de: '{is_new_format, select, true {Wir haben alles an das neue Format angepasst. } other {}}{raised_print, select, none {} other {{raised_print} gibt es dort nicht. }}Schau dir deine Seiten vor dem Bestellen noch einmal durch.',
    cs: '{is_new_format, select, true {Všechno jsme přizpůsobili novému formátu. } other {}}{raised_print, select, none {} other {{raised_print} tam není. }}Před objednáním si stránky ještě jednou projdi.',
    sk: '{is_new_format, select, true {Všetko sme prispôsobili novému formátu. } other {}}{raised_print, select, none {} other {{raised_print} tam nie je. }}Pred objednaním si strany ešte raz prezri.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.CHECK_PRODUCT_AFTER_CONVERSION.TITLE': {
    de: 'Dein neues Format ist da',
    cs: 'Nový formát je hotový',
    sk: 'Nový formát je hotový',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.NO_SPINE_TEXT.TEXT': {
    de: 'Der neue Buchrücken ist zu schmal für deinen Text. Wir heben ihn auf, bis er wieder Platz hat.',
    cs: 'Nový hřbet je na tvůj text moc úzký. Schováme ho, dokud se tam zase nevejde.',
    sk: 'Nový chrbát je na tvoj text príliš úzky. Odložíme ho, kým sa tam zase nezmestí.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.NEW_LENGTH_DIALOG.TEXT': {
    de: 'Jetzt hat es {page_count_before}.{price, select, none {} other { Es kostet dann {price}.}} Alle deine Seiten bleiben dabei.',
    cs: 'Teď jich má {page_count_before}.{price, select, none {} other { Pak bude stát {price}.}} Všechny tvé stránky v ní zůstanou.',
    sk: 'Teraz ich má {page_count_before}.{price, select, none {} other { Potom bude stáť {price}.}} Všetky tvoje strany v nej zostanú.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.NEW_LENGTH_DIALOG.TITLE': {
    de: 'Dein Buch hat dann {page_count}\u00a0Seiten',
    cs: 'Kniha pak bude mít {page_count}\u00a0stran',
    sk: 'Kniha potom bude mať {page_count}\u00a0strán',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG.PRICE': {
    de: 'Alle deine Seiten bleiben dabei.{price, select, none {} other { Dein Projekt kostet dann {price}.}}',
    cs: 'Všechny tvé stránky zůstanou.{price, select, none {} other { Projekt pak bude stát {price}.}}',
    sk: 'Všetky tvoje strany zostanú.{price, select, none {} other { Projekt potom bude stáť {price}.}}',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG.TEXT': {
    de: 'Deine Texte im Reliefdruck sehen dort anders aus: {raised_print}.',
    cs: 'Texty s reliéfním tiskem tam budou vypadat jinak: {raised_print}.',
    sk: 'Texty s reliéfnou tlačou tam budú vyzerať inak: {raised_print}.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG.TITLE': {
    de: 'Dein Reliefdruck ändert sich',
    cs: 'Reliéfní tisk se změní',
    sk: 'Reliéfna tlač sa zmení',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG.BOOK.TEXT': {
    de: 'Das neue Buch hat nur {page_count}\u00a0Seiten{price, select, none {} other { und kostet {price}}}. {nof_pages, plural, one {Die letzte Doppelseite} other {Die letzten # Doppelseiten}} deines Buchs und alles darauf gehen verloren. Deine Fotos bleiben im Projekt.',
    cs: 'Nová kniha má jen {page_count}\u00a0stran{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Poslední dvojstrana a všechno na ní se ztratí.} few {Poslední # dvojstrany a všechno na nich se ztratí.} other {Posledních # dvojstran a všechno na nich se ztratí.}} Fotky v projektu zůstanou.',
    sk: 'Nová kniha má len {page_count}\u00a0strán{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Posledná dvojstrana a všetko na nej sa stratí.} few {Posledné # dvojstrany a všetko na nich sa stratia.} other {Posledných # dvojstrán a všetko na nich sa stratí.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG.CALENDAR.TEXT': {
    de: 'Der neue Kalender hat weniger Blätter{price, select, none {} other { und kostet {price}}}. {nof_pages, plural, one {Das letzte Blatt} other {Die letzten # Blätter}} und alles darauf gehen verloren. Deine Fotos bleiben im Projekt.',
    cs: 'Nový kalendář má méně listů{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Poslední list a všechno na něm se ztratí.} few {Poslední # listy a všechno na nich se ztratí.} other {Posledních # listů a všechno na nich se ztratí.}} Fotky v projektu zůstanou.',
    sk: 'Nový kalendár má menej listov{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Posledný list a všetko na ňom sa stratí.} few {Posledné # listy a všetko na nich sa stratia.} other {Posledných # listov a všetko na nich sa stratí.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG.TEXT': {
    de: 'Das neue Produkt hat weniger Seiten{price, select, none {} other { und kostet {price}}}. {nof_pages, plural, one {Die letzte Seite} other {Die letzten #\u00a0Seiten}} und alles darauf gehen verloren. Deine Fotos bleiben im Projekt.',
    cs: 'Nový produkt má méně stran{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Poslední strana a všechno na ní se ztratí.} few {Poslední #\u00a0strany a všechno na nich se ztratí.} other {Posledních #\u00a0stran a všechno na nich se ztratí.}} Fotky v projektu zůstanou.',
    sk: 'Nový produkt má menej strán{price, select, none {} other { a stojí {price}}}. {nof_pages, plural, one {Posledná strana a všetko na nej sa stratí.} few {Posledné #\u00a0strany a všetko na nich sa stratia.} other {Posledných #\u00a0strán a všetko na nich sa stratí.}} Fotky v projekte zostanú.',
  },
  'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG.TITLE': {
    de: 'Seiten löschen?',
    cs: 'Smazat stránky?',
    sk: 'Odstrániť strany?',
  },
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.CONFIRM': {
    de: 'Verstanden',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.INFO': {
    de: 'Seit du zuletzt hier warst, haben sich feste Teile der Seiten geändert, zum Beispiel der Platz für den Text auf dem Buchrücken. Wir haben dein Projekt angepasst. Schau es dir vor dem Bestellen noch einmal durch.',
    cs: 'Od tvé poslední návštěvy se změnily pevné části stránek, třeba místo pro text na hřbetu knihy. Projekt jsme přizpůsobili. Před objednáním si ho ještě jednou projdi.',
    sk: 'Od tvojej poslednej návštevy sa zmenili pevné časti strán, napríklad miesto pre text na chrbte knihy. Projekt sme prispôsobili. Pred objednaním si ho ešte raz prezri.',
  },
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.TITLE': {
    de: 'Deine Seiten wurden angepasst',
    cs: 'Tvé stránky jsme přizpůsobili',
    sk: 'Tvoje strany sme prispôsobili',
  },
  'MANUAL_MODE.PRINT_PREVIEW.SHOW_PROJECT_NAVIGATION': {
    de: 'Alle Seiten',
    cs: 'Všechny stránky',
    sk: 'Všetky strany',
  },
  'MANUAL_MODE.TEXT.CHECK_PRODUCT_DIALOG.CONFIRM': {
    de: 'Alles klar',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'MANUAL_MODE_PREVIEW.LABEL': { de: 'Vorschau', cs: 'Náhled', sk: 'Náhľad' },
  'SWITCH_TO_MANUAL_MODE_DIALOG.CHECKBOX_DESCRIPTION': {
    de: 'Vorher eine Kopie sichern',
    cs: 'Nejdřív uložit kopii',
    sk: 'Najprv uložiť kópiu',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.CONFIRM': {
    de: 'Frei gestalten',
    cs: 'Tvořit po svém',
    sk: 'Tvoriť po svojom',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.DENY': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'SWITCH_TO_MANUAL_MODE_DIALOG.DESCRIPTION': {
    de: 'Alles bleibt, wie es ist, und du kannst Fotos, Texte und Hintergründe auf jeder Seite verschieben, wie du magst.',
    cs: 'Všechno zůstane, jak je, a fotky, texty i pozadí si na každé stránce posuneš, jak budeš chtít.',
    sk: 'Všetko zostane, ako je, a fotky, texty aj pozadia si na každej strane posunieš, ako budeš chcieť.',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.TITLE': {
    de: 'Ab jetzt frei gestalten?',
    cs: 'Chceš odteď tvořit po svém?',
    sk: 'Chceš odteraz tvoriť po svojom?',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.WARNING_DESCRIPTION': {
    de: 'Danach verteilen wir deine Fotos nicht mehr von selbst auf die Seiten. Mit einer Kopie behältst du auch den jetzigen Stand.',
    cs: 'Fotky pak už nebudeme na stránky rozdělovat automaticky. S kopií ti zůstane i současná podoba.',
    sk: 'Fotky potom už nebudeme na strany rozdeľovať automaticky. S kópiou ti zostane aj súčasná podoba.',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.WARNING_TITLE': {
    de: 'Es gibt keinen Weg zurück',
    cs: 'Cesta zpět nevede',
    sk: 'Cesta späť nevedie',
  },
};
