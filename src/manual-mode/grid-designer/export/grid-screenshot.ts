import { inject, Injectable } from '@angular/core';
import { exportSizeFor } from '@/canvas/scene/scene-picture';
import { canvasToBlob, get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { type CenterRect, rotatedBoundingSize, scaleSize } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { formatIsoDate } from '@/core/util/dates';
import { dateOfYearMonth } from '@/model/calendar-tables';
import type { CalendariumV2Configuration } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { CalendariumV2Drawing } from '@/rendering/calendar-grids/calendarium-v2-drawing';
import { addressOfGrid } from '@/rendering/calendar-grids/filled-grid';
import { LAYOUT_REGION_COLOR } from '../canvas/grid-components';
import type { GridNode } from '../model/grid-nodes';

const WIDTH = 1200;

/** Draws what customers see of a grid when they choose one. */
@Injectable({ providedIn: 'root' })
export class GridScreenshot {
  private readonly drawing = inject(CalendariumV2Drawing);

  async take(configuration: CalendariumV2Configuration, page: GridNode): Promise<Blob> {
    const size = exportSizeFor(page, WIDTH);
    const scale = WIDTH / page.common.position.width;
    const rotation = Degree(configuration.placementRotation);
    const grid = await this.drawing.draw(
      {
        configuration,
        date: dateOfYearMonth(formatIsoDate(new Date())),
        userSettings: [],
        holidays: [],
        personalDays: [],
        showPlaceholderDate: true,
      },
      rotation,
    );
    const { placementPosition, layoutRegion } = configuration;
    const bounds = rotatedBoundingSize(placementPosition, Radian.fromDegree(rotation));
    const picture = await loadImageElement(addressOfGrid(grid, scaleSize(bounds, scale)));
    const canvas = Object.assign(document.createElement('canvas'), size);
    const context = get2dContext(canvas);
    context.fillStyle = 'white';
    context.fillRect(0, 0, size.width, size.height);
    context.scale(scale, scale);
    context.drawImage(picture, ...cornersOf({ ...placementPosition, ...bounds }));
    context.fillStyle = LAYOUT_REGION_COLOR;
    context.fillRect(...cornersOf(layoutRegion));
    const blob = await canvasToBlob(canvas, 'image/webp');
    assertDefined(blob, 'The picture of the grid could not be made');
    return blob;
  }
}

function cornersOf({ centerX, centerY, width, height }: CenterRect) {
  return [centerX - width / 2, centerY - height / 2, width, height] as const;
}
