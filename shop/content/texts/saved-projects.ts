import type { Texts } from './text.ts';

export const texts: Texts = {
  'DASHBOARD.CLOUD_PROJECTS': { de: 'In der Cloud', cs: 'V cloudu', sk: 'V cloude' },
  'DASHBOARD.LOCAL_PROJECTS': {
    de: 'Auf diesem Gerät',
    cs: 'V tomto zařízení',
    sk: 'V tomto zariadení',
  },
  'LOCAL.LOCAL': { de: 'Dieses Gerät', cs: 'Toto zařízení', sk: 'Toto zariadenie' },
  'LOCAL.PROJECT_OVERVIEW.TITLE': {
    de: 'Auf diesem Gerät',
    cs: 'V tomto zařízení',
    sk: 'V tomto zariadení',
  },
  'PROJECTS.DELETE.DESCRIPTION': {
    de: 'Das lässt sich nicht rückgängig machen. Deine Fotos behältst du.',
    cs: 'Už to nepůjde vrátit. Tvoje fotky ti zůstanou.',
    sk: 'Už sa to nebude dať vrátiť. Tvoje fotky ti zostanú.',
  },
  'PROJECTS.DELETE.DESCRIPTION_CLOUD': {
    de: 'Das lässt sich nicht rückgängig machen. Fotos, die du sonst nirgends mehr hast, sind dann auch weg.',
    cs: 'Už to nepůjde vrátit. Fotky, které už jinde nemáš, zmizí spolu s projektem.',
    sk: 'Už sa to nebude dať vrátiť. Fotky, ktoré už inde nemáš, zmiznú spolu s projektom.',
  },
  'PROJECTS.DELETE.TITLE': {
    de: 'Projekt löschen?',
    cs: 'Smazat projekt?',
    sk: 'Zmazať projekt?',
  },
  'PROJECTS.PREVIEW.DAMAGED': {
    de: 'Beschädigtes Projekt',
    cs: 'Poškozený projekt',
    sk: 'Poškodený projekt',
  },
  'PROJECTS.PREVIEW.MULTIPLE_FORMATES': {
    de: 'mehrere Formate',
    cs: 'více formátů',
    sk: 'viac formátov',
  },
  'PROJECTS.PREVIEW.PRODUCT_NOT_AVAILABLE': {
    de: 'Produkt nicht mehr im Sortiment',
    cs: 'Produkt už není v nabídce',
    sk: 'Produkt už nie je v ponuke',
  },
  'PROJECTS.PREVIEW.PRODUCT_PERMANENTLY_NOT_AVAILABLE': {
    de: 'Nicht mehr im Sortiment',
    cs: 'Už není v nabídce',
    sk: 'Už nie je v ponuke',
  },
  'PROJECTS.RENAME.LABEL': { de: 'Projektname', cs: 'Název projektu', sk: 'Názov projektu' },
  'PROJECTS.RENAME.TITLE': {
    de: 'Projekt umbenennen',
    cs: 'Přejmenovat projekt',
    sk: 'Premenovať projekt',
  },
  'PROJECTS.SCREEN_TOO_SMALL_DIALOG.CONFIRM': {
    de: 'Alles klar',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'PROJECTS.SCREEN_TOO_SMALL_DIALOG.DETAILS': {
    de: 'Läuft die Zeit deines Projekts in der Cloud bald ab?',
    cs: 'Blíží se den, kdy projekt z cloudu smažeme?',
    sk: 'Blíži sa deň, keď projekt z cloudu zmažeme?',
  },
  'PROJECTS.SCREEN_TOO_SMALL_DIALOG.INFO': {
    de: 'Frei gestaltete Projekte brauchen einen größeren Bildschirm. Öffne dieses auf einem Computer oder in einem breiteren Fenster.',
    cs: 'Projekty tvořené po svém potřebují větší obrazovku. Otevři tenhle na počítači nebo v širším okně.',
    sk: 'Projekty tvorené po svojom potrebujú väčšiu obrazovku. Otvor tento na počítači alebo v širšom okne.',
  },
  'PROJECTS.SCREEN_TOO_SMALL_DIALOG.PROLONG_DELETION_DEADLINE': {
    de: 'Länger aufheben',
    cs: 'Uchovat déle',
    sk: 'Uchovať dlhšie',
  },
  'PROJECTS.SCREEN_TOO_SMALL_DIALOG.TITLE': {
    de: 'Hier ist es dafür zu eng',
    cs: 'Tady je na to málo místa',
    sk: 'Tu je na to málo miesta',
  },
};
