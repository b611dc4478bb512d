import { bookPictures } from './pictures/books.ts';
import { calendarChoicePictures } from './pictures/calendar-choices.ts';
import { calendarPictures } from './pictures/calendars.ts';
import { choicePictures } from './pictures/choices.ts';
import { helpPictures } from './pictures/help.ts';
import { printPictures } from './pictures/prints.ts';
import type { Pictures } from './pictures/stage.ts';
import { wallAndCardPictures } from './pictures/walls-and-cards.ts';

const all: Pictures = {
  ...bookPictures,
  ...calendarPictures,
  ...printPictures,
  ...wallAndCardPictures,
  ...helpPictures,
  ...choicePictures,
  ...calendarChoicePictures,
};

/** The shop's own pictures by their resource id, each a complete SVG file. */
export function drawPictures(): ReadonlyMap<string, string> {
  return new Map(Object.entries(all).map(([id, draw]) => [id, draw()]));
}
