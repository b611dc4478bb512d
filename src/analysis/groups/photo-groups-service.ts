import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { appTenant, isTenant, type Tenant } from '@/core/tenant';
import type { PlaceablePhoto } from '@/model/project/library';
import type { LoadedPhoto } from '@/model/project/photo';
import { SimilarPhotosService } from '@/photos/similar/similar-photos-service';
import { GeocodeLists } from './geocode-lists';
import {
  type LibraryPhotoGroup,
  libraryPhotoGeoTimeOf,
  type PhotoGeoTime,
  photoGeoTimeOf,
  type PhotoGroup,
} from './photo-group';
import { PhotoGroupsGenerator, type PhotoGroupsOptions } from './photo-groups-generator';
import { withYearInReview } from './year-in-review';

/** The countries in which the shop is at home, as the lists of borders name them. */
const TENANT_COUNTRIES: Readonly<Record<Tenant, string>> = {
  AT: 'AUT',
  DE: 'DEU',
  CZ: 'CZE',
  SK: 'SVK',
};

/** Groups photos by the days and places at which they were taken. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PhotoGroupsService')
export class PhotoGroupsService {
  private readonly logger = inject(Logger);
  private readonly tenant = inject(appTenant);
  private readonly translateService = inject(TranslateService);
  private readonly geocodeLists = inject(GeocodeLists);
  private readonly similarPhotosService = inject(SimilarPhotosService);

  /** Sections of a project, the oldest first. Photos of the same stay together. */
  async generateSections(photos: readonly PlaceablePhoto[]): Promise<LibraryPhotoGroup[]> {
    this.logger.info(this, 'generating sections of', photos.length, 'images');
    const { groups } = this.similarPhotosService.similarPhotosDataOf(photos);
    const displayed = [...groups.values()].map(({ imageToDisplay }) => imageToDisplay);
    const sections = await this.group(displayed.map(libraryPhotoGeoTimeOf), {
      considerAveragePhotosPerDay: false,
    });
    return sections.reverse().map((section) => ({
      ...section,
      imageMetadata: section.imageMetadata
        .flatMap(({ photo }) => groups.get(photo.resource.structureData.groupId)?.photos ?? [])
        .map(libraryPhotoGeoTimeOf),
    }));
  }

  /** What is worth a book of its own among the photos of a device, the newest first. */
  async generateHighlights(
    photos: readonly LoadedPhoto[],
    options: Partial<PhotoGroupsOptions> = {},
  ): Promise<readonly PhotoGroup[]> {
    this.logger.info(this, 'generating highlights of', photos.length, 'images');
    const taken = photos.filter(({ exif }) => exif.isScreenshot !== true).map(photoGeoTimeOf);
    const highlights = await this.group(taken, options);
    return withYearInReview(highlights, photos.map(photoGeoTimeOf), (year) =>
      this.translateService.instant('PRE_SELECTION.AUTO.YEAR_IN_REVIEW', { year }),
    );
  }

  private async group<Photo extends PhotoGeoTime>(
    images: readonly Photo[],
    options: Partial<PhotoGroupsOptions>,
  ): Promise<PhotoGroup<Photo>[]> {
    const lists = await this.geocodeLists.load();
    const tenant = this.tenantCountry();
    return new PhotoGroupsGenerator({ images, tenant, ...lists }, options).createPhotoGroups();
  }

  private tenantCountry(): string {
    const tenant = this.tenant();
    if (isTenant(tenant)) return TENANT_COUNTRIES[tenant];
    throw new Error(`No geotag configuration for tenant ${tenant}`);
  }
}
