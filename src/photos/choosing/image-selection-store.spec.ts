import { TestBed } from '@angular/core/testing';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { newPhoto } from '../testing/photo-fixture';
import { ImageSelectionPersistor, ImageSelectionQuery } from './image-selection-store';

const errorOf = (resourceId: string): ResourceWarning => ({
  type: WarningKind.Resource,
  warning: WarningType.INVALID_IMAGE,
  resourceId,
});

it('tells which of the chosen photos are selected, and what is wrong with them', () => {
  const query = TestBed.inject(ImageSelectionQuery);
  const persistor = TestBed.inject(ImageSelectionPersistor);
  const seen: unknown[] = [];
  const subscription = query.selectedPhotos$.subscribe((photos) =>
    seen.push(photos.map(({ id }) => id)),
  );
  persistor.setSelectedPhotos(['c', 'gone', 'a']);
  const photos = ['a', 'b', 'c'].map((id) => newPhoto(id));
  persistor.setChosenPhotos({ photos, errors: [errorOf('b'), errorOf('a')] });
  subscription.unsubscribe();

  expect(seen).toEqual([[], ['c', 'a']]);
  expect(query.selectedPhotoErrors()).toEqual([errorOf('a')]);
  expect(query.allChosenPhotos$.value).toEqual({ photos, errors: [errorOf('b'), errorOf('a')] });
});
