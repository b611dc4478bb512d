import { omit } from 'es-toolkit';
import type { Tenant } from '../../content-types.ts';
import type { ProjectModel } from '../../projects/project-model.ts';
import type { CalendariumModel, Product } from '../catalogue/model.ts';
import { predefinedCalendarColors } from '../design/colors.ts';
import { holidayNames, holidaySets } from '../design/holidays.ts';
import { layoutSlot } from '../geometry/predefined-layout.ts';
import { textFor } from '../language.ts';
import type { Text } from '../texts/text.ts';
import {
  type Design,
  frontCover,
  layoutSettings,
  photosIn,
  storedProject,
} from './automatic-projects.ts';
import type { CustomerPhoto } from './customer-photos.ts';
import { idOf } from './ids.ts';
import { type FilledPage, layoutOf, pagedContent, productOf, sidesOf } from './pages.ts';

const cover: CustomerPhoto = 'fjordFromAbove';
const months: readonly CustomerPhoto[] = [
  ...(['hutInTheSnow', 'snowyLake', 'springForest', 'springMeadow'] as const),
  ...(['balloonsInTheMist', 'cosmea', 'sailingDay', 'family2'] as const),
  ...(['autumnLake', 'autumnForest', 'mistyLake', 'oldTownEvening'] as const),
];
const birthday: Text = {
  de: 'Oma hat Geburtstag',
  cs: 'Babička má narozeniny',
  sk: 'Babka má narodeniny',
};

/** A calendar from January on, with one photo a month. */
export function yearCalendar(
  design: Design,
  tenant: Tenant,
  productKey: string,
  year: number,
): ProjectModel {
  const product = productOf(productKey);
  const [grid] = product.calendariums;
  if (!grid) throw new Error(`${productKey} has no grid for its months.`);
  const pages = months.map((photo, month): FilledPage => {
    const layout = layoutOf(product, 'calendar-page');
    const regionSetId = grid.innerPageLayoutRegionSetId;
    const sides = sidesOf(product, layout, regionSetId);
    const photos = sides.flatMap(({ area }) => photosIn(area, [photo], design));
    const slots = [...photos, monthGrid(grid, design, year, month)];
    return { layout, regionSetId, slots, colors: [design.look.backgroundColor] };
  });
  return storedProject({
    name: design.name,
    type: 'calendar',
    productKey,
    designerMode: 'AUTOMATIC',
    ...pagedContent([coverPage(product, design), ...pages]),
    sections: months.map((photo) => ({
      images: [idOf(`${design.name} ${photo}`)],
      selected: true,
      statistics: {},
    })),
    layoutSettings: layoutSettings(design),
    frontCoverResourceIds: [idOf(`${design.name} cover`)],
    startDate: `${year}-01-01`,
    calendariumModelId: grid.id,
    calendariumLayoutSettings: gridColors,
    holidays: holidaysOf(tenant, year),
    personalDays: [{ date: `${year}-08-22`, name: textFor(tenant, birthday) }],
  });
}

const gridColors = predefinedCalendarColors[0]?.colors.calendarium;

function coverPage(product: Product, design: Design): FilledPage {
  const layout = layoutOf(product, 'calendar-cover-page');
  const regionSetId = 'coverLayoutRegionSet';
  const sides = sidesOf(product, layout, regionSetId);
  const slots = sides.flatMap(({ area }) => frontCover(area, cover, design, { margin: 0 }));
  return { layout, regionSetId, slots, colors: [design.look.backgroundColor] };
}

function monthGrid(grid: CalendariumModel, { name }: Design, year: number, month: number) {
  const resource = {
    id: idOf(`${name} month ${month}`),
    type: 'calendariumProjectResource',
    mimeType: 'image/png',
    year,
    month,
    calendariumModelId: grid.id,
    specialDaysMaxCharsPerLine: grid.specialDaysMaxCharsPerLine,
    calendariumSettings: gridColors,
  };
  return layoutSlot(resource, omit(grid.svgPosition, ['rotation']), {
    id: idOf(`${name} grid ${month}`),
  });
}

function holidaysOf(tenant: Tenant, year: number) {
  const names = holidayNames(tenant).HOLIDAY;
  const [set] = holidaySets(tenant, new Date(year, 0));
  const dates = Object.entries(set?.holidays[String(year)] ?? {});
  return dates.map(([key, date]) => ({ date, name: names[key] ?? key }));
}
