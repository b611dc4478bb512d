import { isPhotoEntry } from '@/model/project/library';
import { NO_GROUP_ID } from '@/model/project/photo';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { withIndependentMonths } from './photos-of-several-months';

const monthOf = (...items: readonly string[]) => ({ id: items.join(), items, selected: true });

it('a photo of several months is no choice of similar ones, but still one picture', () => {
  const [lake, town] = ['lake', 'town'].map((id) =>
    newPhotoEntry(id, { structureData: { groupId: 7 } }),
  );
  if (!lake || !town) throw new Error('There are no photos');
  const library = [lake, { ...lake, id: 'lake again' }, town, { ...town, id: 'cover' }];
  const months = [monthOf('lake'), monthOf('lake again', 'town')];
  const photos = withIndependentMonths(library, months).filter(isPhotoEntry);

  expect(photos.map(({ resource }) => resource.structureData.groupId)).toEqual([
    NO_GROUP_ID,
    NO_GROUP_ID,
    7,
    7,
  ]);
  expect(photos[0]?.resource).toBe(photos[1]?.resource);
});
