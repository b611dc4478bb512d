import { TestBed } from '@angular/core/testing';
import { isPhotoEntry } from '@/model/project/library';
import { toPhotoResource } from '@/model/project/photo';
import type { PhotoBookProject } from '@/model/project/project';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionImageAddPersistor } from '@/photos/library/section-image-add-persistor';
import { SectionPersistor } from '@/photos/library/section-store';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { RandomCustomer } from '@/projects/testing/random-customer';
import { PhotobookPersistedDesignSettingsActions } from './design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from './design-settings/project-design-settings-actions';
import { PhotobookHistory } from './project/photobook-history';
import { PhotobookRegistration } from './project/photobook-registration';
import { PhotobookVisit } from './project/photobook-visit';
import { SectionDesignSettingsActions } from './section-design/section-design-settings-actions';
import { createBook, currentBook, newBookDevice, styles } from './testing/book-device';

const device = newBookDevice();

class RandomBookCustomer extends RandomCustomer<PhotoBookProject> {
  private added = 0;

  protected override readonly project = currentBook;
  protected override readonly steps = [
    () => this.change(() => this.design()),
    () => this.change(() => this.design()),
    () => this.visitSections(() => this.editChapters()),
    () => this.visitSections(() => this.editChapters()),
  ];

  constructor(seed: number) {
    super(seed, device, PhotobookHistory);
  }

  protected override registration = () => TestBed.inject(PhotobookRegistration);
  protected override visit = () => TestBed.inject(PhotobookVisit);
  protected override designOf = ({ layoutSettings }: PhotoBookProject) => layoutSettings;
  protected override coverIdsOf = ({ layoutSettings }: PhotoBookProject) => [
    ...layoutSettings.frontCoverResourceIds,
    ...layoutSettings.backCoverResourceIds,
  ];

  private design(): void {
    const actions = TestBed.inject(ProjectDesignSettingsActions);
    actions.loadDataFromStore(false);
    const photo = this.random.pick(currentBook().library.filter(isPhotoEntry));
    this.random.pick([
      () => actions.setTitle(this.random.pick(['', 'Sea', 'Mountains'])),
      () => actions.setStyle(this.random.pick(Object.values(styles)).style),
      () => actions.setCover('front', photo.id),
      () => actions.setCover('back', undefined),
      () => actions.overrideSectionDesigns(),
    ])();
    actions.persistIfNotInAnalysisMode();
  }

  private editChapters(): void {
    const sections = TestBed.inject(SectionPersistor);
    const library = TestBed.inject(LibraryPersistor);
    const history = TestBed.inject(PhotobookHistory).sections;
    const book = currentBook();
    const section = this.random.pick(book.sections);
    const photo = this.random.pick(book.library.filter(isPhotoEntry));
    const edits = [
      () => library.toggleImageSelection(photo.id),
      () => library.placePhotoOnDoublePage(photo.id),
      () => section && sections.toggleSectionSelection(section.id),
      () => section && book.sections.length > 2 && sections.deleteSectionAndImages(section),
      () => sections.addEmptySection(this.random.below(book.sections.length + 1)),
      () => sections.setSections(book.sections.toReversed()),
      () => sections.setSections(this.withMovedPhotos(book.sections)),
      () => section && this.addPhoto(section.id),
      () => section && this.designSection(section.id),
      () => this.coverWith(photo.id),
    ];
    this.random.pick<() => void>([
      ...edits.map((edit) => () => history.step(edit)),
      () => history.undo(),
      () => history.redo(),
    ])();
  }

  private addPhoto(sectionId: string): void {
    const photo = toPhotoResource(newPhoto(`added-${this.added++}`));
    const added = { photos: [photo], errors: [] };
    TestBed.inject(SectionImageAddPersistor).addPhotoResourcesToProject(added, sectionId, 1000);
  }

  private designSection(sectionId: string): void {
    const actions = TestBed.inject(SectionDesignSettingsActions);
    actions.loadDataFromStore(sectionId);
    actions.setTitle(this.random.pick(['', 'Day 1', 'Day 2']));
    actions.setStyle(this.random.pick(Object.values(styles)).style);
    actions.persist();
  }

  private coverWith(id: string): void {
    const covers = { frontCoverResourceIds: [id] };
    TestBed.inject(PhotobookPersistedDesignSettingsActions).updateSettingsAndCloneCovers(covers);
  }
}

describe('a book in the hands of a random customer', () => {
  it.each([1, 2, 3, 4, 5, 6, 7, 8])('loses nothing (seed %i)', async (seed) => {
    await device.start();
    await createBook(newPhotos(24));
    TestBed.inject(ProjectDesignSettingsActions).setTitle('Sea');
    TestBed.inject(ProjectDesignSettingsActions).forcePersist();
    await new RandomBookCustomer(seed).walk(25);
  });
});
