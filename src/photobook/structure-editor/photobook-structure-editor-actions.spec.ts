import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Degree } from '@/core/geometry/units';
import { toPhotoResource } from '@/model/project/photo';
import { LibraryPersistor } from '@/photos/library/library-store';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import {
  SECTION_ID,
  StructureEditorAddImagesComponent,
} from '@/photos/structure-editor/structure-editor-add-images';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { PhotobookVisit } from '../project/photobook-visit';
import { createBook, currentBook, newBookDevice } from '../testing/book-device';
import { PhotobookStructureEditorActions } from './photobook-structure-editor-actions';
import { SectionDeleteDialogComponent } from './section-delete-dialog';

const device = newBookDevice();
const actions = () => TestBed.inject(PhotobookStructureEditorActions);

beforeEach(async () => {
  await device.start();
  await createBook();
  TestBed.inject(PhotobookVisit).begin();
});

it('deletes a chapter with its photos only when the customer wants to, and brings them back', async () => {
  const before = currentBook();
  const [first] = before.sections;
  if (!first) throw new Error('There is no chapter');
  device.dialogs.expect(SectionDeleteDialogComponent, () => DialogResult.Cancel);
  await actions().deleteSection(first);
  expect(currentBook()).toEqual(before);

  device.dialogs.expect(SectionDeleteDialogComponent, () => DialogResult.Confirm);
  await actions().deleteSection(first);
  expect(currentBook().sections).toHaveLength(before.sections.length - 1);
  actions().history.undo();
  expect(currentBook()).toEqual(before);
});

it('leaves a book that can be opened when its last chapter goes', async () => {
  for (const section of currentBook().sections) {
    device.dialogs.expect(SectionDeleteDialogComponent, () => DialogResult.Confirm);
    await actions().deleteSection(section);
  }
  TestBed.inject(PhotobookVisit).commit();
  expect(currentBook().sections).toEqual([]);
  expect(currentBook().layout.pages.length).toBeGreaterThan(0);
});

it('takes photos of a deleted chapter off the cover, unless the customer has put them there', async () => {
  const coverPhoto = () => {
    const { layoutSettings, library } = currentBook();
    const [id] = layoutSettings.frontCoverResourceIds;
    return library.find((entry) => entry.id === id)?.resource.id;
  };
  const openDialog = vi.spyOn(device.dialogs, 'openDialog');
  const deleteFirst = async () => {
    const [section] = currentBook().sections;
    if (!section) throw new Error('There is no chapter');
    device.dialogs.expect(SectionDeleteDialogComponent, () => DialogResult.Confirm);
    await actions().deleteSection(section);
    return openDialog.mock.lastCall?.[1];
  };
  expect(coverPhoto()).toBe('gallery-0');
  expect(await deleteFirst()).toMatchObject({ staysOnCover: false });
  expect(coverPhoto()).toBe('gallery-7');

  const putOnCover = (place: number) =>
    TestBed.inject(PhotobookPersistedDesignSettingsActions).updateSettingsAndCloneCovers({
      frontCoverResourceIds: currentBook().sections[0]?.items.slice(place, place + 1),
    });
  const [best = ''] = currentBook().sections[0]?.items ?? [];
  TestBed.inject(LibraryPersistor).setImagePlacementOf(best, { frameRotation: Degree(90) });
  putOnCover(0);
  expect(await deleteFirst()).toMatchObject({ staysOnCover: true });
  expect(coverPhoto()).toBe('gallery-7');
  putOnCover(3);
  expect(await deleteFirst()).toMatchObject({ staysOnCover: true });
  expect(coverPhoto()).toBe('gallery-17');
});

it('brings a chapter that was left out back with the photo that is chosen there', () => {
  const before = currentBook();
  const { id: sectionId = '', items = [] } = before.sections[0] ?? {};
  const [selected = '', leftOut = ''] = items;
  actions().toggleImageSelection(leftOut);
  for (const id of [selected, leftOut]) {
    actions().toggleSectionSelection(sectionId);
    actions().toggleImageSelection(id);
    expect(currentBook().sections[0]?.selected).toBe(true);
  }
  expect(currentBook()).toEqual(before);
});

it('adds photos to the end of a chapter, each in a group of its own', () => {
  const before = currentBook();
  const photos = [newPhoto('new'), toPhotoResource(newPhoto('from the project'))];
  actions().addImages(before.sections[0]?.id ?? '', { photos, errors: [] });
  const added = currentBook().sections[0]?.items.slice(-2) ?? [];
  const entries = currentBook().library.filter(({ id }) => added.includes(id));
  expect(entries.map(({ selected }) => selected)).toEqual([true, true]);
  const groups = entries.map(
    ({ resource }) => JSON.stringify(resource).match(/"groupId":\d+/)?.[0],
  );
  expect(new Set(groups).size).toBe(2);
  actions().history.undo();
  expect(currentBook()).toEqual(before);
});

it('adds chosen photos once, however often their screen is asked whether it may be left', () => {
  const [section] = currentBook().sections;
  const data = { [SECTION_ID]: section?.id };
  const injector = createEnvironmentInjector(
    [
      { provide: ActivatedRoute, useValue: { snapshot: { data } } },
      { provide: StructureEditorActions, useExisting: PhotobookStructureEditorActions },
    ],
    TestBed.inject(EnvironmentInjector),
  );
  const screen = injector.runInContext(() => new StructureEditorAddImagesComponent());
  screen['select']({ photos: [newPhoto('new')], errors: [] });
  screen.commit();
  screen.commit();
  expect(currentBook().sections[0]?.items).toHaveLength((section?.items.length ?? 0) + 1);
});
