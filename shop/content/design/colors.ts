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

/** The first combination is the default. */
export const predefinedColorCombinations = Object.entries(colorCombinations).map(
  ([name, colors]) => ({ languageTag: `COLORS.PREDEFINED.${name.toUpperCase()}`, colors }),
);

interface CalendarColors {
  readonly colors: {
    readonly project: ProjectColors;
    readonly calendarium: {
      readonly fontColor: string;
      readonly backgroundColor: string;
      readonly weekendColor: string;
      readonly holidayColor: string;
      readonly personalDayColor: string;
    };
  };
  readonly previewImageResourceId: string;
}

function calendarColors(
  name: string,
  project: ProjectColors,
  accents: readonly [weekend: string, personalDay: string],
): CalendarColors {
  const [weekendColor, personalDayColor] = accents;
  return {
    colors: {
      project,
      calendarium: {
        fontColor: project.fontColor,
        backgroundColor: project.backgroundColor,
        weekendColor,
        holidayColor: weekendColor,
        personalDayColor,
      },
    },
    previewImageResourceId: `calendar-colors-${name}`,
  };
}

export const predefinedCalendarColors: readonly CalendarColors[] = [
  calendarColors('white', colorCombinations.white, ['#c4553a', '#1d5b52']),
  calendarColors('paper', colorCombinations.paper, ['#c4553a', '#b98527']),
  calendarColors('sand', colorCombinations.sand, ['#8c2f2b', '#1d5b52']),
  calendarColors('sky', colorCombinations.sky, ['#8c2f2b', '#2c5871']),
  calendarColors('night', colorCombinations.night, ['#f2b8a0', '#f5d88c']),
];
