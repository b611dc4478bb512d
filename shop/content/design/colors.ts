/** Six steps each of greys, reds, earth tones, greens, blues and violets. */
export const predefinedColors: readonly string[] = [
  ...['#ffffff', '#faf8f5', '#e9e1d6', '#b9b4ac', '#6d6f6e', '#22282b'],
  ...['#000000', '#fbe9e1', '#f2b8a0', '#e8875b', '#c4553a', '#8c2f2b'],
  ...['#fdf3d8', '#f5d88c', '#e5b347', '#b98527', '#7d5a2a', '#4f3a23'],
  ...['#e6eee3', '#b9cfb4', '#7fa584', '#3f7a63', '#1d5b52', '#123a36'],
  ...['#e7eff1', '#bfd4da', '#8fb3c1', '#4f8199', '#2c5871', '#1b3446'],
  ...['#f3e6ec', '#dcb4c6', '#b97b98', '#8a4d72', '#5d3a63', '#3a2744'],
];

interface ProjectColors {
  readonly fontColor: string;
  readonly frameColor: string;
  readonly backgroundColor: string;
}

const combination = (fontColor: string, frameColor: string, backgroundColor: string) => ({
  fontColor,
  frameColor,
  backgroundColor,
});

export const colorCombinations = {
  white: combination('#22282b', '#22282b', '#ffffff'),
  paper: combination('#1d5b52', '#1d5b52', '#faf8f5'),
  sand: combination('#4f3a23', '#ffffff', '#e9e1d6'),
  sky: combination('#1b3446', '#ffffff', '#bfd4da'),
  apricot: combination('#8c2f2b', '#ffffff', '#fbe9e1'),
  forest: combination('#faf8f5', '#e5b347', '#123a36'),
  night: combination('#ffffff', '#ffffff', '#22282b'),
} satisfies Record<string, ProjectColors>;

function nameKeyOf(name: string): string {
  return `COLORS.PREDEFINED.${name.toUpperCase()}`;
}

/** The first combination is the default. */
export const predefinedColorCombinations = Object.entries(colorCombinations).map(
  ([name, colors]) => ({ languageTag: nameKeyOf(name), colors }),
);

interface GridColors {
  readonly fontColor: string;
  readonly backgroundColor: string;
  readonly weekendColor: string;
  readonly holidayColor: string;
  readonly personalDayColor: string;
}

interface CalendarColors {
  readonly languageTag: string;
  readonly colors: { readonly project: ProjectColors; readonly calendarium: GridColors };
  readonly previewImageResourceId: string;
}

interface GridAccents {
  /** Of Sundays and holidays. */
  readonly free: string;
  readonly personal: string;
  /** Where the grid stands out from its page. */
  readonly paper?: string;
  readonly text?: string;
}

function calendarColors(name: string, project: ProjectColors, grid: GridAccents): CalendarColors {
  const { free, personal, paper = project.backgroundColor, text = project.fontColor } = grid;
  return {
    languageTag: nameKeyOf(name),
    colors: {
      project,
      calendarium: {
        fontColor: text,
        backgroundColor: paper,
        weekendColor: free,
        holidayColor: free,
        personalDayColor: personal,
      },
    },
    previewImageResourceId: `calendar-colors-${name}`,
  };
}

const { white, paper, sand, sky, forest, night } = colorCombinations;

/** The first colours are the default. */
export const predefinedCalendarColors: readonly CalendarColors[] = [
  calendarColors('white', white, { free: '#b8452c', personal: '#1b7a62' }),
  calendarColors('paper', paper, { free: '#b8452c', personal: '#8a4d72' }),
  calendarColors('meadow', combination('#123a36', '#123a36', '#ffffff'), {
    free: '#a8391f',
    personal: '#6b3a78',
    paper: '#e6eee3',
  }),
  calendarColors('sky', sky, { free: '#b8452c', personal: '#8a4d72', paper: '#e7eff1' }),
  calendarColors('sand', sand, { free: '#a3341f', personal: '#1d5b52' }),
  calendarColors('berry', combination('#5d3a63', '#ffffff', '#f3e6ec'), {
    free: '#f7b79c',
    personal: '#9be0cf',
    paper: '#5d3a63',
    text: '#ffffff',
  }),
  calendarColors('forest', forest, { free: '#f4937a', personal: '#f5d88c' }),
  calendarColors('night', night, { free: '#f4a27f', personal: '#8fd0c4' }),
];
