import type { Texts } from './text.ts';

/** From the cart button to the cart. */
export const texts: Texts = {
  'SHOPPING_CART.ADD_ON_WITHDRAWN.DESCRIPTION': {
    de: 'Lass es weg oder wähl ein anderes, dann kannst du dein Projekt bestellen.',
    cs: 'Vynech ho, nebo vyber jiný, a projekt můžeš objednat.',
    sk: 'Vynechaj ho alebo vyber iný a projekt môžeš objednať.',
  },
  'SHOPPING_CART.ADD_ON_WITHDRAWN.TITLE': {
    de: 'Ein Extra in deinem Projekt gibt es nicht mehr',
    cs: 'Jeden doplněk z tvého projektu už nenabízíme',
    sk: 'Jeden doplnok z tvojho projektu už neponúkame',
  },
  'SHOPPING_CART.ALREADY_ORDERED.DESCRIPTION': {
    de: 'Deshalb liegt es jetzt nicht noch einmal im Warenkorb. Möchtest du es ein weiteres Mal, dann tippe wieder auf „In den Warenkorb“.',
    cs: 'Proto jsme ho do košíku nedali znovu. Pokud ho chceš ještě jednou, klepni zase na „Do košíku“.',
    sk: 'Preto sme ho do košíka nedali znova. Ak ho chceš ešte raz, ťukni opäť na „Do košíka“.',
  },
  'SHOPPING_CART.ALREADY_ORDERED.TITLE': {
    de: 'Dein Projekt ist schon bestellt',
    cs: 'Projekt už máš objednaný',
    sk: 'Projekt už máš objednaný',
  },
  'SHOPPING_CART.EARLIER_VERSION.DESCRIPTION': {
    de: 'Wir konnten sie gerade nicht herausnehmen. Bestellst du trotzdem, dann schau vor dem Bezahlen nach, ob dein Projekt doppelt im Warenkorb liegt.',
    cs: 'Teď se nám ji nepodařilo odebrat. Když přesto objednáš, podívej se před zaplacením, jestli není projekt v košíku dvakrát.',
    sk: 'Teraz sa nám ju nepodarilo odobrať. Ak napriek tomu objednáš, pozri sa pred zaplatením, či nie je projekt v košíku dvakrát.',
  },
  'SHOPPING_CART.EARLIER_VERSION.ORDER': {
    de: 'Trotzdem bestellen',
    cs: 'Přesto objednat',
    sk: 'Napriek tomu objednať',
  },
  'SHOPPING_CART.EARLIER_VERSION.TITLE': {
    de: 'Im Warenkorb liegt vielleicht noch eine frühere Version',
    cs: 'V košíku možná ještě leží dřívější verze',
    sk: 'V košíku možno ešte leží skoršia verzia',
  },
  'SHOPPING_CART.NO_BOOK_TITLE.DESCRIPTION': {
    de: 'Der Umschlag wird ohne Text gedruckt. Passt das so?',
    cs: 'Obálka se vytiskne bez textu. Je to tak v pořádku?',
    sk: 'Obálka sa vytlačí bez textu. Je to tak v poriadku?',
  },
  'SHOPPING_CART.NO_BOOK_TITLE.EDIT': {
    de: 'Titel eingeben',
    cs: 'Zadat název',
    sk: 'Zadať názov',
  },
  'SHOPPING_CART.NO_BOOK_TITLE.RAISED_PRINT': {
    de: 'Ohne Titel gibt es nichts zu veredeln. Den Reliefdruck lassen wir dann weg.{price, select, none {} other { Du zahlst nur noch {price}.}}',
    cs: 'Bez názvu není co zdobit, reliéfní tisk proto vynecháme.{price, select, none {} other { Zaplatíš jen {price}.}}',
    sk: 'Bez názvu nie je čo zdobiť, reliéfnu tlač preto vynecháme.{price, select, none {} other { Zaplatíš len {price}.}}',
  },
  'SHOPPING_CART.NO_BOOK_TITLE.TITLE': {
    de: 'Dein Fotobuch hat noch keinen Titel',
    cs: 'Tvoje fotokniha ještě nemá název',
    sk: 'Tvoja fotokniha ešte nemá názov',
  },
  'SHOPPING_CART.NO_CALENDAR_TITLE.DESCRIPTION': {
    de: 'Das Deckblatt wird ohne Text gedruckt. Passt das so?',
    cs: 'Titulní list se vytiskne bez textu. Je to tak v pořádku?',
    sk: 'Titulný list sa vytlačí bez textu. Je to tak v poriadku?',
  },
  'SHOPPING_CART.NO_CALENDAR_TITLE.EDIT': {
    de: 'Titel eingeben',
    cs: 'Zadat název',
    sk: 'Zadať názov',
  },
  'SHOPPING_CART.NO_CALENDAR_TITLE.RAISED_PRINT': {
    de: 'Ohne Titel gibt es nichts zu veredeln. Den Reliefdruck lassen wir dann weg.{price, select, none {} other { Du zahlst nur noch {price}.}}',
    cs: 'Bez názvu není co zdobit, reliéfní tisk proto vynecháme.{price, select, none {} other { Zaplatíš jen {price}.}}',
    sk: 'Bez názvu nie je čo zdobiť, reliéfnu tlač preto vynecháme.{price, select, none {} other { Zaplatíš len {price}.}}',
  },
  'SHOPPING_CART.NO_CALENDAR_TITLE.TITLE': {
    de: 'Dein Kalender hat noch keinen Titel',
    cs: 'Tvůj kalendář ještě nemá název',
    sk: 'Tvoj kalendár ešte nemá názov',
  },
  'SHOPPING_CART.NOT_SHOWN.DESCRIPTION': {
    de: 'Nur die Seite ließ sich gerade nicht öffnen. Du findest den Warenkorb jederzeit im Menü.',
    cs: 'Jen se teď nepodařilo otevřít jeho stránku. Košík najdeš kdykoli v menu.',
    sk: 'Len sa teraz nepodarilo otvoriť jeho stránku. Košík nájdeš kedykoľvek v menu.',
  },
  'SHOPPING_CART.NOT_SHOWN.LATER': { de: 'Später', cs: 'Později', sk: 'Neskôr' },
  'SHOPPING_CART.NOT_SHOWN.TITLE': {
    de: 'Dein Projekt liegt im Warenkorb',
    cs: 'Projekt už je v košíku',
    sk: 'Projekt už je v košíku',
  },
  'SHOPPING_CART.PRICE_RISE.DESCRIPTION': {
    de: 'Dein Projekt kostet jetzt {price} statt {earlier}.',
    cs: 'Projekt teď stojí {price} místo {earlier}.',
    sk: 'Projekt teraz stojí {price} namiesto {earlier}.',
  },
  'SHOPPING_CART.PRICE_RISE.TITLE': {
    de: 'Der Preis ist gestiegen',
    cs: 'Cena se zvýšila',
    sk: 'Cena sa zvýšila',
  },
  'SHOPPING_CART.PRODUCT_TEMPORARILY_NOT_AVAILABLE.DESCRIPTION': {
    de: 'Du kannst weitergestalten und dein Projekt speichern. Bestellen geht wieder, sobald es das Produkt gibt.',
    cs: 'Můžeš dál tvořit a projekt si uložit. Objednat ho půjde, jakmile bude produkt zase v nabídce.',
    sk: 'Môžeš ďalej tvoriť a projekt si uložiť. Objednať sa bude dať, hneď ako bude produkt opäť v ponuke.',
  },
  'SHOPPING_CART.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE': {
    de: 'Gerade nicht bestellbar',
    cs: 'Teď nejde objednat',
    sk: 'Teraz sa nedá objednať',
  },
  'SHOPPING_CART.UNAUTHENTICATED_ORDER.DESCRIPTION': {
    de: 'Melde dich an, dann legen wir dein Fotobuch in deinen Warenkorb.',
    cs: 'Přihlas se a fotoknihu ti dáme do košíku.',
    sk: 'Prihlás sa a fotoknihu ti dáme do košíka.',
  },
  'SHOPPING_CART.UNAUTHENTICATED_ORDER.DESCRIPTION_SINGLE_PHOTOS': {
    de: 'Melde dich an, dann legen wir dein Projekt in deinen Warenkorb.',
    cs: 'Přihlas se a projekt ti dáme do košíku.',
    sk: 'Prihlás sa a projekt ti dáme do košíka.',
  },
  'SHOPPING_CART.UNAUTHENTICATED_ORDER.TITLE': {
    de: 'Fast geschafft',
    cs: 'Už jen krok',
    sk: 'Už len krok',
  },
  'SHOPPING_CART.UNDER_WAY.DESCRIPTION': {
    de: 'Dein Projekt war auf dem Weg in den Warenkorb, als Velmora geschlossen wurde. Keine Sorge, doppelt liegt es dort nie.',
    cs: 'Projekt byl na cestě do košíku, když se Velmora zavřela. Neboj, dvakrát tam nikdy nebude.',
    sk: 'Projekt bol na ceste do košíka, keď sa Velmora zavrela. Neboj sa, dvakrát tam nikdy nebude.',
  },
  'SHOPPING_CART.UNDER_WAY.LATER': {
    de: 'Erst weitergestalten',
    cs: 'Ještě upravit',
    sk: 'Ešte upraviť',
  },
  'SHOPPING_CART.UNDER_WAY.TITLE': {
    de: 'Soll es noch in den Warenkorb?',
    cs: 'Dáme ho ještě do košíku?',
    sk: 'Dáme ho ešte do košíka?',
  },
  'UPLOAD.GENERIC_ERROR.CONFIRM': {
    de: 'Noch einmal versuchen',
    cs: 'Zkusit znovu',
    sk: 'Skúsiť znova',
  },
  'UPLOAD.GENERIC_ERROR.DENY': {
    de: 'Zurück zum Projekt',
    cs: 'Zpět k projektu',
    sk: 'Späť k projektu',
  },
  'UPLOAD.GENERIC_ERROR.DESCRIPTION': {
    de: 'Dein Projekt ist sicher, und was schon hochgeladen ist, bleibt oben. Versuch es gleich noch einmal.',
    cs: 'Projekt je v bezpečí a co už je nahrané, zůstane nahrané. Zkus to hned znovu.',
    sk: 'Projekt je v bezpečí a čo už je nahrané, zostane nahrané. Skús to hneď znova.',
  },
};
