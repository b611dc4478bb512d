interface OfflineText {
  readonly de: string;
  readonly cs: string;
  readonly sk: string;
}

type OfflineTexts = Readonly<Record<string, OfflineText>>;

/** Titles, explanations and buttons that must speak before or without any download. */
const screenTexts: OfflineTexts = {
  'COMMON.APPNAME': { de: 'Lumavo Velmora', cs: 'Lumavo Velmora', sk: 'Lumavo Velmora' },
  'COMMON.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'COMMON.CLIENT_TOO_OLD.CONFIRM': {
    de: 'Jetzt aktualisieren',
    cs: 'Aktualizovat',
    sk: 'Aktualizovať',
  },
  'COMMON.CLIENT_TOO_OLD.DESCRIPTION': {
    de: 'Deine Version von Velmora ist zu alt, um weiterzuarbeiten. Hol dir die neue Version, deine Projekte bleiben erhalten.',
    cs: 'Tvoje verze Velmory už je příliš stará. Stáhni si novou, o své projekty nepřijdeš.',
    sk: 'Tvoja verzia Velmory je už príliš stará. Stiahni si novú, o svoje projekty neprídeš.',
  },
  'COMMON.CLIENT_TOO_OLD.TITLE': {
    de: 'Zeit für ein Update',
    cs: 'Je čas na aktualizaci',
    sk: 'Je čas na aktualizáciu',
  },
  // A button, and what stands beside the percent of a download.
  'COMMON.DOWNLOAD': { de: 'Herunterladen', cs: 'Stáhnout obsah', sk: 'Stiahnuť obsah' },
  'COMMON.MIGRATE': {
    de: 'Projekte werden angepasst',
    cs: 'Upravujeme projekty',
    sk: 'Upravujeme projekty',
  },
  'COMMON.OK': { de: 'OK', cs: 'OK', sk: 'OK' },
  'COMMON.RETRY': { de: 'Noch einmal versuchen', cs: 'Zkusit znovu', sk: 'Skúsiť znova' },
  'ERROR.DESCRIPTION': {
    de: 'Etwas ist schiefgelaufen. Versuch es bitte noch einmal.',
    cs: 'Něco se nepovedlo. Zkus to prosím znovu.',
    sk: 'Niečo sa nepodarilo. Skús to, prosím, znova.',
  },
  'ERROR.TITLE': {
    de: 'Das hat nicht geklappt',
    cs: 'Tohle nevyšlo',
    sk: 'Toto nevyšlo',
  },
  'ERROR.TRY_AGAIN': { de: 'Noch einmal versuchen', cs: 'Zkusit znovu', sk: 'Skúsiť znova' },
  'LONG_WAIT.BACK': { de: 'Zurück', cs: 'Zpět', sk: 'Späť' },
  'LONG_WAIT.DESCRIPTION': {
    de: 'Das dauert ungewöhnlich lange. Du kannst warten oder zurückgehen und es später noch einmal versuchen.',
    cs: 'Trvá to neobvykle dlouho. Můžeš počkat, nebo se vrátit a zkusit to později.',
    sk: 'Trvá to nezvyčajne dlho. Môžeš počkať alebo sa vrátiť a skúsiť to neskôr.',
  },
  'LONG_WAIT.NEW_START': {
    de: 'Velmora neu starten',
    cs: 'Spustit Velmoru znovu',
    sk: 'Spustiť Velmoru znova',
  },
  'LONG_WAIT.WORK_IS_SAFE': {
    de: 'Das dauert ungewöhnlich lange. Du kannst warten oder Velmora neu starten. Was du gestaltet hast, bleibt erhalten.',
    cs: 'Trvá to neobvykle dlouho. Můžeš počkat, nebo Velmoru spustit znovu. O nic, co máš hotové, nepřijdeš.',
    sk: 'Trvá to nezvyčajne dlho. Môžeš počkať alebo Velmoru spustiť znova. O nič, čo máš hotové, neprídeš.',
  },
  'NO_DISK_SPACE.DESCRIPTION': {
    de: 'Auf deinem Gerät ist zu wenig Platz. Mach etwas frei und versuch es noch einmal.',
    cs: 'V zařízení je málo místa. Uvolni prosím nějaké a zkus to znovu.',
    sk: 'V zariadení je málo miesta. Uvoľni, prosím, nejaké a skús to znova.',
  },
  'NO_DISK_SPACE.TITLE': {
    de: 'Zu wenig Speicherplatz',
    cs: 'Málo místa v zařízení',
    sk: 'Málo miesta v zariadení',
  },
  'NO_INTERNET.DESCRIPTION': {
    de: 'Für diesen Schritt brauchst du eine Verbindung. Schau kurz nach deinem Internet und versuch es erneut.',
    cs: 'Na tenhle krok potřebuješ připojení. Zkontroluj internet a zkus to znovu.',
    sk: 'Na tento krok potrebuješ pripojenie. Skontroluj internet a skús to znova.',
  },
  'NO_INTERNET.TITLE': {
    de: 'Keine Internetverbindung',
    cs: 'Žádné připojení',
    sk: 'Žiadne pripojenie',
  },
  'RESOURCES.DOWNLOAD.CANCEL.CANCEL': {
    de: 'Weiter laden',
    cs: 'Stahovat dál',
    sk: 'Sťahovať ďalej',
  },
  'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_INIT': {
    de: 'Ohne diese Inhalte kann Velmora nicht starten. Du kannst den Download später jederzeit nachholen.',
    cs: 'Bez tohoto obsahu se Velmora nespustí. Stáhnout ho můžeš kdykoli později.',
    sk: 'Bez tohto obsahu sa Velmora nespustí. Stiahnuť ho môžeš kedykoľvek neskôr.',
  },
  'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_UPDATE': {
    de: 'Velmora macht dann mit dem weiter, was schon da ist. Den Download kannst du beim nächsten Start nachholen.',
    cs: 'Velmora pak bude pokračovat s tím, co už máš. Stáhnout nový obsah můžeš při příštím spuštění.',
    sk: 'Velmora potom bude pokračovať s tým, čo už máš. Stiahnuť nový obsah môžeš pri ďalšom spustení.',
  },
  'RESOURCES.DOWNLOAD.CANCEL.OK': {
    de: 'Download abbrechen',
    cs: 'Přerušit stahování',
    sk: 'Prerušiť sťahovanie',
  },
  'RESOURCES.DOWNLOAD.CANCEL.TITLE': {
    de: 'Download wirklich abbrechen?',
    cs: 'Opravdu přerušit stahování?',
    sk: 'Naozaj prerušiť sťahovanie?',
  },
  'RESOURCES.DOWNLOAD.CHECK_STATUS': {
    de: 'Wird aktualisiert …',
    cs: 'Aktualizujeme…',
    sk: 'Aktualizujeme…',
  },
  'RESOURCES.DOWNLOAD.TITLE': {
    de: 'Gleich geht es los',
    cs: 'Za chvilku začneme',
    sk: 'O chvíľu začneme',
  },
  'RESOURCES.INIT.DESCRIPTION': {
    de: 'Velmora braucht noch Schriften, Layouts und Produkte. Am besten lädst du sie im WLAN',
    cs: 'Velmora ještě potřebuje písma, rozvržení a produkty. Nejlépe je stáhneš přes Wi-Fi',
    sk: 'Velmora ešte potrebuje písma, rozloženia a produkty. Najlepšie ich stiahneš cez Wi-Fi',
  },
  'RESOURCES.INIT.DESCRIPTION_UPDATE': {
    de: 'Es gibt neue Schriften, Layouts und Produkte. Velmora startet auch ohne sie. Am besten lädst du sie im WLAN',
    cs: 'Jsou tu nová písma, rozvržení a produkty. Velmora se spustí i bez nich. Nejlépe je stáhneš přes Wi-Fi',
    sk: 'Sú tu nové písma, rozloženia a produkty. Velmora sa spustí aj bez nich. Najlepšie ich stiahneš cez Wi-Fi',
  },
  'RESOURCES.INIT.TITLE': {
    de: 'Inhalte herunterladen',
    cs: 'Stáhnout obsah',
    sk: 'Stiahnuť obsah',
  },
  'SCANNER.NOTIFICATION.CHANNEL_NAME': {
    de: 'Fotoanalyse',
    cs: 'Analýza fotek',
    sk: 'Analýza fotiek',
  },
  'SCANNER.NOTIFICATION.TEXT': { de: '', cs: '', sk: '' },
  'SCANNER.NOTIFICATION.TITLE': {
    de: 'Deine Fotos werden angesehen',
    cs: 'Prohlížíme tvoje fotky',
    sk: 'Prezeráme tvoje fotky',
  },
  'UPDATE.DOWNLOAD.DETAILS': {
    de: 'Die neue Version wird geladen.',
    cs: 'Stahuje se nová verze.',
    sk: 'Sťahuje sa nová verzia.',
  },
  'UPDATE.DOWNLOAD.TITLE': {
    de: 'Update wird geladen',
    cs: 'Stahujeme aktualizaci',
    sk: 'Sťahujeme aktualizáciu',
  },
  'UPDATE.MISSING.DETAILS': {
    de: 'Sie wird gerade bereitgestellt. Deine Projekte bleiben, wie sie sind. Bestellen kannst du, wenn du Velmora später neu startest.',
    cs: 'Právě ji připravujeme. Tvoje projekty zůstanou, jak jsou. Objednat půjde, až Velmoru později spustíš znovu.',
    sk: 'Práve ju pripravujeme. Tvoje projekty zostanú, ako sú. Objednať budeš môcť, keď Velmoru neskôr spustíš znova.',
  },
  'UPDATE.MISSING.TITLE': {
    de: 'Die neue Version ist noch nicht da',
    cs: 'Nová verze tu ještě není',
    sk: 'Nová verzia tu ešte nie je',
  },
  'UPDATE.NEEDED.CONFIRM': { de: 'Aktualisieren', cs: 'Aktualizovat', sk: 'Aktualizovať' },
  'UPDATE.NEEDED.DETAILS': {
    de: 'Mit der neuen Version läuft Velmora noch runder.',
    cs: 'S novou verzí poběží Velmora ještě lépe.',
    sk: 'S novou verziou pobeží Velmora ešte lepšie.',
  },
  'UPDATE.NEEDED.TITLE': {
    de: 'Es gibt eine neue Version',
    cs: 'Je tu nová verze',
    sk: 'Je tu nová verzia',
  },
  'UPDATE.REQUIRED.DETAILS': {
    de: 'Auf diesem Gerät ist noch nichts, womit du ohne sie gestalten kannst. Versuch es gleich oder in ein paar Minuten noch einmal.',
    cs: 'V tomto zařízení zatím není nic, s čím by se dalo tvořit bez ní. Zkus to znovu hned, nebo za pár minut.',
    sk: 'V tomto zariadení zatiaľ nie je nič, s čím by sa dalo tvoriť bez nej. Skús to znova hneď alebo o pár minút.',
  },
  'UPDATE.REQUIRED.TITLE': {
    de: 'Velmora braucht die neue Version',
    cs: 'Velmora potřebuje novou verzi',
    sk: 'Velmora potrebuje novú verziu',
  },
};

/** The consent screens of the phone and of the other builds say the same. */
const consentTexts = (group: string): OfflineTexts => ({
  [`${group}.ANALYTICS.DESCRIPTION`]: {
    de: 'Zeigt uns, welche Funktionen beliebt sind und wo es hakt. Deine Fotos und Texte werden dabei nicht übertragen.',
    cs: 'Ukazuje nám, které funkce se používají a kde to drhne. Tvoje fotky ani texty se přitom neposílají.',
    sk: 'Ukazuje nám, ktoré funkcie sa používajú a kde to viazne. Tvoje fotky ani texty sa pritom neposielajú.',
  },
  [`${group}.ANALYTICS.LABEL`]: {
    de: 'Nutzungsstatistik',
    cs: 'Statistika používání',
    sk: 'Štatistika používania',
  },
  [`${group}.CRASHLYTICS.DESCRIPTION`]: {
    de: 'Stürzt Velmora ab, erfahren wir, an welcher Stelle. So können wir den Fehler schnell beheben.',
    cs: 'Když Velmora spadne, dozvíme se, na kterém místě. Chybu tak můžeme rychle opravit.',
    sk: 'Keď Velmora spadne, dozvieme sa, na ktorom mieste. Chybu tak môžeme rýchlo opraviť.',
  },
  [`${group}.CRASHLYTICS.LABEL`]: {
    de: 'Absturzberichte',
    cs: 'Hlášení o pádech',
    sk: 'Hlásenia o pádoch',
  },
  [`${group}.DIALOG.ACCEPT_ALL`]: {
    de: 'Alles erlauben',
    cs: 'Povolit vše',
    sk: 'Povoliť všetko',
  },
  [`${group}.DIALOG.DESCRIPTION`]: {
    de: 'Wir möchten verstehen, wie Velmora genutzt wird und wann es abstürzt. Dafür brauchen wir dein Einverständnis. Du entscheidest frei und kannst deine Wahl jederzeit in den Einstellungen ändern.',
    cs: 'Chceme vědět, jak se Velmora používá a kdy padá. K tomu potřebujeme tvůj souhlas. Rozhodnutí je na tobě a v nastavení ho můžeš kdykoli změnit.',
    sk: 'Chceme vedieť, ako sa Velmora používa a kedy padá. Na to potrebujeme tvoj súhlas. Rozhodnutie je na tebe a v nastaveniach ho môžeš kedykoľvek zmeniť.',
  },
  [`${group}.DIALOG.SETTINGS_BUTTON`]: {
    de: 'Selbst auswählen',
    cs: 'Vybrat podrobně',
    sk: 'Vybrať podrobne',
  },
  [`${group}.DIALOG.TITLE`]: {
    de: 'Hilf uns, besser zu werden',
    cs: 'Pomoz nám se zlepšovat',
    sk: 'Pomôž nám zlepšovať sa',
  },
});

export const offlineTexts: OfflineTexts = {
  ...screenTexts,
  ...consentTexts('USER_STATISTICS'),
  ...consentTexts('USER_STATISTICS_MOBILE'),
};
