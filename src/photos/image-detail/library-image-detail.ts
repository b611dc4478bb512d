import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { transaction } from '@/core/state/transaction';
import { isPhotoEntry, LibraryVisibility, type PlaceablePhoto } from '@/model/project/library';
import { LibraryQuery } from '../library/library-query';
import { LibraryPersistor } from '../library/library-store';
import { SectionPersistor, SectionQuery } from '../library/section-store';
import { SimilarPhotosService, withGroupId } from '../similar/similar-photos-service';
import {
  ImageDetailActions,
  type ImageDetailNavigationState,
  ImageDetailQuery,
} from './image-detail-contracts';
import { imageNavigationOrder, ImageDetailStore } from './image-detail-store';

const NO_PHOTOS: readonly PlaceablePhoto[] = [];

/** For products that show their photos as the library has them. */
@Injectable()
export abstract class LibraryImageDetailQuery extends ImageDetailQuery {
  private readonly state = inject(ImageDetailStore).state;
  private readonly sectionQuery = inject(SectionQuery);
  protected readonly libraryQuery = inject(LibraryQuery);
  private readonly similarPhotosService = inject(SimilarPhotosService);
  private readonly photoGroups = toSignal(this.libraryQuery.photoGroups$.asObservable(), {
    requireSync: true,
  });

  private readonly order = computed(() => {
    const { selectedImageId = '', hideUnUsedImages } = this.state();
    const { libraryVisibility } = this.libraryQuery.state();
    return imageNavigationOrder(
      this.libraryQuery.imagesMap(),
      this.sectionQuery.sections(),
      libraryVisibility === LibraryVisibility.SHOW_ALL_IMAGES && !hideUnUsedImages,
      selectedImageId,
    );
  });
  private readonly index = computed(() => this.order().indexOf(this.state().selectedImageId ?? ''));

  override readonly selectedPhoto = computed(() => this.photoOf(this.state().selectedImageId));
  override readonly isUsed = computed(() => {
    const { id = '', selected = false } = this.selectedPhoto() ?? {};
    const section = this.sectionQuery.sections().find(({ items }) => items.includes(id));
    return selected && section?.selected !== false;
  });
  override readonly previousPhoto = computed(() => this.photoOf(this.order()[this.index() - 1]));
  override readonly nextPhoto = computed(() =>
    this.index() < 0 ? undefined : this.photoOf(this.order()[this.index() + 1]),
  );
  override readonly similarPhotos = computed(() => {
    const photo = this.selectedPhoto();
    return (photo && this.photoGroups().get(photo.resource.structureData.groupId)) ?? NO_PHOTOS;
  });
  override readonly maxGroupId = computed(() =>
    this.similarPhotosService.maxGroupIdOf(this.libraryQuery.photos()),
  );

  protected photoOf(id: string | undefined): PlaceablePhoto | undefined {
    const entry = this.libraryQuery.imagesMap().get(id ?? '');
    return entry && isPhotoEntry(entry) ? entry : undefined;
  }
}

/** For products whose photos are changed in the library at once. */
@Injectable()
export abstract class LibraryImageDetailActions extends ImageDetailActions {
  private readonly store = inject(ImageDetailStore);
  private readonly query = inject(ImageDetailQuery);
  private readonly similarPhotosService = inject(SimilarPhotosService);
  private readonly sectionPersistor = inject(SectionPersistor);
  protected readonly libraryPersistor = inject(LibraryPersistor);
  /** When the photo came on screen. */
  private wasUsed = false;

  override open({ id, hideUnUsedImages }: ImageDetailNavigationState): void {
    this.store.update({ selectedImageId: id, hideUnUsedImages });
    this.wasUsed = this.query.isUsed();
  }

  override gotoNextImage(): void {
    this.goto(this.query.nextPhoto());
  }

  override gotoPreviousImage(): void {
    this.goto(this.query.previousPhoto());
  }

  override toggleImageSelection(): void {
    const photo = this.query.selectedPhoto();
    if (photo) this.sectionPersistor.toggleImageSelection(photo.id);
  }

  override updateImages(photos: readonly PlaceablePhoto[]): void {
    this.libraryPersistor.upsertImages(photos);
  }

  /**
   * A photo that was selected although another one stands for those like it stands for itself from
   * now on. To be called before it leaves the screen.
   */
  protected takeOutOfGroup(): void {
    const photo = this.query.selectedPhoto();
    if (!photo || !this.query.isUsed() || this.wasUsed) return;
    const similar = this.similarPhotosService.similarPhotosDataOf(this.query.similarPhotos());
    const group = similar.groups.get(photo.resource.structureData.groupId);
    if (!group || group.imageToDisplay === photo) return;
    this.libraryPersistor.upsertImages([withGroupId(photo, this.query.maxGroupId() + 1)]);
  }

  protected goto(photo: PlaceablePhoto | undefined): void {
    if (!photo) return;
    transaction(() => {
      this.takeOutOfGroup();
      this.store.update({ selectedImageId: photo.id });
    });
    this.wasUsed = this.query.isUsed();
  }
}
