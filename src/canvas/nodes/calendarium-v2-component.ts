import { inject } from '@angular/core';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { assertDefined } from '@/core/util/assertions';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import { CalendariumV2Drawing } from '@/rendering/calendar-grids/calendarium-v2-drawing';
import { addressOfGrid } from '@/rendering/calendar-grids/filled-grid';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import type { CalendariumV2Node } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import type { CalendariumOptions } from './calendarium-component';
import { fillWithPicture } from './filling-picture';
import { onScreen } from './frame-shape';

/** The month of a page, in a grid that came as a design bundle. */
export const calendariumV2Component =
  ({ contents, showPlaceholderDate }: CalendariumOptions): NodeComponent<CalendariumV2Node> =>
  (sceneNode) => {
    const { node, pixelSize } = sceneNode;
    const query = inject(CalendariumQuery);
    const drawing = inject(CalendariumV2Drawing);
    const bundles = inject(OnDemandBundlesQuery).allIncludingNotDownloadedMap;
    sceneNode.group.isTouchedLast = true;
    fillWithPicture(sceneNode, {
      request: () => {
        const { calendariumBundleId, userSpecifiedSettings: userSettings } = node().custom;
        const date = contents?.monthOf(node().id);
        const bundle = bundles().get(calendariumBundleId);
        if (!contents || !date || !bundle) return undefined;
        const month = { ...contents.markedDays(), date, userSettings, showPlaceholderDate };
        return { bundle, month, size: onScreen(pixelSize()) };
      },
      load: async ({ bundle, month, size }) => {
        const configuration = await query.fetchCalendariumV2Configuration(bundle.id);
        assertDefined(
          configuration,
          `No calendarium configuration found for bundle id ${bundle.id}`,
        );
        const grid = await drawing.draw({ ...month, configuration });
        const canvas = Object.assign(document.createElement('canvas'), size);
        const picture = await loadImageElement(addressOfGrid(grid, size));
        get2dContext(canvas).drawImage(picture, 0, 0);
        // A bitmap made of the grid itself has texts in it, and pages with it could not be exported.
        return createImageBitmap(canvas);
      },
    });
    return { draw: () => {} };
  };
