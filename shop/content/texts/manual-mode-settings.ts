import type { Text, Texts } from './text.ts';

const calendarium: Text = { de: 'Kalendarium', cs: 'Kalendárium', sk: 'Kalendárium' };
const product: Text = { de: 'Produkt', cs: 'Produkt', sk: 'Produkt' };

/** The settings of calendars and products that are designed by hand. */
export const texts: Texts = {
  'MANUAL_MODE.BOTTOM_BAR.CALENDARIUM': calendarium,
  'MANUAL_MODE.BOTTOM_BAR.OPTIONS': product,
  'MANUAL_MODE.CALENDAR.APPLY': {
    de: 'Für diesen Monat übernehmen',
    cs: 'Použít pro tento měsíc',
    sk: 'Použiť pre tento mesiac',
  },
  'MANUAL_MODE.CALENDAR.APPLY_DIALOG.APPLY': { de: 'Übernehmen', cs: 'Použít', sk: 'Použiť' },
  'MANUAL_MODE.CALENDAR.APPLY_DIALOG.TEXT': {
    de: 'Alle Monate bekommen dieses Kalendarium. Es kann anderswo auf der Seite stehen, sieh dir deine Fotos und Texte danach noch einmal an.',
    cs: 'Všechny měsíce dostanou toto kalendárium. Může být na stránce jinde, proto si pak fotky a texty ještě jednou prohlédni.',
    sk: 'Všetky mesiace dostanú toto kalendárium. Môže byť na strane inde, preto si potom fotky a texty ešte raz pozri.',
  },
  'MANUAL_MODE.CALENDAR.APPLY_TO_ALL': {
    de: 'Für alle Monate übernehmen',
    cs: 'Použít pro všechny měsíce',
    sk: 'Použiť pre všetky mesiace',
  },
  'MANUAL_MODE.CALENDAR.SELECT_PAGE_TO_EDIT': {
    de: 'Geh zu einem Monat, um sein Kalendarium zu ändern.',
    cs: 'Přejdi na některý měsíc a uprav jeho kalendárium.',
    sk: 'Prejdi na niektorý mesiac a uprav jeho kalendárium.',
  },
  'MANUAL_MODE.CALENDAR.TABS.CALENDARIUMS': { de: 'Aussehen', cs: 'Vzhled', sk: 'Vzhľad' },
  'MANUAL_MODE.CONTEXT_MENU.CALENDARIUM': {
    de: 'Kalendarium für alle Monate',
    cs: 'Kalendárium pro všechny měsíce',
    sk: 'Kalendárium pre všetky mesiace',
  },
  'MANUAL_MODE.MOBILE_CHANGE_PRODUCT.HEADER': product,
  'MANUAL_MODE.SIDEBAR.CALENDAR': calendarium,
  'MANUAL_MODE.SIDEBAR.HOLIDAYS': {
    de: 'Besondere Tage',
    cs: 'Významné dny',
    sk: 'Významné dni',
  },
  'MANUAL_MODE.SIDEBAR.PRODUCT': product,
  'MANUAL_MODE.TOAST.APPLY_CALENDARIUM_TO_ALL_PAGES': {
    de: 'Alle Monate haben jetzt dieses Kalendarium.',
    cs: 'Všechny měsíce teď mají toto kalendárium.',
    sk: 'Všetky mesiace teraz majú toto kalendárium.',
  },
};
