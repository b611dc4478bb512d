import { TestBed } from '@angular/core/testing';
import { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageBasedProjectModel, ProjectModel } from '@/model/project/stored-project';
import { isPhotoProjectResource } from '@/model/project/stored-resources';
import { contentOfProject } from '@/projects/migrations/testing/content-of-project';
import { migrateProject, products } from '@/projects/migrations/testing/migrate-project';
import {
  type OnDemandBundleState,
  OnDemandBundlesStore,
} from '@/resources/on-demand/on-demand-bundles-store';
import { backendToManualMode } from './backend-to-manual-mode';
import { ManualModeToBackendQuery } from './manual-mode-to-backend-query';

const textDefaults = {
  fontFamily: 'lv-Roboto',
  fontSize: PX(16),
  textColor: '#000000',
  textAlign: 'left',
  bold: false,
  italic: false,
  underline: false,
} as const;

const poster = products.find(({ key }) => key === 'POSTER');
assertDefined(poster);

async function openFile(version: number): Promise<PageBasedProjectModel> {
  const file = (await import(
    `../../../projects/migrations/testing/old-projects/version-${version}.json`
  )) as { default: ProjectModel };
  const { project } = await migrateProject(file.default);
  // Its files are in the shop; only their versions are stored.
  const bundle = {
    id: 'kraft-paper',
    files: [],
    downloaded: true,
  } as unknown as OnDemandBundleState;
  TestBed.inject(OnDemandBundlesStore).set([bundle]);
  if (!isPageBasedProjectModel(project)) throw new Error(`${project.type} is not designed by hand`);
  return project;
}

async function storeAgain(project: PageBasedProjectModel): Promise<PageBasedProjectModel> {
  assertDefined(poster);
  const contentAreas = project.pages.map(({ designRegionId }, index) => {
    const width = { from: 300, to: 300 } as never;
    return { name: `page-${index}`, contentLayout: designRegionId, width };
  });
  const context = { textDefaults, predefinedLayouts: new Map() };
  const document = backendToManualMode(project, { ...poster, contentAreas }, context);
  const photos = project.resources.filter(isPhotoProjectResource);
  return TestBed.inject(ManualModeToBackendQuery).manualModeToBackend(document, photos, []);
}

/** Old versions did not always list the backgrounds first, below which nothing lies. */
function contentOf(project: PageBasedProjectModel) {
  assertDefined(poster);
  return contentOfProject(project, poster).map((page) => page.split(', ').toSorted());
}

it.each([7, 9, 10, 11, 14, 16, 18, 20, 22])(
  'a project that was designed by hand in version %i is the same after it was stored again',
  async (version) => {
    const project = await openFile(version);
    const stored = await storeAgain(project);
    expect(contentOf(stored)).toEqual(contentOf(project));
    expect(await storeAgain(stored)).toEqual(stored);
  },
);
