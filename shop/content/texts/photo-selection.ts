import type { Texts } from './text.ts';

export const texts: Texts = {
  'DESIGN.COVER.TITLE.OTHER_COVER_SELECTION': {
    de: 'Anderes Foto auswählen',
    cs: 'Vybrat jinou fotku',
    sk: 'Vybrať inú fotku',
  },
  'GALLERY.ADD_FOLDER': { de: 'Ordner auswählen', cs: 'Vybrat složku', sk: 'Vybrať priečinok' },
  'GALLERY.EMPTY.DESCRIPTION': {
    de: 'Such dir aus, welche Fotos du verwenden möchtest.',
    cs: 'Vyber si, které fotky chceš použít.',
    sk: 'Vyber si, ktoré fotky chceš použiť.',
  },
  'GALLERY.EMPTY.DESCRIPTION_DROP': {
    de: 'Zieh Fotos oder ganze Ordner einfach in dieses Fenster, oder such sie auf deinem Computer aus.',
    cs: 'Přetáhni fotky nebo celé složky do tohoto okna, nebo je vyber v počítači.',
    sk: 'Pretiahni fotky alebo celé priečinky do tohto okna, alebo ich vyber v počítači.',
  },
  'GALLERY.EMPTY.TITLE': {
    de: 'Hier sind noch keine Fotos',
    cs: 'Zatím tu nejsou žádné fotky',
    sk: 'Zatiaľ tu nie sú žiadne fotky',
  },
  'GALLERY.PERMISSION.MISSING.DESCRIPTION': {
    de: 'Damit du Fotos auswählen kannst, muss Velmora sie sehen dürfen. Das erlaubst du in den Einstellungen.',
    cs: 'Abychom ti mohli fotky ukázat, musí je Velmora vidět. Povolíš to v nastavení.',
    sk: 'Aby sme ti mohli fotky ukázať, musí ich Velmora vidieť. Povolíš to v nastaveniach.',
  },
  'GALLERY.PERMISSION.MISSING.OPENSETTINGS': {
    de: 'Einstellungen öffnen',
    cs: 'Otevřít nastavení',
    sk: 'Otvoriť nastavenia',
  },
  'GALLERY.PERMISSION.MISSING.TITLE': {
    de: 'Velmora sieht deine Fotos nicht',
    cs: 'Velmora nevidí tvoje fotky',
    sk: 'Velmora nevidí tvoje fotky',
  },
  'GALLERY.PERMISSION.TOO_FEW_IMAGES.CANCEL': {
    de: 'Das passt so',
    cs: 'Nechat to tak',
    sk: 'Nechať to tak',
  },
  'GALLERY.PERMISSION.TOO_FEW_IMAGES.DESCRIPTION': {
    de: 'Vielleicht hast du nur einzelne Fotos freigegeben. In den Einstellungen kannst du Velmora alle zeigen.',
    cs: 'Možná máš povolené jen některé fotky. V nastavení můžeš Velmoře ukázat všechny.',
    sk: 'Možno máš povolené len niektoré fotky. V nastaveniach môžeš Velmore ukázať všetky.',
  },
  'GALLERY.PERMISSION.TOO_FEW_IMAGES.OPENSETTINGS': {
    de: 'Einstellungen öffnen',
    cs: 'Otevřít nastavení',
    sk: 'Otvoriť nastavenia',
  },
  'GALLERY.PERMISSION.TOO_FEW_IMAGES.TITLE': {
    de: 'Sind das alle Fotos?',
    cs: 'Jsou to všechny fotky?',
    sk: 'Sú to všetky fotky?',
  },
  'IMAGE.ADD.FOLDERS': { de: 'Alben', cs: 'Alba', sk: 'Albumy' },
  'IMAGE.ADD.SELECTION': {
    de: 'Aus diesem Projekt',
    cs: 'Z tohoto projektu',
    sk: 'Z tohto projektu',
  },
  'IMAGE.ADD.SELECT_ALL': { de: 'Alle auswählen', cs: 'Vybrat všechny', sk: 'Vybrať všetky' },
  'IMAGE.ADD.TITLE': { de: 'Fotos hinzufügen', cs: 'Přidat fotky', sk: 'Pridať fotky' },
  'IMAGE_SELECTOR.TOAST.SKIPPED_FILES': {
    de: '{skipped_files, plural, one {Eine Datei konnten} other {# Dateien konnten}} wir nicht als Foto lesen.',
    cs: '{skipped_files, plural, one {# soubor} few {# soubory} other {# souborů}} se nám nepodařilo načíst jako fotku.',
    sk: '{skipped_files, plural, one {# súbor} few {# súbory} other {# súborov}} sa nám nepodarilo načítať ako fotku.',
  },
  'IMAGE_UPLOAD.LIMIT_DIALOG.DOWNLOAD_APP': {
    de: 'Velmora als App holen',
    cs: 'Stáhnout Velmoru jako aplikaci',
    sk: 'Stiahnuť Velmoru ako aplikáciu',
  },
  'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.CONFIRM': {
    de: 'Hier weitermachen',
    cs: 'Pokračovat tady',
    sk: 'Pokračovať tu',
  },
  'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.DESCRIPTION': {
    de: 'Im Browser deines iPhones oder iPads können wir höchstens 800 MB an Fotos hochladen. In der App gibt es diese Grenze nicht.',
    cs: 'V prohlížeči iPhonu nebo iPadu můžeme nahrát nejvýš 800 MB fotek. V aplikaci tohle omezení není.',
    sk: 'V prehliadači iPhonu alebo iPadu môžeme nahrať najviac 800 MB fotiek. V aplikácii toto obmedzenie nie je.',
  },
  'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.TITLE': {
    de: 'Du hast viele Fotos?',
    cs: 'Máš hodně fotek?',
    sk: 'Máš veľa fotiek?',
  },
  'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CANCEL': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CONFIRM_DOWNLOAD_APP': {
    de: 'App holen',
    cs: 'Stáhnout aplikaci',
    sk: 'Stiahnuť aplikáciu',
  },
  'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CONFIRM_SAVE_PROJECT': {
    de: 'Projekt speichern',
    cs: 'Uložit projekt',
    sk: 'Uložiť projekt',
  },
  'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.DESCRIPTION': {
    de: 'Zusammen haben diese Fotos mehr als 800 MB. So viel können wir im Browser deines Geräts nicht hochladen. In der App geht es.',
    cs: 'Tyto fotky mají dohromady víc než 800 MB. Tolik v prohlížeči tvého zařízení nahrát nejde. V aplikaci ano.',
    sk: 'Tieto fotky majú spolu viac ako 800 MB. Toľko sa v prehliadači tvojho zariadenia nahrať nedá. V aplikácii áno.',
  },
  'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.TITLE': {
    de: 'Das sind zu viele Fotos auf einmal',
    cs: 'To je moc fotek najednou',
    sk: 'To je priveľa fotiek naraz',
  },
  'MANUAL_IMAGE_SELECTION_USER_SUPPORT.CHOOSE_ALBUM': {
    de: 'Hol dir ganze Alben oder einzelne Fotos daraus.',
    cs: 'Vezmi celá alba, nebo jen některé fotky z nich.',
    sk: 'Vezmi celé albumy, alebo len niektoré fotky z nich.',
  },
  'MANUAL_IMAGE_SELECTION_USER_SUPPORT.REFINE_SELECTION': {
    de: 'Nur ein paar Tage davon? Grenz den Zeitraum ein.',
    cs: 'Chceš jen pár dní? Omez období.',
    sk: 'Chceš len pár dní? Obmedz obdobie.',
  },
  'MANUAL_IMAGE_SELECTION_USER_SUPPORT.SORT_OUT': {
    de: 'Verwende alle Fotos, oder lass uns die schönsten aussuchen.',
    cs: 'Použij všechny fotky, nebo nech výběr nejhezčích na nás.',
    sk: 'Použi všetky fotky, alebo nechaj výber najkrajších na nás.',
  },
  'MANUAL_IMAGE_SELECTION_USER_SUPPORT.TITLE_1': {
    de: 'Deine Fotos,',
    cs: 'Tvoje fotky,',
    sk: 'Tvoje fotky,',
  },
  'MANUAL_IMAGE_SELECTION_USER_SUPPORT.TITLE_2': {
    de: 'deine Auswahl',
    cs: 'tvůj výběr',
    sk: 'tvoj výber',
  },
  'PRE_SELECTION.AUTO.HINT_SHORT': {
    de: 'Das haben wir in deinen Fotos gefunden. Tippe auf das, was du verwenden möchtest.',
    cs: 'Tohle jsme našli mezi tvými fotkami. Klepni na to, co chceš použít.',
    sk: 'Toto sme našli medzi tvojimi fotkami. Ťukni na to, čo chceš použiť.',
  },
  'PRE_SELECTION.AUTO.NAME': { de: 'Vorschläge', cs: 'Návrhy', sk: 'Návrhy' },
  'PRE_SELECTION.MANUAL.ACTION': {
    de: 'Aus Alben auswählen',
    cs: 'Vybrat z alb',
    sk: 'Vybrať z albumov',
  },
  'PRE_SELECTION.MANUAL.ADDED_IMAGES': {
    de: '{nof_images, plural, one {# Foto} other {# Fotos}} geladen',
    cs: '{nof_images, plural, one {Načtena # fotka} few {Načteny # fotky} other {Načteno # fotek}}',
    sk: '{nof_images, plural, one {Načítaná # fotka} few {Načítané # fotky} other {Načítaných # fotiek}}',
  },
  'PRE_SELECTION.MANUAL.ADD_IMGS': {
    de: 'Fotos hinzufügen',
    cs: 'Přidat fotky',
    sk: 'Pridať fotky',
  },
  'PRE_SELECTION.MANUAL.ADD_MORE_IMGS': {
    de: 'Weitere Fotos hinzufügen',
    cs: 'Přidat další fotky',
    sk: 'Pridať ďalšie fotky',
  },
  'PRE_SELECTION.MANUAL.DND': {
    de: 'Zieh deine Fotos hierher',
    cs: 'Přetáhni sem své fotky',
    sk: 'Pretiahni sem svoje fotky',
  },
  'PRE_SELECTION.MANUAL.FIRST_DAY': { de: 'Erster Tag', cs: 'První den', sk: 'Prvý deň' },
  'PRE_SELECTION.MANUAL.HINT_DESCRIPTION': {
    de: 'In deinen Alben findest du jedes einzelne Foto. Neue holst du von deinem Gerät dazu.',
    cs: 'Ve svých albech najdeš každou jednotlivou fotku. Nové přidáš ze svého zařízení.',
    sk: 'Vo svojich albumoch nájdeš každú jednu fotku. Nové pridáš zo svojho zariadenia.',
  },
  'PRE_SELECTION.MANUAL.HINT_TITLE': {
    de: 'Fotos aus deinen Alben',
    cs: 'Fotky z tvých alb',
    sk: 'Fotky z tvojich albumov',
  },
  'PRE_SELECTION.MANUAL.LAST_DAY': { de: 'Letzter Tag', cs: 'Poslední den', sk: 'Posledný deň' },
  'PRE_SELECTION.MANUAL.NAME': { de: 'Alben', cs: 'Alba', sk: 'Albumy' },
  'PRE_SELECTION.MANUAL.NOF_ALBUMS': {
    de: '{nof_albums, select, 1 {1 Album} other {{nof_albums} Alben}}',
    cs: '{nof_albums, select, 0 {0 alb} 1 {1 album} 2 {2 alba} 3 {3 alba} 4 {4 alba} other {{nof_albums} alb}}',
    sk: '{nof_albums, select, 0 {0 albumov} 1 {1 album} 2 {2 albumy} 3 {3 albumy} 4 {4 albumy} other {{nof_albums} albumov}}',
  },
  'PRE_SELECTION.MANUAL.NOF_FILTERED_IMGS': {
    de: '{nof_images, select, 1 {1 Foto} other {{nof_images} Fotos}}',
    cs: '{nof_images, select, 1 {1 fotka} 2 {2 fotky} 3 {3 fotky} 4 {4 fotky} other {{nof_images} fotek}}',
    sk: '{nof_images, select, 1 {1 fotka} 2 {2 fotky} 3 {3 fotky} 4 {4 fotky} other {{nof_images} fotiek}}',
  },
  'PRE_SELECTION.MANUAL.NOF_IMGS': {
    de: '{nof_images, select, 1 {1 Foto} other {{nof_images} Fotos}} ausgewählt',
    cs: 'vybrané fotky: {nof_images}',
    sk: 'vybrané fotky: {nof_images}',
  },
  'PRE_SELECTION.MANUAL.NOF_IMGS_WITH_LIMIT': {
    de: '{nof_images_selected} von {nof_images_possible, select, 1 {1 Foto} other {{nof_images_possible} Fotos}} ausgewählt',
    cs: 'Vybrané fotky: {nof_images_selected} z {nof_images_possible}',
    sk: 'Vybrané fotky: {nof_images_selected} z {nof_images_possible}',
  },
  'PRE_SELECTION.MANUAL.NO_MORE_SPACE_IN_PRODUCT': {
    de: 'Mehr Fotos passen hier nicht hinein. Nimm zuerst eines heraus.',
    cs: 'Víc fotek se sem nevejde. Nejdřív nějakou odeber.',
    sk: 'Viac fotiek sa sem nezmestí. Najprv nejakú odober.',
  },
  'PRE_SELECTION.MANUAL.NEW_PHOTOS': { de: 'Neue Fotos', cs: 'Nové fotky', sk: 'Nové fotky' },
  'PRE_SELECTION.MANUAL.OR': { de: 'oder', cs: 'nebo', sk: 'alebo' },
  'PRE_SELECTION.MANUAL.SELECT_TIME_FRAME': { de: 'Zeitraum', cs: 'Období', sk: 'Obdobie' },
  'PRE_SELECTION.MANUAL.YOUR_PHOTO_SELECTION': {
    de: 'Deine Fotoauswahl',
    cs: 'Tvůj výběr fotek',
    sk: 'Tvoj výber fotiek',
  },
  'PRE_SELECTION.TITLE': { de: 'Fotos auswählen', cs: 'Vybrat fotky', sk: 'Vybrať fotky' },
  'SINGLE_PHOTOS_OVERVIEW.TOP_BAR.ADD_PHOTOS': {
    de: 'Fotos hinzufügen',
    cs: 'Přidat fotky',
    sk: 'Pridať fotky',
  },
};
