import type { Texts } from './text.ts';

/** Projects in the customer's account. */
export const texts: Texts = {
  'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.CANCEL': {
    de: 'Jetzt nicht',
    cs: 'Teď ne',
    sk: 'Teraz nie',
  },
  'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.CONFIRM': {
    de: 'Länger aufheben',
    cs: 'Uchovat déle',
    sk: 'Uchovať dlhšie',
  },
  'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.DETAILS': {
    de: 'Ab heute ist es dann wieder ein halbes Jahr sicher. Auch jedes Mal, wenn du es speicherst, beginnt die Zeit von vorn.',
    cs: 'Od dneška pak bude zase půl roku v bezpečí. Doba se prodlouží i pokaždé, když projekt uložíš.',
    sk: 'Od dneška potom bude zase pol roka v bezpečí. Čas sa predĺži aj vždy, keď projekt uložíš.',
  },
  'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.INFO': {
    de: 'Wir heben „{project_name}“ bis {expiration_time} Uhr für dich auf.',
    cs: 'Projekt „{project_name}“ ti uchováme do {expiration_time}.',
    sk: 'Projekt „{project_name}“ ti uchováme do {expiration_time}.',
  },
  'CLOUD.DIALOG.EXTEND_EXPIRATION_DATE.TITLE': {
    de: 'Brauchst du mehr Zeit?',
    cs: 'Potřebuješ víc času?',
    sk: 'Potrebuješ viac času?',
  },
  'CLOUD.DIALOG.PROJECT_NOT_FOUND.INFO': {
    de: 'Vielleicht wurde es auf einem anderen Gerät gelöscht, seine Zeit war um, oder es gehört zu einem anderen Konto.',
    cs: 'Možná byl smazaný na jiném zařízení, vypršela mu doba uložení, nebo patří k jinému účtu.',
    sk: 'Možno bol zmazaný na inom zariadení, vypršal mu čas uloženia alebo patrí k inému účtu.',
  },
  'CLOUD.DIALOG.PROJECT_NOT_FOUND.TITLE': {
    de: 'Dieses Projekt ist nicht in deinem Konto',
    cs: 'Tenhle projekt není ve tvém účtu',
    sk: 'Tento projekt nie je v tvojom účte',
  },
  'CLOUD.DIALOG.SAVE.DELETED_ERROR.INFO': {
    de: 'Vielleicht gehört es zu einem anderen Konto, oder es wurde inzwischen gelöscht. Was du hier siehst, ist noch da. Wo möchtest du es speichern?',
    cs: 'Možná patří k jinému účtu, nebo byl mezitím smazaný. To, co vidíš tady, ale zůstalo. Kam ho chceš uložit?',
    sk: 'Možno patrí k inému účtu alebo bol medzitým zmazaný. To, čo vidíš tu, však zostalo. Kam ho chceš uložiť?',
  },
  'CLOUD.DIALOG.SAVE.DELETED_ERROR.TITLE': {
    de: 'Dieses Projekt ist nicht in deinem Konto',
    cs: 'Tenhle projekt není ve tvém účtu',
    sk: 'Tento projekt nie je v tvojom účte',
  },
  'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.INFO': {
    de: 'Seit du es geöffnet hast, wurde dieses Projekt auf einem anderen Gerät gespeichert. Behalte beide Fassungen, oder ersetze die andere durch deine.',
    cs: 'Od chvíle, kdy máš projekt otevřený, byl uložen i na jiném zařízení. Nech si obě verze, nebo tu druhou nahraď svojí.',
    sk: 'Odkedy máš projekt otvorený, bol uložený aj na inom zariadení. Nechaj si obe verzie alebo tú druhú nahraď svojou.',
  },
  'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.OVERRIDE': {
    de: 'Andere ersetzen',
    cs: 'Nahradit druhou',
    sk: 'Nahradiť druhú',
  },
  'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.SAVE_AS_NEW': {
    de: 'Beide behalten',
    cs: 'Nechat obě',
    sk: 'Nechať obe',
  },
  'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.TITLE': {
    de: 'Es gibt eine neuere Fassung',
    cs: 'Existuje novější verze',
    sk: 'Existuje novšia verzia',
  },
  'CLOUD.EXPIRES_AT': {
    de: 'bis {expiration_timestamp}',
    cs: 'do {expiration_timestamp}',
    sk: 'do {expiration_timestamp}',
  },
  'CLOUD.PHOTOS.NO_INTERNET': {
    de: 'Die Fotos aus der Cloud siehst du, sobald du wieder online bist.',
    cs: 'Fotky z cloudu uvidíš, až budeš zase online.',
    sk: 'Fotky z cloudu uvidíš, keď budeš zase online.',
  },
  'CLOUD.PHOTOS.SIGNED_OUT': {
    de: 'Melde dich an, um die Fotos aus der Cloud zu sehen.',
    cs: 'Přihlas se a uvidíš fotky z cloudu.',
    sk: 'Prihlás sa a uvidíš fotky z cloudu.',
  },
  'CLOUD.PROJECT_OVERVIEW.INFO.NO_INTERNET': {
    de: 'Deine Projekte in der Cloud siehst du, sobald du wieder online bist.',
    cs: 'Projekty v cloudu uvidíš, až budeš zase online.',
    sk: 'Projekty v cloude uvidíš, keď budeš zase online.',
  },
  'CLOUD.PROJECT_OVERVIEW.INFO.NO_PROJECTS': {
    de: 'Noch nichts in der Cloud. Was du dort speicherst, kannst du auf jedem Gerät weitergestalten.',
    cs: 'V cloudu zatím nic není. Co tam uložíš, můžeš dotvořit na kterémkoli zařízení.',
    sk: 'V cloude zatiaľ nič nie je. Čo tam uložíš, môžeš dotvoriť na ktoromkoľvek zariadení.',
  },
  'CLOUD.PROJECT_OVERVIEW.INFO.UNREACHABLE': {
    de: 'Wir erreichen deine Projekte in der Cloud gerade nicht. Sie sind dort sicher.',
    cs: 'K projektům v cloudu se teď nemůžeme dostat. Jsou tam v bezpečí.',
    sk: 'K projektom v cloude sa teraz nevieme dostať. Sú tam v bezpečí.',
  },
  'CLOUD.PROJECT_OVERVIEW.LOGIN.TEXT': {
    de: 'Melde dich an, um die Projekte in deinem Konto zu sehen.',
    cs: 'Přihlas se a uvidíš projekty ve svém účtu.',
    sk: 'Prihlás sa a uvidíš projekty vo svojom účte.',
  },
  'CLOUD.PROJECT_OVERVIEW.TITLE': { de: 'In der Cloud', cs: 'V cloudu', sk: 'V cloude' },
};
