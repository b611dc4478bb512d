import type { Texts } from './text.ts';

const category = { de: 'Kategorie', cs: 'Kategorie', sk: 'Kategória' };

export const texts: Texts = {
  'IMAGE.ADD_SELECTED': { de: 'Auswahl einfügen', cs: 'Vložit vybrané', sk: 'Vložiť vybrané' },
  'MANUAL_MODE.BACKGROUND.APPLY': {
    de: 'Als Hintergrund verwenden',
    cs: 'Použít jako pozadí',
    sk: 'Použiť ako pozadie',
  },
  'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL': {
    de: 'Hintergrund für alle Innenseiten',
    cs: 'Pozadí na všechny vnitřní stránky',
    sk: 'Pozadie na všetky vnútorné strany',
  },
  'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL_NON_BOOK': {
    de: 'Hintergrund für alle Seiten',
    cs: 'Pozadí na všechny stránky',
    sk: 'Pozadie na všetky strany',
  },
  'MANUAL_MODE.NEW_BACKGROUND.DESCRIPTION': {
    de: 'Gib den Code deiner Farbe ein. Sie steht dann bei den Hintergründen.',
    cs: 'Zadej kód své barvy. Pak ji najdeš mezi pozadími.',
    sk: 'Zadaj kód svojej farby. Potom ju nájdeš medzi pozadiami.',
  },
  'MANUAL_MODE.NEW_BACKGROUND.TITLE': {
    de: 'Eigene Farbe',
    cs: 'Vlastní barva',
    sk: 'Vlastná farba',
  },
  'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_FULL': {
    de: 'Hintergrund ganz',
    cs: 'Pozadí přes celou plochu',
    sk: 'Pozadie cez celú plochu',
  },
  'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_LEFT': {
    de: 'Hintergrund links',
    cs: 'Pozadí vlevo',
    sk: 'Pozadie vľavo',
  },
  'MANUAL_MODE.PHOTO.APPLY_AS_BACKGROUND_RIGHT': {
    de: 'Hintergrund rechts',
    cs: 'Pozadí vpravo',
    sk: 'Pozadie vpravo',
  },
  'MANUAL_MODE.PHOTO.REMOVE_PHOTO': {
    de: 'Foto aus dem Projekt nehmen',
    cs: 'Odebrat fotku z projektu',
    sk: 'Odobrať fotku z projektu',
  },
  'MANUAL_MODE.PHOTO.REMOVE_PHOTOS': {
    de: 'Fotos aus dem Projekt nehmen',
    cs: 'Odebrat fotky z projektu',
    sk: 'Odobrať fotky z projektu',
  },
  'MANUAL_MODE.PHOTO.SHOW_PREVIEW': {
    de: 'Groß ansehen',
    cs: 'Zobrazit ve velkém',
    sk: 'Zobraziť vo veľkom',
  },
  'MANUAL_MODE.SIDEBAR.BACKGROUND': { de: 'Hintergrund', cs: 'Pozadí', sk: 'Pozadie' },
  'MANUAL_MODE.SIDEBAR.BACKGROUNDS.ADD_BACKGROUND_COLOR': {
    de: 'Eigene Farbe hinzufügen',
    cs: 'Přidat vlastní barvu',
    sk: 'Pridať vlastnú farbu',
  },
  'MANUAL_MODE.SIDEBAR.BACKGROUNDS.EMPTY': {
    de: 'Hier ist noch nichts. Wähle einen Hintergrund aus einer anderen Kategorie.',
    cs: 'Tady zatím nic není. Vyber si pozadí z jiné kategorie.',
    sk: 'Tu zatiaľ nič nie je. Vyber si pozadie z inej kategórie.',
  },
  'MANUAL_MODE.SIDEBAR.PHOTOS.EMPTY': {
    de: 'Füge Fotos hinzu, dann kannst du sie auf deine Seiten legen.',
    cs: 'Přidej fotky a pak je můžeš dát na stránky.',
    sk: 'Pridaj fotky a potom ich môžeš dať na strany.',
  },
  'MANUAL_MODE.SIDEBAR.PHOTOS.NOTHING_FOUND': {
    de: 'Kein Foto passt zu deinem Filter. Ändere ihn, um mehr zu sehen.',
    cs: 'Tvému filtru neodpovídá žádná fotka. Změň ho a uvidíš jich víc.',
    sk: 'Tvojmu filtru nezodpovedá žiadna fotka. Zmeň ho a uvidíš ich viac.',
  },
  'MANUAL_MODE.SIDEBAR.PHOTOS.SHOW_ALL': {
    de: 'Alle Fotos zeigen',
    cs: 'Zobrazit všechny fotky',
    sk: 'Zobraziť všetky fotky',
  },
  'MANUAL_MODE.SIDEBAR.BACKGROUNDS.CATEGORIES': category,
  'MANUAL_MODE.SIDEBAR.BORDERS.CATEGORIES': category,
  'MANUAL_MODE.SIDEBAR.CLIPARTS.CATEGORIES': category,
  'MANUAL_MODE.SIDEBAR.PHOTOS.TITLE': { de: 'Fotos', cs: 'Fotky', sk: 'Fotky' },
  'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.BACKGROUND': {
    de: 'Mehr Hintergründe holen',
    cs: 'Stáhnout další pozadí',
    sk: 'Stiahnuť ďalšie pozadia',
  },
  'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.BORDERS': {
    de: 'Mehr Rahmen holen',
    cs: 'Stáhnout další rámečky',
    sk: 'Stiahnuť ďalšie rámčeky',
  },
  'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.CLIPARTS': {
    de: 'Mehr Sticker holen',
    cs: 'Stáhnout další samolepky',
    sk: 'Stiahnuť ďalšie nálepky',
  },
};
