import { findProjectResourceAsync } from './page-photos';
import type { BookProjectModel, PageResource, StoredPage } from './stored-project';
import type { StoredPhoto } from './stored-resources';

const photo = (id: string): StoredPhoto => ({
  id,
  type: 'photoProjectResource',
  mimeType: 'image/jpeg',
  photoMetadata: '{}',
  structureData: { value: 0, quality: 0, groupId: -1 },
});

const placed = (resourceId: string, width: number) =>
  ({
    id: `placed ${resourceId}`,
    resourceId,
    framePlacement: { centerX: 0, centerY: 0, width, height: 10 },
  }) as PageResource;

const page = (...resourceIds: string[]) =>
  ({ resources: resourceIds.map((id) => `placed ${id}`) }) as Partial<StoredPage>;

const project = {
  type: 'book',
  pages: [page(), page('small', 'large'), page('huge')],
  pageResources: [placed('small', 10), placed('large', 20), placed('huge', 90)],
  resources: [photo('unplaced'), photo('small'), photo('large'), photo('huge')],
} as unknown as BookProjectModel;

it('takes the largest accepted photo of the first page that has one', async () => {
  const found = await findProjectResourceAsync(project, async (placements) => placements);
  expect(found?.id).toBe('large');
});

it('takes any photo of the project when none is accepted', async () => {
  const found = await findProjectResourceAsync(project, async () => []);
  expect(found?.id).toBe('unplaced');
});
