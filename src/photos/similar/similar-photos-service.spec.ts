import { newPhotoEntry } from '../testing/photo-fixture';
import { SimilarPhotosService } from './similar-photos-service';

const entry = (id: string, groupId: number, quality: number, selected = false) =>
  newPhotoEntry(id, { structureData: { groupId, quality } }, { selected });

const photos = [
  entry('chosen', 3, 0.1, true),
  entry('better', 3, 0.9),
  entry('equal', 7, 0.5),
  entry('as equal', 7, 0.5),
  entry('worse', 7, 0.4),
  entry('chosen twice', 3, 0.2, true),
];

describe('similar photos', () => {
  const service = new SimilarPhotosService();

  it('are represented by the best, a selected one first', () => {
    const data = service.similarPhotosDataOf(photos);
    const shown = [...data.groups.values()].map(({ imageToDisplay }) => imageToDisplay.id);
    expect(shown).toEqual(['chosen twice', 'as equal']);
    const visible = photos.filter((each) => service.isPhotoVisibleInStructureEditor(each, data));
    expect(visible.map(({ id }) => id)).toEqual(['chosen', 'as equal', 'chosen twice']);
  });

  it('know their last group', () => {
    expect(service.maxGroupIdOf([...photos, entry('alone', -1, 0)])).toBe(7);
    expect(service.maxGroupIdOf([])).toBe(0);
  });
});
