import { contentLayout, distinction, singleRegion } from './content-layout.ts';
import type {
  ContentArea,
  ContentLayout,
  Edges,
  LayoutRegion,
  PageGeometry,
  Size,
} from './model.ts';
import { allEdges, fullRect, untrimmed } from './rect.ts';

/** The part of a month's page that photos may fill, as the margins around it. */
export interface PhotoRegion {
  readonly setId: string;
  readonly margins: Edges;
}

export interface CalendarFormat {
  readonly productKey: string;
  readonly trim: Size;
  readonly bleed: number;
  readonly photoRegions: readonly PhotoRegion[];
}

const photoRegionId = (setId: string) => `photos-${setId}`;

function calendarRegions(format: CalendarFormat): readonly LayoutRegion[] {
  const size = untrimmed(format);
  return [
    ...format.photoRegions.map(({ setId, margins }): LayoutRegion => ({
      id: photoRegionId(setId),
      type: 'Page',
      ...size,
      bleed: margins,
    })),
    { id: 'calendarPage', type: 'Page', ...size, bleed: allEdges(format.bleed) },
    { id: 'calendarCover', type: 'FullCover', ...size, bleed: allEdges(format.bleed + 12) },
    { id: 'calendarCoverPage', type: 'FullCover', ...size, bleed: allEdges(format.bleed) },
  ];
}

function coverLayout(format: CalendarFormat): ContentLayout {
  const size = untrimmed(format);
  return contentLayout({
    productKey: format.productKey,
    id: 'calendar-cover-page',
    type: 'COVER',
    size,
    bleed: format.bleed,
    labels: { type: 'CENTER', label: 'COVER' },
    distinctions: [distinction('Full', fullRect(size))],
    regionSets: [
      singleRegion('coverLayoutRegionSet', 'calendarCover'),
      singleRegion('single-region', 'calendarCoverPage'),
    ],
    renderRegions: [fullRect(size)],
  });
}

function monthLayout(format: CalendarFormat): ContentLayout {
  const size = untrimmed(format);
  return contentLayout({
    productKey: format.productKey,
    id: 'calendar-page',
    type: 'PAGE',
    size,
    bleed: format.bleed,
    labels: { type: 'CENTER', label: 'PAGE' },
    distinctions: [distinction('Full', fullRect(size))],
    regionSets: [
      ...format.photoRegions.map(({ setId }) => singleRegion(setId, photoRegionId(setId))),
      singleRegion('page-regions', 'calendarPage'),
    ],
    renderRegions: [fullRect(size)],
  });
}

export function calendarGeometry(format: CalendarFormat): PageGeometry {
  return {
    layoutRegions: calendarRegions(format),
    contentLayouts: [coverLayout(format), monthLayout(format)],
  };
}

/** The application reads the month from the name of a page, counted from the calendar's first. */
export function calendarContentAreas(format: CalendarFormat): readonly ContentArea[] {
  const { width } = untrimmed(format);
  const area = (name: string, layoutId: string): ContentArea => ({
    name,
    contentLayout: layoutId,
    width: { from: width, to: width },
  });
  const months = Array.from({ length: 12 }, (_, month) => area(`page-${month}`, 'calendar-page'));
  return [area('cover', 'calendar-cover-page'), ...months];
}
