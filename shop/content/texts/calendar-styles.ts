import type { Texts } from './text.ts';

const font = { de: 'Schrift', cs: 'Písmo', sk: 'Písmo' };
const background = { de: 'Hintergrund', cs: 'Pozadí', sk: 'Pozadie' };

/** The look of a calendar: its title, style and colours. */
export const texts: Texts = {
  'CALENDAR.DESIGN.COLORS.MY_COLORS.DESCRIPTION': {
    de: 'Such dir für die Blätter und das Kalendarium aus, was zu deinen Fotos passt.',
    cs: 'Vyber pro listy a kalendárium barvy, které se hodí k tvým fotkám.',
    sk: 'Vyber pre listy a kalendárium farby, ktoré sa hodia k tvojim fotkám.',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.BACKGROUND': background,
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.FONT': font,
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.FRAME': { de: 'Rahmen', cs: 'Rámeček', sk: 'Rámček' },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.HOLIDAY': {
    de: 'Feiertage',
    cs: 'Svátky',
    sk: 'Sviatky',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.PERSONAL': {
    de: 'Eigene Tage',
    cs: 'Tvoje dny',
    sk: 'Tvoje dni',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.WEEKEND': {
    de: 'Sonntage',
    cs: 'Neděle',
    sk: 'Nedele',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENTS': {
    de: 'Blätter und Kalendarium',
    cs: 'Listy a kalendárium',
    sk: 'Listy a kalendárium',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.NAME': {
    de: 'Eigene Farben mischen',
    cs: 'Namíchat vlastní barvy',
    sk: 'Namiešať vlastné farby',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.SECTION.CALENDAR': {
    de: 'Kalenderblatt',
    cs: 'List kalendáře',
    sk: 'List kalendára',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.SECTION.CALENDARIUM': {
    de: 'Kalendarium',
    cs: 'Kalendárium',
    sk: 'Kalendárium',
  },
  'CALENDAR.DESIGN.COLORS.MY_COLORS.TITLE': {
    de: 'Meine Farben',
    cs: 'Moje barvy',
    sk: 'Moje farby',
  },
  'CALENDAR.DESIGN.COLORS.PREVIEW_INFO': {
    de: 'Die Bilder zeigen dir, wie ein Monat in diesen Farben aussieht. Die Fotos darauf sind nur Beispiele.',
    cs: 'Obrázky ti ukážou, jak měsíc v těchto barvách vypadá. Fotky na nich jsou jen na ukázku.',
    sk: 'Obrázky ti ukážu, ako mesiac v týchto farbách vyzerá. Fotky na nich sú len na ukážku.',
  },
  'CALENDAR.DESIGN.STYLES.MY_STYLE.DESCRIPTION': {
    de: 'Entscheide selbst, welche Schrift dein Kalender bekommt und wie die Fotos auf den Blättern liegen.',
    cs: 'Urči si, jaké písmo tvůj kalendář dostane a jak budou fotky na listech ležet.',
    sk: 'Urč si, aké písmo tvoj kalendár dostane a ako budú fotky na listoch ležať.',
  },
  'CALENDAR.DESIGN.STYLES.MY_STYLE.NAME': {
    de: 'Eigenen Stil gestalten',
    cs: 'Vytvořit vlastní styl',
    sk: 'Vytvoriť vlastný štýl',
  },
  'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.FONT': font,
  'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.FRAME': {
    de: 'Rahmen der Fotos',
    cs: 'Rámeček fotek',
    sk: 'Rámček fotiek',
  },
  'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.SPACE_BETW_IMGS': {
    de: 'Abstand zwischen den Fotos',
    cs: 'Mezera mezi fotkami',
    sk: 'Medzera medzi fotkami',
  },
  'CALENDAR.DESIGN.STYLES.MY_STYLE.TITLE': { de: 'Mein Stil', cs: 'Můj styl', sk: 'Môj štýl' },
  'CALENDAR.DESIGN.STYLES.TITLE': { de: 'Stile', cs: 'Styly', sk: 'Štýly' },
  'CALENDAR.DESIGN.TITLE.DESCRIPTION': {
    de: 'Der Titel steht auf dem Deckblatt deines Kalenders.',
    cs: 'Název bude na titulním listu kalendáře.',
    sk: 'Názov bude na titulnom liste kalendára.',
  },
  'CALENDAR.DESIGN.TITLE.LABEL': {
    de: 'Wie soll dein Kalender heißen?',
    cs: 'Jak se má tvůj kalendář jmenovat?',
    sk: 'Ako sa má tvoj kalendár volať?',
  },
};
