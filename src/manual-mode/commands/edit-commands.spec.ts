import { TestBed } from '@angular/core/testing';
import { ProjectPhotosActions } from '../document/project-photos-actions';
import { newDocument, photoNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeSelectionPersistor } from '../view/selection';
import { EditCommands } from './edit-commands';

it('removes photos from the project only while nothing on the page is selected', () => {
  openDocument(newDocument(poster, [[photoNode('photo', 'lake')]]));
  const { remove, removePhotos } = TestBed.inject(EditCommands);
  const canRun = () => [remove.canRun(), removePhotos.canRun()];
  expect(remove.shortcut).toBe(removePhotos.shortcut);
  expect(canRun()).toEqual([false, false]);
  TestBed.inject(ProjectPhotosActions).setSelectedResources(['boat']);
  expect(canRun()).toEqual([false, true]);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['photo']);
  expect(canRun()).toEqual([true, false]);
});
