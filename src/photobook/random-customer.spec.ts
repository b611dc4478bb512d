import { TestBed } from '@angular/core/testing';
import { isPhotoEntry } from '@/core/project-model/library';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { type SeededRandom, seededRandom } from '@/core/util/seeded-random';
import { toPhotoResource } from '@/core/project-model/photo';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionImageAddPersistor } from '@/photos/library/section-image-add-persistor';
import { SectionPersistor } from '@/photos/library/section-store';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { AutosavePersistenceApi } from '@/projects/contracts/autosave-persistence-api';
import { ProjectOpenService } from '@/projects/opening/project-open-service';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { PhotobookPersistedDesignSettingsActions } from './design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from './design-settings/project-design-settings-actions';
import {
  PHOTOBOOK_HISTORY_KEY,
  PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY,
} from './project/photobook-history';
import { PhotobookRegistration } from './project/photobook-registration';
import { PhotobookVisit } from './project/photobook-visit';
import { SectionDesignSettingsActions } from './section-design/section-design-settings-actions';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { createBook, currentBook, newBookDevice, styles } from './testing/book-device';

type Book = ReturnType<typeof currentBook>;

const STEPS = 25;

/** All that a customer has made, without what says which project it is. */
function workOf({ layout, library, sections, layoutSettings, selectedAddOns }: Book) {
  return { layout, library, sections, layoutSettings, selectedAddOns };
}

/** The same by what it shows: sections get new ids when a book is opened. */
function looksOf(book: Book) {
  const { layout, library, sections, layoutSettings } = book;
  return {
    layoutSettings,
    pages: layout.pages,
    library: library.map(({ id, selected, tags }) => [id, selected, tags] as const).sort(),
    sections: sections.map((section) => ({ ...section, id: undefined })),
  };
}

const placedIds = ({ layout }: Book) =>
  layout.pages.flatMap(({ resources }) => resources.map((item) => item.placeableResourceId));

class RandomCustomer {
  private readonly random: SeededRandom;
  private added = 0;

  constructor(seed: number) {
    this.random = seededRandom(seed);
  }

  async act(): Promise<void> {
    await this.random.pick([
      () => this.design(),
      () => this.design(),
      () => this.visitChapters(),
      () => this.visitChapters(),
      () => this.walkThroughHistory(),
      () => this.save(),
      () => this.reopenAutosave(),
    ])();
    expectSoundBook();
  }

  private design(): void {
    const before = workOf(currentBook());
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
    this.expectUndoneTo(before);
  }

  private async visitChapters(): Promise<void> {
    const before = workOf(currentBook());
    const visit = TestBed.inject(PhotobookVisit);
    visit.begin();
    for (let edits = 1 + this.random.below(4); edits > 0; edits--) this.editChapters();
    // Whatever state the chapters are in, it can be stored.
    await TestBed.inject(PhotobookRegistration).toStored();
    if (this.random.below(4) === 0) {
      visit.discard();
      expect(workOf(currentBook())).toEqual(before);
    } else {
      visit.commit();
      this.expectUndoneTo(before);
    }
  }

  private editChapters(): void {
    const sections = TestBed.inject(SectionPersistor);
    const library = TestBed.inject(LibraryPersistor);
    const history = TestBed.inject(UndoRedoHistoryActions);
    const book = currentBook();
    const section = this.random.pick(book.sections);
    const photo = this.random.pick(book.library.filter(isPhotoEntry));
    history.createSnapshotFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY).unwrap();
    this.random.pick([
      () => library.toggleImageSelection(photo.id),
      () => library.placePhotoOnDoublePage(photo.id),
      () => section && sections.toggleSectionSelection(section.id),
      () => section && book.sections.length > 2 && sections.deleteSectionAndImages(section),
      () => sections.addEmptySection(this.random.below(book.sections.length + 1)),
      () => sections.setSections(book.sections.toReversed()),
      () => this.movePhotos(book),
      () => section && this.addPhoto(section.id),
      () => section && this.designSection(section.id),
      () => this.coverWith(photo.id),
      () => history.undoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY).unwrap(),
      () => history.redoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY),
    ])();
  }

  private movePhotos({ sections }: Book): void {
    const [from, to] = [this.random.below(sections.length), this.random.below(sections.length)];
    const moved = sections[from]?.items.slice(0, 2) ?? [];
    const rest = sections.map(({ items, ...section }, index) => ({
      ...section,
      items: [...items.filter((id) => !moved.includes(id)), ...(index === to ? moved : [])],
    }));
    TestBed.inject(SectionPersistor).setSections(rest);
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

  /** Back and forth once, so that the walk goes on from where it was. */
  private expectUndoneTo(before: ReturnType<typeof workOf>): void {
    const after = workOf(currentBook());
    const history = TestBed.inject(UndoRedoHistoryActions);
    if (after.layout === before.layout) return;
    history.undoFor(PHOTOBOOK_HISTORY_KEY).unwrap();
    expect(workOf(currentBook())).toEqual(before);
    history.redoFor(PHOTOBOOK_HISTORY_KEY);
    expect(workOf(currentBook())).toEqual(after);
  }

  private walkThroughHistory(): void {
    const history = TestBed.inject(UndoRedoHistoryActions);
    const seen = [workOf(currentBook())];
    for (let steps = this.random.below(6); steps > 0; steps--) {
      if (!history.undoFor(PHOTOBOOK_HISTORY_KEY).unwrap()) break;
      expectSoundBook();
      seen.push(workOf(currentBook()));
    }
    const isLeftUndone = this.random.below(2) === 0;
    if (isLeftUndone) return;
    for (const work of seen.reverse().slice(1)) {
      history.redoFor(PHOTOBOOK_HISTORY_KEY);
      expect(workOf(currentBook())).toEqual(work);
    }
  }

  private async save(): Promise<void> {
    const before = looksOf(currentBook());
    const { id } = currentBook();
    (await TestBed.inject(PhotobookRegistration).save()).unwrap();
    expect(looksOf(currentBook())).toEqual(before);
    const result = (await TestBed.inject(ProjectCrudService).readProject(id)).unwrap();
    if (result.type === 'success') await this.open(result.projectModel, false);
    expect(looksOf(currentBook())).toEqual(before);
  }

  private async reopenAutosave(): Promise<void> {
    const before = looksOf(currentBook());
    const autosaves = TestBed.inject(AutosavePersistenceApi);
    await autosaves.createAutosave(await TestBed.inject(PhotobookRegistration).toStored());
    await device.start();
    const autosave = await TestBed.inject(AutosavePersistenceApi).getAutosave();
    await this.open(autosave.unwrap() as ProjectModel, true);
    expect(looksOf(currentBook())).toEqual(before);
  }

  private async open(stored: ProjectModel, fromAutosave: boolean): Promise<void> {
    (await TestBed.inject(ProjectOpenService).openProject(stored, fromAutosave)).unwrap();
  }
}

function expectSoundBook(): void {
  const book = currentBook();
  const library = new Map(book.library.map((entry) => [entry.id, entry]));
  const items = book.sections.flatMap((section) => section.items);
  const { frontCoverResourceIds, backCoverResourceIds } = book.layoutSettings;
  const used = [...items, ...frontCoverResourceIds, ...backCoverResourceIds];
  const photos = book.library.filter(isPhotoEntry).map(({ id }) => id);
  expect(new Set(used).size, 'each photo has one place').toBe(used.length);
  expect(new Set(used), 'no photo is lost').toEqual(new Set(photos));
  expect(placedIds(book).filter((id) => !library.get(id)?.selected)).toEqual([]);
}

const device = newBookDevice();

describe('a book in the hands of a random customer', () => {
  it.each([1, 2, 3, 4, 5, 6, 7, 8])('loses nothing (seed %i)', async (seed) => {
    await device.start();
    await createBook(newPhotos(24));
    const customer = new RandomCustomer(seed);
    TestBed.inject(ProjectDesignSettingsActions).setTitle('Sea');
    TestBed.inject(ProjectDesignSettingsActions).forcePersist();
    for (let step = 0; step < STEPS; step++) await customer.act();
  });
});
