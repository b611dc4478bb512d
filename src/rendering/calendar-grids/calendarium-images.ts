import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { SharedResults } from '@/core/async/shared-results';
import { sleep } from '@/core/async/timing';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { ImageResourceData } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import type { SpecialDay } from '@/model/calendar-tables';
import type { CalendariumResource } from '@/model/project/resources';
import { SvgRenderingService } from '@/photos/design-pictures/svg-rendering-service';
import { allExist, generatedImage } from '@/photos/images/generated-image';
import type { ImageLoader, ThumbnailRequest } from '@/photos/images/image-provider';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ImageContent, ImageDownscaler } from '@/projects/contracts/image-downscaler';
import { StaticResourceService } from '@/resources/static-resource-service';
import { pngContentOf } from '../png-content';
import { fillGrid, footerOf } from './fill-grid';
import { addressOfGrid, type FilledGrid, toFilledGrid } from './filled-grid';
import { footerEntriesOf, namedDaysOf, spreadOverLines } from './footer-lines';

/** Those of a few calendars; each may bring its font along. */
const MOST_KEPT_GRIDS = 48;

type GridTemplate = Pick<CalendariumModel, 'svgTemplateId' | 'specialDaysMaxCharsPerLine'>;

/** Fills the template of a grid with its month. */
@Injectable({ providedIn: 'root' })
export class CalendariumGeneratorService {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly translateService = inject(TranslateService);
  private readonly templates = new SharedResults<SVGElement>();
  private readonly grids = new SharedResults<FilledGrid>(MOST_KEPT_GRIDS);

  /** The id of a resource tells all that its grid shows, but not whether the month is named. */
  getCalendarium(resource: CalendariumResource): Promise<FilledGrid> {
    const key = `${resource.id} ${resource.showPlaceholderDate ?? false}`;
    return this.grids.get(key, () => this.fill(resource));
  }

  /** Of the marked days of a month, those for whose names it has no room. */
  async daysWithoutName(
    { svgTemplateId, specialDaysMaxCharsPerLine }: GridTemplate,
    specialDays: readonly SpecialDay[],
  ): Promise<readonly SpecialDay[]> {
    const { length } = footerOf(await this.templateOf(svgTemplateId));
    const entries = footerEntriesOf(specialDays);
    const { count } = spreadOverLines(entries, length, specialDaysMaxCharsPerLine);
    return namedDaysOf(specialDays).slice(count);
  }

  private async fill(resource: CalendariumResource): Promise<FilledGrid> {
    const template = await this.templateOf(resource.calendariumData.svgTemplateId);
    const svg = template.cloneNode(true) as SVGElement;
    fillGrid(svg, resource, (key) => this.translateService.instant(key));
    return toFilledGrid(svg);
  }

  private templateOf(id: string): Promise<SVGElement> {
    return this.templates.get(id, () => this.readTemplate(id));
  }

  private async readTemplate(id: string): Promise<SVGElement> {
    const text = await this.staticResourceService.getResourceContent(id);
    // Drawing programs write what only this parser forgives.
    const svg = new DOMParser().parseFromString(text, 'text/html').querySelector('svg');
    assertDefined(svg, `The template ${id} is no calendar grid`);
    return svg;
  }
}

/** Shows grids on screen. */
@Injectable({ providedIn: 'root' })
export class CalendariumImageProvider implements ImageLoader<CalendariumResource> {
  private readonly generatorService = inject(CalendariumGeneratorService);

  readonly imagesExist = allExist;

  /** The web view lays out a drawing as soon as it gets it, and twelve at once would hold it up. */
  private readonly getInTurn = limitConcurrency(1, async (resource: CalendariumResource) => {
    await sleep(0);
    return this.generatorService.getCalendarium(resource);
  });

  /** Answers the drawing itself: a picture of its points would take many times as long. */
  async loadThumbnail({
    image,
    dimensions,
  }: ThumbnailRequest<CalendariumResource>): Promise<ImageResourceData> {
    const grid = await this.getInTurn(image);
    const onScreen = scaleSize(dimensions, window.devicePixelRatio);
    return generatedImage(image, addressOfGrid(grid, onScreen), dimensions, onScreen);
  }
}

/** Draws grids for the shop. */
@Injectable({ providedIn: 'root' })
export class CalendariumResourceContentProvider implements ImageDownscaler {
  private readonly generatorService = inject(CalendariumGeneratorService);
  private readonly svgRenderingService = inject(SvgRenderingService);

  async getImageContent(resource: CalendariumResource, size: Size<PX>): Promise<ImageContent> {
    const grid = await this.generatorService.getCalendarium(resource);
    const address = addressOfGrid(grid, size);
    return pngContentOf(resource, await this.svgRenderingService.createSVGDataUrl(address, size));
  }
}
