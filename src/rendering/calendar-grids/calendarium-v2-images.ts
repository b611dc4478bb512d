import { inject, Injectable } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import type { CalendariumV2Resource } from '@/model/project/resources';
import { SvgRenderingService } from '@/photos/design-pictures/svg-rendering-service';
import type { ImageContent, ImageDownscaler } from '@/projects/contracts/image-downscaler';
import { pngContentOf } from '../png-content';
import { CalendariumQuery } from './calendarium-query';
import { CalendariumV2Drawing } from './calendarium-v2-drawing';
import { addressOfGrid } from './filled-grid';

/** Draws grids of the second generation for the shop, which turns them as their frames are. */
@Injectable({ providedIn: 'root' })
export class CalendariumV2ImageContentProvider implements ImageDownscaler {
  private readonly calendariumQuery = inject(CalendariumQuery);
  private readonly drawing = inject(CalendariumV2Drawing);
  private readonly svgRenderingService = inject(SvgRenderingService);

  async getImageContent(resource: CalendariumV2Resource, size: Size<PX>): Promise<ImageContent> {
    const { bundleId } = resource;
    const configuration = await this.calendariumQuery.fetchCalendariumV2Configuration(bundleId);
    assertDefined(configuration, 'Could not fetch calendarium configuration');
    const grid = await this.drawing.draw({ ...resource, configuration });
    const address = addressOfGrid(grid, size);
    return pngContentOf(resource, await this.svgRenderingService.createSVGDataUrl(address, size));
  }
}
