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
    de: 'Zeigt uns, welche Funktionen beliebt sind und wo es hakt. Deine Fotos bleiben dabei bei dir.',
    cs: 'Ukáže nám, které funkce jsou oblíbené a kde to drhne. Tvoje fotky přitom zůstávají u tebe.',
    sk: 'Ukáže nám, ktoré funkcie sú obľúbené a kde to viazne. Tvoje fotky pritom zostávajú u teba.',
  },
  'USER_STATISTICS.ANALYTICS.LABEL': {
    de: 'Nutzung auswerten',
    cs: 'Vyhodnocovat používání',
    sk: 'Vyhodnocovať používanie',
  },
  'USER_STATISTICS.COOKIE_SETTINGS.TITLE': {
    de: 'Cookie-Einstellungen',
    cs: 'Nastavení cookies',
    sk: 'Nastavenia cookies',
  },
  'USER_STATISTICS.CRASHLYTICS.DESCRIPTION': {
    de: 'Wenn etwas schiefgeht, erfahren wir davon und können es beheben.',
    cs: 'Když se něco pokazí, dozvíme se o tom a můžeme to opravit.',
    sk: 'Keď sa niečo pokazí, dozvieme sa o tom a môžeme to opraviť.',
  },
  'USER_STATISTICS.CRASHLYTICS.LABEL': {
    de: 'Fehlerberichte senden',
    cs: 'Posílat hlášení o chybách',
    sk: 'Posielať hlásenia o chybách',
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
