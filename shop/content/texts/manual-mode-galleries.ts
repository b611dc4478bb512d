import type { Texts } from './text.ts';

const category = { de: 'Kategorie', cs: 'Kategorie', sk: 'Kategória' };

export const texts: Texts = {
  'MANUAL_MODE.SIDEBAR.BACKGROUNDS.CATEGORIES': category,
  'MANUAL_MODE.SIDEBAR.BORDERS.CATEGORIES': category,
  'MANUAL_MODE.SIDEBAR.CLIPARTS.CATEGORIES': category,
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
