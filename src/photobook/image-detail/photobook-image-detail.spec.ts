import {
  ApplicationRef,
  createComponent,
  createEnvironmentInjector,
  EnvironmentInjector,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Routes } from '@angular/router';
import { page } from 'vitest/browser';
import { Degree } from '@/core/geometry/units';
import { ImagePlacement, ImageTag } from '@/model/image-placement';
import { isPhotoEntry, type PlaceablePhoto } from '@/model/project/library';
import { ImageDetailComponent } from '@/photos/image-detail/image-detail';
import { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { withGroupId } from '@/photos/similar/similar-photos-service';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookHistory } from '../project/photobook-history';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';
import { PhotobookRegistration } from '../project/photobook-registration';
import { PhotobookVisit } from '../project/photobook-visit';
import { createBook, currentBook, newBookDevice } from '../testing/book-device';
import { PhotobookImageDetailActions } from './photobook-image-detail-actions';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';
import {
  overviewImageDetailRoutes,
  structureEditorImageDetailRoutes,
} from './photobook-image-detail-routes';

const history = () => TestBed.inject(PhotobookHistory);
const photoOf = (id: string | undefined) =>
  currentBook().library.find((entry) => entry.id === id) as PlaceablePhoto;
const idsInChapters = () => currentBook().sections.flatMap(({ items }) => items);

function openDetail([route]: Routes, id = '') {
  const injector = createEnvironmentInjector(
    route?.providers ?? [],
    TestBed.inject(EnvironmentInjector),
  );
  const actions = injector.get(PhotobookImageDetailActions);
  actions.open(new ImageDetailNavigationState({ id, hideUnUsedImages: false }));
  return { actions, injector, query: injector.get(PhotobookImageDetailQuery) };
}

beforeEach(async () => {
  await newBookDevice().start();
  await createBook();
  TestBed.inject(PhotobookRegistration).setProjectStore();
});

describe('a photo opened from the pages', () => {
  it('leaves no trace when it was only looked at', () => {
    const design = TestBed.inject(ProjectDesignSettingsActions);
    design.setTitle('By the sea');
    design.forcePersist();
    const titled = currentBook();
    history().project.undo();
    const before = currentBook();

    const { actions } = openDetail(overviewImageDetailRoutes, idsInChapters()[0]);
    actions.gotoNextImage();
    actions.saveChanges();
    expect(currentBook()).toEqual(before);
    history().project.redo();
    expect(currentBook()).toEqual(titled);
  });

  it('is not what the pages come back to when the customer has leafed on', () => {
    const persistor = TestBed.inject(PhotobookProjectPersistor);
    const [first] = idsInChapters();
    persistor.setPageToReturnTo(1, first);
    const { actions, query } = openDetail(overviewImageDetailRoutes, first);
    while (query.nextPhoto()) actions.gotoNextImage();
    actions.saveChanges();
    expect(persistor.takePageToReturnTo()).toBe(currentBook().layout.pages.length - 1);
  });

  it('changes the pages when it is left, and all at once takes it back', () => {
    const before = currentBook();
    const { actions, query } = openDetail(overviewImageDetailRoutes, idsInChapters()[4]);
    actions.putOnCover('front');
    actions.placeOnPage(ImageTag.DOUBLE_PAGE_IMAGE);
    expect(query.isOnCover('front')).toBe(true);
    actions.saveChanges();

    const [cover] = currentBook().layoutSettings.frontCoverResourceIds;
    expect(photoOf(cover).resource).toEqual(photoOf(idsInChapters()[4]).resource);
    expect(JSON.stringify(currentBook().layout.pages[0])).toContain(cover);
    history().project.undo();
    expect(currentBook()).toEqual(before);
  });

  it('is on the cover as it was edited afterwards', () => {
    const [id] = idsInChapters().slice(4);
    const { actions } = openDetail(overviewImageDetailRoutes, id);
    actions.putOnCover('front');
    const { imagePlacement } = photoOf(id);
    const turned = new ImagePlacement({ ...imagePlacement, frameRotation: Degree(90) });
    actions.updateImages([{ ...photoOf(id), imagePlacement: turned }]);
    actions.saveChanges();
    const [cover] = currentBook().layoutSettings.frontCoverResourceIds;
    expect(photoOf(cover).imagePlacement).toEqual(turned);
    expect(currentBook().library).toHaveLength(22);
  });

  it('takes its own copy off the cover, and only there', () => {
    const { actions, query } = openDetail(overviewImageDetailRoutes, idsInChapters()[4]);
    actions.putOnCover('front');
    actions.putOnCover('back');
    actions.removeFromCovers(['front']);
    expect(query.coverPhotosOn('front')).toEqual([]);
    expect(query.isOnCover('back')).toBe(true);
    actions.saveChanges();
    expect(currentBook().library.filter(isPhotoEntry)).toHaveLength(21);
  });
});

it('shows the copy on a cover by itself, and drops it when it was deselected', () => {
  const [cover] = currentBook().layoutSettings.frontCoverResourceIds;
  const { actions, query } = openDetail(overviewImageDetailRoutes, cover);
  expect([query.coverSide(), query.previousPhoto(), query.nextPhoto()]).toEqual([
    'front',
    undefined,
    undefined,
  ]);
  actions.toggleImageSelection();
  expect(query.selectedPhoto()?.id).toBe(cover);
  const { resource } = photoOf(cover);
  actions.saveChanges();
  expect(currentBook().layoutSettings.frontCoverResourceIds).toEqual([]);
  expect(photoOf(cover)).toBeUndefined();
  expect(query.selectedPhoto()?.resource.id).toBe(resource.id);
  expect(idsInChapters()).toContain(query.selectedPhoto()?.id);
});

it('leads back to the cover from which its photo was taken', () => {
  const persistor = TestBed.inject(PhotobookProjectPersistor);
  const [cover] = currentBook().layoutSettings.frontCoverResourceIds;
  persistor.setPageToReturnTo(0, cover);
  const { actions } = openDetail(overviewImageDetailRoutes, cover);
  actions.toggleImageSelection();
  actions.saveChanges();
  expect(persistor.takePageToReturnTo()).toBe(0);
});

it('lets every button work at once while a menu is open', async () => {
  const [first, second] = idsInChapters();
  const { injector, query } = openDetail(overviewImageDetailRoutes, first);
  const screen = createComponent(ImageDetailComponent, { environmentInjector: injector });
  document.body.append(screen.location.nativeElement as HTMLElement);
  TestBed.inject(ApplicationRef).attachView(screen.hostView);
  await page.getByRole('button', { name: 'IMAGE.PLACE.NAME' }).click();
  await expect.element(page.getByText('IMAGE.PLACE.TITLE')).toBeVisible();
  await page.getByRole('button', { name: 'IMAGE.NEXT' }).click();
  expect(query.selectedPhoto()?.id).toBe(second);
  await expect.element(page.getByText('IMAGE.PLACE.TITLE')).not.toBeInTheDocument();
  screen.destroy();
});

it('keeps the way back when no photo is left', () => {
  const { actions, injector } = openDetail(overviewImageDetailRoutes, idsInChapters()[0]);
  TestBed.inject(LibraryPersistor).replaceAllImages([]);
  actions.saveChanges();
  const screen = createComponent(ImageDetailComponent, { environmentInjector: injector });
  screen.changeDetectorRef.detectChanges();
  const element = screen.location.nativeElement as HTMLElement;
  expect(element.querySelector('.none-left')).not.toBeNull();
  expect(element.querySelector('lv-navbar-menu button')).not.toBeNull();
  screen.destroy();
});

describe('a photo opened from the chapters', () => {
  beforeEach(() => TestBed.inject(PhotobookVisit).begin());

  it('is one step among those of the chapters, if anything was changed', () => {
    const [first] = idsInChapters();
    openDetail(structureEditorImageDetailRoutes, first).actions.saveChanges();
    expect(history().sections.canUndo()).toBe(false);

    const before = currentBook();
    const { actions } = openDetail(structureEditorImageDetailRoutes, first);
    actions.toggleImageSelection();
    actions.gotoNextImage();
    actions.toggleImageSelection();
    actions.saveChanges();
    expect(history().project.canUndo()).toBe(false);
    history().sections.undo();
    expect(currentBook()).toEqual(before);
  });

  it('brings back its chapter that was left out', () => {
    const [chapter] = currentBook().sections;
    const [id] = chapter?.items ?? [];
    TestBed.inject(SectionPersistor).toggleSectionSelection(chapter?.id ?? '');
    const { actions, query } = openDetail(structureEditorImageDetailRoutes, id);
    expect(query.isUsed()).toBe(false);
    actions.toggleImageSelection();
    expect(query.isUsed()).toBe(true);
    expect(currentBook().sections[0]?.selected).toBe(true);
  });

  it('stands for itself once it is used, though it looks like a better one', () => {
    const [better, other] = idsInChapters().map(photoOf) as [PlaceablePhoto, PlaceablePhoto];
    const structureData = { ...better.resource.structureData, quality: 1, groupId: 500 };
    TestBed.inject(LibraryPersistor).upsertImages([
      { ...better, resource: { ...better.resource, structureData } },
      withGroupId({ ...other, selected: false }, 500),
    ]);

    const { actions, query } = openDetail(structureEditorImageDetailRoutes, other.id);
    expect(query.similarPhotos()).toHaveLength(2);
    actions.gotoPreviousImage();
    expect(photoOf(other.id).resource.structureData.groupId).toBe(500);
    actions.gotoNextImage();
    actions.toggleImageSelection();
    actions.gotoPreviousImage();
    expect(photoOf(other.id).resource.structureData.groupId).toBe(501);
  });
});
