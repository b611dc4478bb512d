import type { PageResource, ProjectModel } from '@/model/project/stored-project';
import type { StoredCalendarium, StoredPhoto } from '@/model/project/stored-resources';
import { newStoredNotebook } from '../testing/notebook';
import { isPrintedAlike } from './printed-content';

const photo = (id: string, url?: string) =>
  ({ id, type: 'photoProjectResource', url }) as StoredPhoto;
const grid = (id: string, month = 4) =>
  ({ id, type: 'calendariumProjectResource', year: 2027, month }) as StoredCalendarium;
const places = (...resourceIds: readonly string[]) =>
  resourceIds.map(
    (resourceId) =>
      ({
        id: `place of ${resourceId.slice(0, 4)}`,
        resourceId,
        frameAspectRatio: 4 / 3,
      }) as PageResource,
  );

const project = newStoredNotebook('diary', 'first', {
  resources: [photo('sea', '/sea.jpg'), photo('hill'), grid('grid of today')],
  pageResources: places('sea', 'grid of today'),
});

it.each<[string, boolean, object]>([
  [
    'a save and an update',
    true,
    {
      id: 'cloud',
      name: 'Journal',
      contentVersion: 3,
      lastModifiedDate: new Date(0),
      clientVersion: '2.0.0',
      productDataVersion: 'new',
      fileVersions: { frame: 2 },
    },
  ],
  [
    'opening, and a build that draws grids anew',
    true,
    {
      resources: [grid('grid of tomorrow'), photo('hill'), photo('sea')],
      pageResources: places('sea', 'grid of tomorrow').map((place) => ({
        ...place,
        frameAspectRatio: 1 / 0.75 + Number.EPSILON,
      })),
    },
  ],
  ['another photo', false, { pageResources: places('hill', 'grid of today') }],
  ['another month', false, { resources: [photo('sea'), photo('hill'), grid('grid of today', 5)] }],
  ['another add-on', false, { selectedAddOns: [{ addOnOptionProductKey: 'GOLD' }] }],
])('after %s a project is printed alike: %s', (_change, isAlike, change) => {
  const changed = { ...project, ...change } as ProjectModel;
  expect(isPrintedAlike(project, changed)).toBe(isAlike);
});
