import { inject } from '@angular/core';
import { loadImageBitmap } from '@/core/dom/images';
import { roundSize } from '@/core/geometry/geometry';
import { ResourceType } from '@/core/resource-kinds';
import type { Day } from '@/core/util/dates';
import { entriesOfMonth, type MarkedDays, partsOfDay } from '@/model/calendar-tables';
import { calendariumCacheKey } from '@/model/content-keys';
import { ImagePlacement } from '@/model/image-placement';
import type { CalendariumResource } from '@/model/project/resources';
import { ImageService } from '@/photos/images/image-service';
import type { CalendariumNode, CalendariumNodeData } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import { fillWithPicture } from './filling-picture';
import type { PageContents } from './page-contents';

export interface CalendariumOptions {
  readonly contents?: PageContents | undefined;
  /** Names no month: for samples of a design, which stand for every year. */
  readonly showPlaceholderDate?: boolean | undefined;
}

/** The month of a page, in a grid of the first generation. */
export const calendariumComponent =
  ({ contents, showPlaceholderDate }: CalendariumOptions): NodeComponent<CalendariumNode> =>
  (sceneNode) => {
    const { node, pixelSize } = sceneNode;
    const imageService = inject(ImageService);
    sceneNode.group.isTouchedLast = true;
    fillWithPicture(sceneNode, {
      request: () => {
        const month = contents?.monthOf(node().id);
        if (!contents || !month) return undefined;
        const grid = calendariumResourceOf(node().custom, month, contents.markedDays());
        return { image: { ...grid, showPlaceholderDate }, dimensions: roundSize(pixelSize()) };
      },
      load: async ({ image, dimensions }, abortSignal) => {
        const imagePlacement = ImagePlacement.forFullImage(dimensions);
        const load = imageService.loadThumbnail({ image, dimensions, imagePlacement, filters: [] });
        abortSignal.addEventListener('abort', () => load.cancel());
        return loadImageBitmap((await load).imageRes);
      },
    });
    return { draw: () => {} };
  };

/** Its id only serves the screen, where neither the application nor the template changes. */
function calendariumResourceOf(
  { calendariumSettings, calendariumData }: CalendariumNodeData,
  date: Day,
  { holidays, personalDays }: MarkedDays,
): CalendariumResource {
  const { year, month } = partsOfDay(date);
  const content = {
    year,
    month,
    holidays: entriesOfMonth(holidays, date),
    personalDays: entriesOfMonth(personalDays, date),
  };
  return {
    ...content,
    ...calendariumSettings,
    calendariumData,
    type: ResourceType.CALENDARIUM_RESOURCE,
    id: calendariumCacheKey({
      ...content,
      grid: calendariumData,
      colors: calendariumSettings,
      appVersion: '',
      gridResourceVersion: 0,
    }),
  };
}
