/** The keys are the texts under which the choices are shown. */
const pictures = {
  one: 'LAYOUT.NOF_IMGS_PER_PAGE.1',
  few: 'LAYOUT.NOF_IMGS_PER_PAGE.2',
  more: 'LAYOUT.NOF_IMGS_PER_PAGE.3',
  most: 'LAYOUT.NOF_IMGS_PER_PAGE.4',
} as const;
const space = {
  small: 'LAYOUT.SPACE_BETW_IMGS.1',
  medium: 'LAYOUT.SPACE_BETW_IMGS.2',
  large: 'LAYOUT.SPACE_BETW_IMGS.3',
} as const;
const frame = {
  none: 'IMAGE_DESIGN.FRAME.THICKNESS.1',
  fine: 'IMAGE_DESIGN.FRAME.THICKNESS.FINE',
  thin: 'IMAGE_DESIGN.FRAME.THICKNESS.2',
  medium: 'IMAGE_DESIGN.FRAME.THICKNESS.3',
  thick: 'IMAGE_DESIGN.FRAME.THICKNESS.4',
} as const;
const font = {
  classical: 'FONTS.TYPE.1',
  minimalistic: 'FONTS.TYPE.2',
  dominant: 'FONTS.TYPE.3',
  classicalSerif: 'FONTS.TYPE.4',
  handwriting: 'FONTS.TYPE.5',
} as const;

interface Style {
  readonly picturesPerPage: string;
  readonly spaceBetweenImages: string;
  readonly borderThickness: string;
  readonly font: string;
}

export type CalendarLook = readonly [
  spaceBetweenImages: keyof typeof space,
  borderThickness: keyof typeof frame,
  fontName: keyof typeof font,
];

function style(
  picturesPerPage: keyof typeof pictures,
  ...[spaceBetweenImages, borderThickness, fontName]: CalendarLook
): Style {
  return {
    picturesPerPage: pictures[picturesPerPage],
    spaceBetweenImages: space[spaceBetweenImages],
    borderThickness: frame[borderThickness],
    font: font[fontName],
  };
}

interface PredefinedStyle {
  readonly name: string;
  readonly languageTag: string;
  readonly style: Style;
}

/** The first style is the default; a new book gets the first one whose pages its photos fill. */
export const predefinedStyles: readonly PredefinedStyle[] = [
  { name: 'BALANCED', style: style('more', 'small', 'none', 'classical') },
  { name: 'STORY', style: style('few', 'medium', 'none', 'classicalSerif') },
  { name: 'GALLERY', style: style('one', 'large', 'none', 'minimalistic') },
  { name: 'SCRAPBOOK', style: style('more', 'medium', 'thin', 'handwriting') },
  { name: 'MOSAIC', style: style('most', 'small', 'fine', 'dominant') },
].map((entry) => ({ ...entry, languageTag: `STYLES.PREDEFINED.${entry.name}` }));

/** What a customer may choose for a calendar; months have as many photos as they are given. */
export const calendarLooks: Readonly<Record<string, CalendarLook>> = {
  calm: ['small', 'none', 'classical'],
  airy: ['medium', 'none', 'classicalSerif'],
  gallery: ['large', 'none', 'minimalistic'],
  framed: ['medium', 'thin', 'handwriting'],
  poster: ['small', 'fine', 'dominant'],
  mounted: ['large', 'medium', 'classicalSerif'],
};

export const calendarStylePicture = (name: string) => `calendar-style-${name}`;

interface CalendarStyle {
  readonly style: Style;
  readonly previewImageResourceId: string;
}

/** The first style is the default. */
export const calendarStyles: readonly CalendarStyle[] = Object.entries(calendarLooks).map(
  ([name, look]) => ({
    style: style('few', ...look),
    previewImageResourceId: calendarStylePicture(name),
  }),
);
