import type { Texts } from './text.ts';

export const texts: Texts = {
  'GENERAL_CONDITIONS.TITLE': {
    de: 'Allgemeine Geschäftsbedingungen',
    cs: 'Obchodní podmínky',
    sk: 'Obchodné podmienky',
  },
  'IMPRESSUM.TITLE': { de: 'Impressum', cs: 'O provozovateli', sk: 'O prevádzkovateľovi' },
  'LEGAL_INFOS.TITLE': { de: 'Rechtliches', cs: 'Právní informace', sk: 'Právne informácie' },
  'LICENSE_INFOS.TITLE': { de: 'Lizenzen', cs: 'Licence', sk: 'Licencie' },
  'PAYMENT_DETAILS.TITLE': { de: 'Bezahlung', cs: 'Platba', sk: 'Platba' },
  'PRIVACY_STATEMENT.TITLE': {
    de: 'Datenschutz',
    cs: 'Ochrana osobních údajů',
    sk: 'Ochrana osobných údajov',
  },
  'SETTINGS.TITLE': { de: 'Einstellungen', cs: 'Nastavení', sk: 'Nastavenia' },
  'SHIPPING_INFORMATION.TITLE': {
    de: 'Versand und Lieferzeit',
    cs: 'Doprava a dodací lhůta',
    sk: 'Doprava a dodacia lehota',
  },
  'USER_STATISTICS.ANALYTICS.DESCRIPTION': {
    de: 'Zeigt uns, welche Funktionen beliebt sind und wo es hakt. Deine Fotos und Texte werden dabei nicht übertragen.',
    cs: 'Ukazuje nám, které funkce se používají a kde to drhne. Tvoje fotky ani texty se přitom neposílají.',
    sk: 'Ukazuje nám, ktoré funkcie sa používajú a kde to viazne. Tvoje fotky ani texty sa pritom neposielajú.',
  },
  'USER_STATISTICS.ANALYTICS.LABEL': {
    de: 'Nutzungsstatistik',
    cs: 'Statistika používání',
    sk: 'Štatistika používania',
  },
  'USER_STATISTICS.COOKIE_SETTINGS.TITLE': {
    de: 'Cookie-Einstellungen',
    cs: 'Nastavení cookies',
    sk: 'Nastavenia cookies',
  },
  'USER_STATISTICS.CRASHLYTICS.DESCRIPTION': {
    de: 'Stürzt Velmora ab, erfahren wir, an welcher Stelle. So können wir den Fehler schnell beheben.',
    cs: 'Když Velmora spadne, dozvíme se, na kterém místě. Chybu tak můžeme rychle opravit.',
    sk: 'Keď Velmora spadne, dozvieme sa, na ktorom mieste. Chybu tak môžeme rýchlo opraviť.',
  },
  'USER_STATISTICS.CRASHLYTICS.LABEL': {
    de: 'Absturzberichte',
    cs: 'Hlášení o pádech',
    sk: 'Hlásenia o pádoch',
  },
  'USER_STATISTICS.TITLE': {
    de: 'Nutzungsdaten',
    cs: 'Údaje o používání',
    sk: 'Údaje o používaní',
  },
  'USER_STATISTICS.USER_TRACKING_IOS_REDIRECT.TITLE': {
    de: 'Tracking-Einstellungen öffnen',
    cs: 'Otevřít nastavení sledování',
    sk: 'Otvoriť nastavenia sledovania',
  },
};
