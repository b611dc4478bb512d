import { TestBed } from '@angular/core/testing';
import { isPhotoEntry } from '@/model/project/library';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { createBook, currentBook, newBookDevice, styles } from '../testing/book-device';
import { PhotobookHistory } from './photobook-history';
import { PhotobookProjectQuery } from './photobook-project-store';
import { PhotobookVisit } from './photobook-visit';

const placedIds = () =>
  currentBook().layout.pages.flatMap(({ resources }) =>
    resources.map(({ placeableResourceId }) => placeableResourceId),
  );
const undo = () => TestBed.inject(PhotobookHistory).project.undo();
const redo = () => TestBed.inject(PhotobookHistory).project.redo();
const isChanged = () => TestBed.inject(PhotobookProjectQuery).hasUnsavedChanges();

beforeEach(async () => {
  await newBookDevice().start();
  await createBook();
});

describe('a new book', () => {
  it('shows each of its photos, and two of them on the cover', () => {
    const { library, layoutSettings, sections } = currentBook();
    const photos = library.filter(isPhotoEntry);
    expect(photos).toHaveLength(22);
    expect(sections.flatMap(({ items }) => items)).toHaveLength(20);
    expect(new Set(placedIds())).toEqual(new Set(photos.map(({ id }) => id)));
    expect(layoutSettings.frontCoverResourceIds).toHaveLength(1);
    expect(isChanged()).toBe(true);
  });
});

describe('a new design', () => {
  it('is one step with all that follows from it', () => {
    const before = currentBook();
    const design = TestBed.inject(ProjectDesignSettingsActions);
    design.setTitle('By the sea');
    design.setStyle(styles.dense.style);
    design.forcePersist();
    const after = currentBook();
    expect(after.name).toBe('By the sea');
    expect(after.layout.pages).not.toEqual(before.layout.pages);
    expect(after.layout.staticResources.length).toBeGreaterThan(0);

    undo();
    expect(currentBook()).toEqual({ ...before, name: 'By the sea' });
    redo();
    expect(currentBook()).toEqual(after);
  });

  it('leaves those pages and photos alone on which nothing changes', () => {
    const before = currentBook();
    const design = TestBed.inject(ProjectDesignSettingsActions);
    design.setTitle('By the sea');
    design.forcePersist();
    const after = currentBook();
    const isKept = (page: unknown, index: number) => page === before.layout.pages[index];
    expect(after.layout.pages.map(isKept)).toEqual(before.layout.pages.map((_, i) => i > 0));
    expect(after.library.slice(0, before.library.length)).toEqual(before.library);
    expect(after.library[0]).toBe(before.library[0]);
  });
});

describe('a visit to the chapters', () => {
  const visit = () => TestBed.inject(PhotobookVisit);
  const deleteFirstSection = () => {
    const [first] = currentBook().sections;
    if (first) TestBed.inject(SectionPersistor).deleteSectionAndImages(first);
    return first?.items ?? [];
  };

  it('is one step of the book, unless nothing has changed', () => {
    const before = currentBook();
    visit().begin();
    visit().commit();
    undo();
    expect(currentBook()).toEqual(before);

    visit().begin();
    const deleted = deleteFirstSection();
    visit().commit();
    expect(deleted.length).toBeGreaterThan(0);
    expect(placedIds()).not.toContain(deleted[0]);
    undo();
    expect(currentBook()).toEqual(before);
  });

  it('gives new first pages to the chapters that are still shown', () => {
    const startsOf = () => currentBook().sections.map(({ startPage }) => startPage);
    const [first, second] = startsOf();
    visit().begin();
    TestBed.inject(SectionPersistor).toggleSectionSelection(currentBook().sections[0]?.id ?? '');
    visit().commit();
    expect([first, second]).toEqual([1, expect.any(Number)]);
    expect(startsOf().slice(0, 2)).toEqual([undefined, 1]);
  });

  it('can be given up, with all that could be redone before', () => {
    const design = TestBed.inject(ProjectDesignSettingsActions);
    design.setTitle('By the sea');
    design.forcePersist();
    const titled = currentBook();
    undo();
    visit().begin();
    deleteFirstSection();
    visit().discard();
    redo();
    expect(currentBook()).toEqual(titled);
  });

  it('can still be given up whole when the customer wanted to leave, but stayed', () => {
    const before = currentBook();
    visit().begin();
    deleteFirstSection();
    visit().commit();
    expect(visit().hasChanges()).toBe(true);
    deleteFirstSection();
    visit().discard();
    expect(currentBook()).toEqual(before);
    expect(visit().hasChanges()).toBe(false);
    undo();
    expect(currentBook()).toEqual(before);
  });

  it('changes the book at once, before its pages follow', () => {
    TestBed.inject(LibraryPersistor).toggleImageSelection(placedIds()[3] ?? '');
    expect(TestBed.inject(PhotobookProjectQuery).isLaidOut()).toBe(false);
  });
});
