import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { Radian } from '@/core/geometry/units';
import {
  isCalendariumResource,
  isCalendariumV2Resource,
  isSimpleTextResource,
} from '@/core/resource-kinds';
import { RouteNames, SECTION_QUERY_PARAM } from '@/core/routes';
import { monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import { borderWidthOf } from '@/model/image-placement';
import type { PageLayoutItem } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { ProductAddOnRaisedPrintQuery } from '@/products/add-ons/temporary-add-ons';
import { GenericBookProjectValidationQuery } from '@/projects/paged-projects/validation/generic-book-project-validation-query';
import { RaisedPrintIndicator } from '@/ui/controls/labels/raised-print-indicator';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import type { FilledDesignRegion, OverviewPageLayout } from './overview-page-layout';
import { placeStyle } from './page-size';

/** The photos and texts on a design region of a page, each at its place. */
@Component({
  selector: 'lv-overview-image-page',
  imports: [
    IllustrationWarningFilled,
    ImageLoadingComponent,
    RaisedPrintIndicator,
    RouterLink,
    Tooltip,
    TranslatePipe,
  ],
  templateUrl: './overview-image-page.html',
  styleUrl: './overview-image-page.css',
  host: { '[style]': 'place()', '[style.background]': 'background()' },
})
export class OverviewImagePage {
  private readonly isRaisedPrintAvailable = toSignal(
    inject(ProductAddOnRaisedPrintQuery).isRaisedPrintAvailable$,
  );

  readonly layout = input.required<OverviewPageLayout>();
  readonly imageRegion = input.required<FilledDesignRegion>();
  readonly imageClicked = output<PlaceableResource>();

  protected readonly warnings = inject(GenericBookProjectValidationQuery)
    .placedResourceValidationWarnings;
  protected readonly designSettings = RouteNames.DesignSettings;
  protected readonly coverPhoto = { [SECTION_QUERY_PARAM]: 'Cover' };
  protected readonly place = computed(() =>
    placeStyle(this.imageRegion().region, this.layout().bounds),
  );
  protected readonly background = computed(() => {
    const { left = '', right = left } = this.layout().background;
    return left === right ? left : `linear-gradient(to right, ${left} 50%, ${right} 50%)`;
  });
  protected readonly images = computed(() => {
    const { images, resources } = this.imageRegion();
    return images.flatMap((item, index) => {
      const entry = resources.get(item.placeableResourceId);
      // Titles and grids come last. Those of a new design are new entries at the old places.
      const key = entry && isPhotoEntry(entry) ? entry.id : index - images.length;
      return entry ? [{ ...this.imageOf(entry, item), key }] : [];
    });
  });
  /** The sides of a cover that show no photo. */
  protected readonly emptySides = computed(() => {
    const { contentLayoutType, title } = this.layout();
    if (contentLayoutType !== 'COVER') return [];
    const { images, resources, region } = this.imageRegion();
    const photos = images.filter(({ placeableResourceId }) => {
      const entry = resources.get(placeableResourceId);
      return entry && isPhotoEntry(entry);
    });
    const width = title.left && title.right ? region.width / 2 : region.width;
    const taken = new Set(photos.map(({ placement }) => Math.floor(placement.centerX / width)));
    return [0, 1]
      .filter((side) => side * width < region.width && !taken.has(side))
      .map((side) => placeStyle({ ...region, x: side * width, y: 0, width }, region));
  });
  protected readonly hasRaisedPrint = computed(
    () => this.isRaisedPrintAvailable() && this.images().some(({ entry }) => isRaised(entry)),
  );

  private imageOf(entry: PlaceableResource, { placement }: PageLayoutItem) {
    const { border, frameRotation } = entry.imagePlacement;
    const turned = rotatedBoundingSize(placement, Radian.fromDegree(frameRotation));
    const box = centerRectToXywhRect({ ...placement, ...turned });
    return {
      entry,
      props: imagePropsOf(entry),
      isPhoto: isPhotoEntry(entry),
      name: nameOf(entry),
      month: monthKeyOf(entry),
      /** The titles of chapters lead nowhere. */
      isClickable:
        !isSimpleTextResource(entry.resource) || this.layout().contentLayoutType === 'COVER',
      borderSize: borderWidthOf(border) / placement.width,
      place: placeStyle(box, this.imageRegion().region),
    };
  }
}

function isRaised({ resource }: PlaceableResource): boolean {
  return isSimpleTextResource(resource) && resource.isRaisedPrint;
}

/** Only calendar grids have one. */
function monthKeyOf({ resource }: PlaceableResource): string {
  if (isCalendariumResource(resource)) return monthTranslationKey(resource.month);
  return isCalendariumV2Resource(resource)
    ? monthTranslationKey(partsOfDay(resource.date).month)
    : '';
}

/** A calendar grid has none of its own. */
function nameOf(entry: PlaceableResource): string | undefined {
  if (isPhotoEntry(entry)) return entry.resource.originalName;
  return isSimpleTextResource(entry.resource) ? entry.resource.text : undefined;
}
