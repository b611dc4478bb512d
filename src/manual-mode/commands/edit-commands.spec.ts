import { TestBed } from '@angular/core/testing';
import { ManualModePhotoGalleryActions } from '../model/manual-mode-photo-gallery-actions';
import { ManualModeSelectionPersistor } from '../model/manual-mode-selection';
import { newDocument, photoNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { EditCommands } from './edit-commands';

it('removes photos from the project only while nothing on the page is selected', () => {
  openDocument(newDocument(poster, [[photoNode('photo', 'lake')]]));
  const { remove, removePhotos } = TestBed.inject(EditCommands);
  const canRun = () => [remove.canRun(), removePhotos.canRun()];
  expect(remove.shortcut).toBe(removePhotos.shortcut);
  expect(canRun()).toEqual([false, false]);
  TestBed.inject(ManualModePhotoGalleryActions).setSelectedResources(['boat']);
  expect(canRun()).toEqual([false, true]);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['photo']);
  expect(canRun()).toEqual([true, false]);
});
