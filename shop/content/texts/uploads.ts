import type { Texts } from './text.ts';

/** Photos on their way to the shop, on the screen and in the device's notifications. */
export const texts: Texts = {
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.CHANNEL': {
    de: 'In der Cloud speichern',
    cs: 'Ukládání do cloudu',
    sk: 'Ukladanie do cloudu',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_AUTHENTICATION_ERROR_BODY': {
    de: 'Tippe hier, dann geht es nach der Anmeldung weiter.',
    cs: 'Klepni sem a po přihlášení budeme pokračovat.',
    sk: 'Ťukni sem a po prihlásení budeme pokračovať.',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_AUTHENTICATION_ERROR_TITLE': {
    de: 'Melde dich bitte noch einmal an',
    cs: 'Přihlas se prosím znovu',
    sk: 'Prihlás sa, prosím, znova',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ERROR_BODY': {
    de: 'Auf deinem Gerät ist alles noch da. Tippe hier, um es noch einmal zu versuchen.',
    cs: 'V zařízení máš pořád všechno. Klepni sem a zkus to znovu.',
    sk: 'V zariadení máš stále všetko. Ťukni sem a skús to znova.',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ERROR_TITLE': {
    de: 'Dein Projekt ist noch nicht in der Cloud',
    cs: 'Projekt ještě není v cloudu',
    sk: 'Projekt ešte nie je v cloude',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_FINISHED_BODY': {
    de: 'Tippe hier, um weiterzugestalten.',
    cs: 'Klepni sem a pokračuj v tvoření.',
    sk: 'Ťukni sem a pokračuj v tvorení.',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_FINISHED_TITLE': {
    de: 'Deine Fotos sind in der Cloud',
    cs: 'Tvoje fotky jsou v cloudu',
    sk: 'Tvoje fotky sú v cloude',
  },
  'CLOUD.UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_IN_PROGRESS': {
    de: 'Wir bringen deine Fotos in die Cloud',
    cs: 'Nahráváme tvoje fotky do cloudu',
    sk: 'Nahrávame tvoje fotky do cloudu',
  },
  'SHOPPING_CART.CONFIRM.DESCRIPTION': {
    de: 'Das kann ein paar Minuten dauern. Lass Velmora so lange offen.',
    cs: 'Může to pár minut trvat. Nech Velmoru zatím otevřenou.',
    sk: 'Môže to pár minút trvať. Nechaj Velmoru zatiaľ otvorenú.',
  },
  'UPLOAD.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'UPLOAD.CONNECTION_ISSUE.DESCRIPTION': {
    de: 'Was schon oben ist, bleibt oben. Versuch es noch einmal, sobald deine Verbindung besser ist, dann geht es genau dort weiter.',
    cs: 'Co už je nahrané, zůstane nahrané. Až bude připojení lepší, zkus to znovu a budeme přesně odtud pokračovat.',
    sk: 'Čo už je nahrané, zostane nahrané. Keď bude pripojenie lepšie, skús to znova a budeme presne odtiaľ pokračovať.',
  },
  'UPLOAD.CONNECTION_ISSUE.TITLE': {
    de: 'Die Verbindung ist weg oder zu schwach',
    cs: 'Připojení vypadlo nebo je moc slabé',
    sk: 'Pripojenie vypadlo alebo je príliš slabé',
  },
  'UPLOAD.DIALOG.TITLE': {
    de: 'Deine Fotos sind unterwegs',
    cs: 'Tvoje fotky jsou na cestě',
    sk: 'Tvoje fotky sú na ceste',
  },
  'UPLOAD.FILE_NOT_FOUND.DESCRIPTION': {
    de: 'Ein Foto aus deinem Projekt liegt nicht mehr auf diesem Gerät. Füge es wieder hinzu oder nimm es aus dem Projekt, und versuch es dann noch einmal.',
    cs: 'Jedna fotka z projektu už v tomto zařízení není. Přidej ji zpátky, nebo ji z projektu odeber, a zkus to znovu.',
    sk: 'Jedna fotka z projektu už v tomto zariadení nie je. Pridaj ju späť alebo ju z projektu odober a skús to znova.',
  },
  'UPLOAD.FILE_NOT_FOUND.FILE_NAME': {
    de: 'Foto: {path}',
    cs: 'Fotka: {path}',
    sk: 'Fotka: {path}',
  },
  'UPLOAD.FILE_NOT_FOUND.IN_OTHER_ACCOUNT': {
    de: 'Ein Foto aus deinem Projekt ist weder auf diesem Gerät noch in deinem Konto. Melde dich mit dem Konto an, in dem es liegt, oder ersetze es, und versuch es dann noch einmal.',
    cs: 'Jedna fotka z projektu není v tomto zařízení ani ve tvém účtu. Přihlas se k účtu, ve kterém je, nebo ji nahraď, a zkus to znovu.',
    sk: 'Jedna fotka z projektu nie je v tomto zariadení ani v tvojom účte. Prihlás sa do účtu, v ktorom je, alebo ju nahraď a skús to znova.',
  },
  'UPLOAD.FILE_NOT_FOUND.ORIGINAL_PATH': {
    de: 'Es lag hier: {path}',
    cs: 'Byla tady: {path}',
    sk: 'Bola tu: {path}',
  },
  'UPLOAD.FILE_NOT_FOUND.PROJECT_PATH': {
    de: 'Im Projekt: {path}',
    cs: 'V projektu: {path}',
    sk: 'V projekte: {path}',
  },
  'UPLOAD.FILE_NOT_FOUND.TITLE': { de: 'Ein Foto fehlt', cs: 'Chybí fotka', sk: 'Chýba fotka' },
  'UPLOAD.GENERIC_ERROR.TITLE': {
    de: 'Das Hochladen hat nicht geklappt',
    cs: 'Nahrávání se nepovedlo',
    sk: 'Nahrávanie sa nepodarilo',
  },
  'UPLOAD.INVALID_PICTURE.ERROR.TEXT': {
    de: 'Eines deiner Fotos ist beschädigt, darum können wir es nicht drucken. Tausch es aus und versuch es noch einmal. Dein Projekt ist unverändert.',
    cs: 'Jedna z tvých fotek je poškozená, takže ji nemůžeme vytisknout. Vyměň ji a zkus to znovu. Projekt zůstal beze změny.',
    sk: 'Jedna z tvojich fotiek je poškodená, takže ju nemôžeme vytlačiť. Vymeň ju a skús to znova. Projekt zostal bezo zmeny.',
  },
  'UPLOAD.INVALID_SIZE.ERROR.CONFIRM': { de: 'Alles klar', cs: 'Rozumím', sk: 'Rozumiem' },
  'UPLOAD.INVALID_SIZE.ERROR.TEXT': {
    de: 'Eines deiner Fotos ist so groß, dass wir es nicht annehmen können. Tausch es aus und versuch es noch einmal. Dein Projekt ist unverändert.',
    cs: 'Jedna z tvých fotek je tak velká, že ji nemůžeme přijmout. Vyměň ji a zkus to znovu. Projekt zůstal beze změny.',
    sk: 'Jedna z tvojich fotiek je taká veľká, že ju nemôžeme prijať. Vymeň ju a skús to znova. Projekt zostal bezo zmeny.',
  },
  'UPLOAD.NO_DISK_SPACE.DESCRIPTION': {
    de: 'Zum Vorbereiten der Fotos fehlt auf deinem Gerät etwas Platz. Mach ein wenig frei und versuch es noch einmal.',
    cs: 'Na přípravu fotek chybí v zařízení trochu místa. Uvolni ho a zkus to znovu.',
    sk: 'Na prípravu fotiek chýba v zariadení trochu miesta. Uvoľni ho a skús to znova.',
  },
  'UPLOAD.NO_DISK_SPACE.TITLE': {
    de: 'Dein Gerät ist voll',
    cs: 'Zařízení je plné',
    sk: 'Zariadenie je plné',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.CHANNEL': {
    de: 'Bestellungen',
    cs: 'Objednávky',
    sk: 'Objednávky',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.IOS.UPLOAD_PAUSED.BODY': {
    de: 'Tippe hier, damit es weitergeht.',
    cs: 'Klepni sem, ať můžeme pokračovat.',
    sk: 'Ťukni sem, aby sme mohli pokračovať.',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.IOS.UPLOAD_PAUSED.TITLE': {
    de: 'Das Hochladen macht Pause',
    cs: 'Nahrávání má pauzu',
    sk: 'Nahrávanie má pauzu',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ATTENTION_BODY': {
    de: 'Tippe hier, um zu sehen, was los ist.',
    cs: 'Klepni sem a podívej se, co se děje.',
    sk: 'Ťukni sem a pozri sa, čo sa deje.',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ATTENTION_TITLE': {
    de: 'Wir brauchen dich kurz',
    cs: 'Na chvilku tě potřebujeme',
    sk: 'Na chvíľu ťa potrebujeme',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ERROR_BODY': {
    de: 'Tippe hier, um es noch einmal zu versuchen.',
    cs: 'Klepni sem a zkus to znovu.',
    sk: 'Ťukni sem a skús to znova.',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_ERROR_TITLE': {
    de: 'Deine Fotos sind noch nicht alle da',
    cs: 'Ještě nedorazily všechny fotky',
    sk: 'Ešte nedorazili všetky fotky',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_FINISHED_BODY': {
    de: 'Tippe hier, um zu bestellen.',
    cs: 'Klepni sem a můžeš objednat.',
    sk: 'Ťukni sem a môžeš objednať.',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_FINISHED_TITLE': {
    de: 'Deine Fotos sind da',
    cs: 'Fotky dorazily',
    sk: 'Fotky dorazili',
  },
  'UPLOAD_PROGRESS.NOTIFICATION.UPLOAD_IN_PROGRESS': {
    de: 'Wir laden deine Fotos hoch',
    cs: 'Nahráváme tvoje fotky',
    sk: 'Nahrávame tvoje fotky',
  },
  'UPLOAD_PROGRESS.PROCESSING_STATUS': {
    de: 'Vorbereitet: {cur_image} von {nof_images}',
    cs: 'Připraveno: {cur_image} z {nof_images}',
    sk: 'Pripravené: {cur_image} z {nof_images}',
  },
  'UPLOAD_PROGRESS.STATUS': {
    de: 'Hochgeladen: {cur_image} von {nof_images}',
    cs: 'Nahráno: {cur_image} z {nof_images}',
    sk: 'Nahrané: {cur_image} z {nof_images}',
  },
};
