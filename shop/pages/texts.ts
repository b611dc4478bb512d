import type { TenantInfo } from '../tenants.ts';

export interface PageTexts {
  readonly home: string;
  readonly homeTitle: string;
  readonly homeText: string;
  readonly design: string;
  readonly keepDesigning: string;
  readonly signIn: string;
  readonly signInTitle: string;
  readonly signInText: string;
  readonly email: string;
  readonly password: string;
  readonly wrongPassword: string;
  readonly sampleTitle: string;
  readonly sampleText: string;
  readonly sampleSignIn: (name: string) => string;
  readonly designer: string;
  readonly signOut: string;
  readonly signedOut: string;
  readonly signInFirst: string;
  readonly cart: string;
  readonly cartEmpty: string;
  readonly cartEmptyText: string;
  readonly cartChanged: string;
  readonly newTotal: (total: string) => string;
  readonly addedAt: (time: string) => string;
  readonly notSold: string;
  readonly unnamed: string;
  readonly quantity: string;
  readonly change: string;
  readonly remove: string;
  readonly insteadOf: (price: string) => string;
  readonly total: string;
  readonly taxes: string;
  readonly order: string;
  readonly thanks: (name: string) => string;
  readonly ordered: (number: number) => string;
  readonly profile: string;
  readonly greeting: (name: string) => string;
  readonly orders: string;
  readonly noOrders: string;
  readonly orderNumber: (number: number) => string;
  readonly designerTools: string;
  readonly designerToolsText: string;
  readonly turnOn: string;
  readonly turnOff: string;
  readonly notFoundTitle: string;
  readonly notFoundText: string;
  readonly badReturnTitle: string;
  readonly badReturnText: string;
}

const de: PageTexts = {
  home: 'Startseite',
  homeTitle: 'Deine schönsten Bilder gehören auf Papier',
  homeText:
    'Fotobücher, Kalender und Fotos: Gestalte sie in Ruhe, wir drucken und verschicken sie.',
  design: 'Jetzt gestalten',
  keepDesigning: 'Weitergestalten',
  signIn: 'Anmelden',
  signInTitle: 'Schön, dass du da bist',
  signInText: 'Melde dich an, um Projekte zu speichern und zu bestellen.',
  email: 'E-Mail-Adresse',
  password: 'Passwort',
  wrongPassword: 'E-Mail-Adresse und Passwort passen nicht zusammen. Versuch es noch einmal.',
  sampleTitle: 'Konten zum Ausprobieren',
  sampleText: 'Dieser Shop läuft nur zur Entwicklung. Melde dich mit einem dieser Konten an:',
  sampleSignIn: (name) => `Als ${name} anmelden`,
  designer: 'mit Werkzeugen für Designer',
  signOut: 'Abmelden',
  signedOut: 'Du bist abgemeldet.',
  signInFirst: 'Bitte melde dich an, um diese Seite zu sehen.',
  cart: 'Warenkorb',
  cartEmpty: 'Dein Warenkorb ist leer',
  cartEmptyText: 'Sobald du ein Projekt fertig gestaltet hast, kannst du es hier bestellen.',
  cartChanged: 'Dein Warenkorb hat sich inzwischen geändert. Schau ihn dir bitte noch einmal an.',
  newTotal: (total) =>
    `Mit der neuen Anzahl kostet alles zusammen ${total}. Wenn das so passt, bestelle bitte noch einmal.`,
  addedAt: (time) => `Hinzugefügt am ${time}`,
  notSold: 'Gerade nicht lieferbar. Es bleibt im Warenkorb und wird nicht mitbestellt.',
  unnamed: 'Ohne Titel',
  quantity: 'Anzahl',
  change: 'Ändern',
  remove: 'Entfernen',
  insteadOf: (price) => `statt ${price}`,
  total: 'Gesamtsumme',
  taxes: 'inklusive Mehrwertsteuer, zuzüglich Versand',
  order: 'Zahlungspflichtig bestellen',
  thanks: (name) => `Danke, ${name}!`,
  ordered: (number) =>
    `Deine Bestellung Nr. ${number} ist angekommen. Wir fangen gleich mit dem Drucken an.`,
  profile: 'Mein Konto',
  greeting: (name) => `Hallo ${name}`,
  orders: 'Deine Bestellungen',
  noOrders: 'Noch keine Bestellung. Dein erstes Projekt wartet auf dich.',
  orderNumber: (number) => `Bestellung Nr. ${number}`,
  designerTools: 'Werkzeuge für Designer',
  designerToolsText:
    'Damit erscheint im Editor der Export von Layouts und Vorlagen. Sichtbar wird das nach der nächsten Anmeldung.',
  turnOn: 'Einschalten',
  turnOff: 'Ausschalten',
  notFoundTitle: 'Diese Seite gibt es nicht',
  notFoundText: 'Vielleicht ist sie umgezogen. Von der Startseite aus findest du alles wieder.',
  badReturnTitle: 'Hier geht es nicht weiter',
  badReturnText:
    'Die Adresse, zu der du nach der Anmeldung zurückkehren sollst, gehört nicht zu Lumavo. Öffne die Anmeldung bitte noch einmal aus der App.',
};

const cs: PageTexts = {
  home: 'Úvod',
  homeTitle: 'Tvoje nejhezčí fotky patří na papír',
  homeText: 'Fotoknihy, kalendáře a fotky: v klidu si je navrhni, my je vytiskneme a pošleme.',
  design: 'Začít tvořit',
  keepDesigning: 'Pokračovat v tvorbě',
  signIn: 'Přihlásit se',
  signInTitle: 'Rádi tě vidíme',
  signInText: 'Přihlas se a můžeš si projekty ukládat i objednat.',
  email: 'E-mail',
  password: 'Heslo',
  wrongPassword: 'E-mail a heslo k sobě nepatří. Zkus to ještě jednou.',
  sampleTitle: 'Účty na vyzkoušení',
  sampleText: 'Tento obchod slouží jen k vývoji. Přihlas se jedním z těchto účtů:',
  sampleSignIn: (name) => `Přihlásit se jako ${name}`,
  designer: 's nástroji pro designéry',
  signOut: 'Odhlásit se',
  signedOut: 'Odhlášení proběhlo.',
  signInFirst: 'Tuto stránku uvidíš po přihlášení.',
  cart: 'Košík',
  cartEmpty: 'Košík je prázdný',
  cartEmptyText: 'Až svůj projekt dokončíš, můžeš si ho tady objednat.',
  cartChanged: 'Košík se mezitím změnil. Podívej se na něj prosím ještě jednou.',
  newTotal: (total) =>
    `S novým počtem zaplatíš celkem ${total}. Jestli to tak sedí, potvrď prosím objednávku ještě jednou.`,
  addedAt: (time) => `Přidáno ${time}`,
  notSold: 'Momentálně není k dispozici. Zůstane v košíku a do objednávky se nepočítá.',
  unnamed: 'Bez názvu',
  quantity: 'Počet',
  change: 'Změnit',
  remove: 'Odebrat',
  insteadOf: (price) => `místo ${price}`,
  total: 'Celkem',
  taxes: 'včetně DPH, bez dopravy',
  order: 'Objednat s povinností platby',
  thanks: () => 'Děkujeme za objednávku!',
  ordered: (number) => `Objednávka č. ${number} dorazila. Hned se pouštíme do tisku.`,
  profile: 'Můj účet',
  greeting: () => 'Ahoj!',
  orders: 'Tvoje objednávky',
  noOrders: 'Zatím tu nic není. Tvůj první projekt na tebe čeká.',
  orderNumber: (number) => `Objednávka č. ${number}`,
  designerTools: 'Nástroje pro designéry',
  designerToolsText:
    'V editoru se objeví export rozvržení a šablon. Uvidíš ho po příštím přihlášení.',
  turnOn: 'Zapnout',
  turnOff: 'Vypnout',
  notFoundTitle: 'Taková stránka tu není',
  notFoundText: 'Možná se přestěhovala. Z úvodní stránky se dostaneš kamkoli.',
  badReturnTitle: 'Tudy cesta nevede',
  badReturnText:
    'Adresa, na kterou se máš po přihlášení vrátit, nepatří Lumavu. Otevři přihlášení prosím znovu z aplikace.',
};

const sk: PageTexts = {
  home: 'Úvod',
  homeTitle: 'Tvoje najkrajšie fotky patria na papier',
  homeText: 'Fotoknihy, kalendáre a fotky: v pokoji si ich navrhni, my ich vytlačíme a pošleme.',
  design: 'Začať tvoriť',
  keepDesigning: 'Pokračovať v tvorbe',
  signIn: 'Prihlásiť sa',
  signInTitle: 'Sme radi, že si tu',
  signInText: 'Prihlás sa a projekty si môžeš ukladať aj objednať.',
  email: 'E-mail',
  password: 'Heslo',
  wrongPassword: 'E-mail a heslo k sebe nepatria. Skús to ešte raz.',
  sampleTitle: 'Účty na vyskúšanie',
  sampleText: 'Tento obchod slúži len na vývoj. Prihlás sa jedným z týchto účtov:',
  sampleSignIn: (name) => `Prihlásiť sa ako ${name}`,
  designer: 's nástrojmi pre dizajnérov',
  signOut: 'Odhlásiť sa',
  signedOut: 'Odhlásenie prebehlo.',
  signInFirst: 'Túto stránku uvidíš po prihlásení.',
  cart: 'Košík',
  cartEmpty: 'Košík je prázdny',
  cartEmptyText: 'Keď svoj projekt dokončíš, môžeš si ho tu objednať.',
  cartChanged: 'Košík sa medzitým zmenil. Pozri si ho, prosím, ešte raz.',
  newTotal: (total) =>
    `S novým počtom zaplatíš spolu ${total}. Ak to takto sedí, potvrď, prosím, objednávku ešte raz.`,
  addedAt: (time) => `Pridané ${time}`,
  notSold: 'Momentálne nie je k dispozícii. Zostane v košíku a do objednávky sa nepočíta.',
  unnamed: 'Bez názvu',
  quantity: 'Počet',
  change: 'Zmeniť',
  remove: 'Odobrať',
  insteadOf: (price) => `namiesto ${price}`,
  total: 'Spolu',
  taxes: 'vrátane DPH, bez dopravy',
  order: 'Objednať s povinnosťou platby',
  thanks: (name) => `Ďakujeme, ${name}!`,
  ordered: (number) => `Objednávka č. ${number} dorazila. Hneď sa púšťame do tlače.`,
  profile: 'Môj účet',
  greeting: (name) => `Ahoj, ${name}`,
  orders: 'Tvoje objednávky',
  noOrders: 'Zatiaľ tu nič nie je. Tvoj prvý projekt na teba čaká.',
  orderNumber: (number) => `Objednávka č. ${number}`,
  designerTools: 'Nástroje pre dizajnérov',
  designerToolsText:
    'V editore sa objaví export rozložení a šablón. Uvidíš ho po ďalšom prihlásení.',
  turnOn: 'Zapnúť',
  turnOff: 'Vypnúť',
  notFoundTitle: 'Takáto stránka tu nie je',
  notFoundText: 'Možno sa presťahovala. Z úvodnej stránky sa dostaneš kamkoľvek.',
  badReturnTitle: 'Tadiaľto cesta nevedie',
  badReturnText:
    'Adresa, na ktorú sa máš po prihlásení vrátiť, nepatrí Lumavu. Otvor prihlásenie, prosím, znova z aplikácie.',
};

export const texts: Readonly<Record<TenantInfo['language'], PageTexts>> = { de, cs, sk };
