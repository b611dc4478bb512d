import { TestBed } from '@angular/core/testing';
import { constantValue$ } from '@/core/state/value-observable';
import type { PageBasedProjectModel, PageResource } from '@/model/project/stored-project';
import type { StoredBackgroundColor } from '@/model/project/stored-resources';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { newCatalogue, newProduct, newProductData } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { FeatureHandler, FeatureRemovalDecision } from './feature-handler';
import { provideFeatureHandlers } from './provide-feature-handlers';

const card = newProduct('CARD', {}, { addOns: [] });
const placed = (id: string, more = {}) => ({
  id,
  resourceId: id,
  tags: [],
  addOns: [],
  modificationFlags: [],
  imageStyle: { filters: [] },
  ...more,
});
const border = (type: string) => ({
  imageStyle: { filters: [], borderStyle: { type, width: 3, color: '#ABCDEF' } },
});

const project = {
  type: 'page-based',
  productKey: 'CARD',
  enabledFeatures: ['TEXT', 'MOVE_PAGE', 'BORDERS'],
  featureData: { text: { modifiers: [] }, rotatePage: { rotation: 90 } },
  selectedAddOns: [],
  resources: [
    { id: 'photo', type: 'photoProjectResource' },
    { id: 'text', type: 'richTextProjectResource' },
    { id: 'png', type: 'backgroundProjectResource', bundleId: 'png' },
    { id: 'svg', type: 'backgroundProjectResource', bundleId: 'svg' },
    { id: 'grid', type: 'calendariumV2ProjectResource' },
    { id: 'color', type: 'colorPageBackgroundProjectResource', color: '#123456' },
  ],
  pageResources: [
    placed('photo', { tags: ['BACKGROUND_IMAGE_FULL'], ...border('SIMPLE') }),
    placed('text'),
    placed('png'),
    placed('svg', border('COMPLEX')),
    placed('grid'),
  ],
  pages: [{ resources: ['photo', 'text', 'png', 'svg', 'grid'] }],
} as unknown as PageBasedProjectModel;

const featuresWithContent = [
  'BORDERS',
  'BORDER_SVG_RESOURCE',
  'CLIPARTS',
  'CALENDARIUM',
  'BACKGROUND',
  'BACKGROUND_PNG_RESOURCE',
  'BACKGROUND_SVG_RESOURCE',
  'BACKGROUND_USER_PHOTO_RESOURCE',
  'TEXT',
  'RAISED_PRINT_TEXT',
];

describe('a feature that a product does not allow any more', () => {
  const openDialog = vi.fn();

  beforeEach(async () => {
    openDialog.mockReset().mockResolvedValue(DialogResult.Confirm);
    const background = {
      requireBundle: (id: string) => constantValue$({ fileIds: { [`${id}BackgroundId`]: id } }),
    };
    await startProducts({
      catalogue: newCatalogue({ products: [card] }),
      productData: [newProductData(card)],
      providers: [
        provideFeatureHandlers(),
        { provide: PortalService, useValue: { openDialog } },
        { provide: OnDemandBundlesQuery, useValue: { background } },
      ],
    });
  });

  const handlerOf = (name: string) => {
    const handler = TestBed.inject(FeatureHandler).find((it) => it.supportsFeature(name));
    if (!handler) throw new Error(`Nobody knows ${name}`);
    return handler;
  };

  async function remove(name: string, from = project): Promise<PageBasedProjectModel> {
    const removal = await handlerOf(name).handleFeatureNotSupportedAnymore(from);
    if (removal.action === FeatureRemovalDecision.Cancel) throw new Error('It was refused');
    return removal.updatedProject;
  }

  it.each([
    ['TEXT', 'text'],
    ['BACKGROUND_PNG_RESOURCE', 'png'],
    ['BACKGROUND_SVG_RESOURCE', 'svg'],
  ])('%s goes with its content, and only with that', async (name, removedId) => {
    const { resources, pageResources, pages, enabledFeatures } = await remove(name);
    const others = project.resources.map(({ id }) => id).filter((id) => id !== removedId);
    expect(resources.map(({ id }) => id)).toEqual(others);
    const places = others.filter((id) => id !== 'color');
    expect(pageResources.map(({ id }) => id)).toEqual(places);
    expect(pages[0]?.resources).toEqual(places);
    expect(enabledFeatures).not.toContain(name);
    expect(openDialog).toHaveBeenCalledOnce();
  });

  it.each([
    ['BORDERS', ['NONE', 'NONE']],
    ['BORDER_SVG_RESOURCE', ['SIMPLE', 'NONE']],
  ])('%s leaves photos with these borders: %j', async (name, types) => {
    const { pageResources } = await remove(name);
    const borders = pageResources.map(({ imageStyle }) => imageStyle.borderStyle?.type);
    expect(borders.filter(Boolean)).toEqual(types);
  });

  it('that lets photos be backgrounds leaves them on their pages', async () => {
    const { pageResources } = await remove('BACKGROUND_USER_PHOTO_RESOURCE');
    expect(pageResources[0]).toMatchObject({ id: 'photo', tags: [] });
  });

  it.each(['MOVE_PAGE', 'ROTATE_PAGE', 'RAISED_PRINT_TEXT'])(
    '%s is gone without a question where nothing is lost',
    async (name) => {
      await remove(name);
      expect(openDialog).not.toHaveBeenCalled();
    },
  );

  it('is asked about only where a project with nothing but a text has something of it', async () => {
    let left: PageBasedProjectModel = {
      ...project,
      resources: [
        ...project.resources.filter(({ id }) => id === 'text'),
        { ...project.resources.at(-1), color: '#ffffff' } as StoredBackgroundColor,
      ],
      pageResources: [placed('text', border('NONE'))] as unknown as PageResource[],
    };
    const withQuestion: string[] = [];
    for (const name of featuresWithContent) {
      left = await remove(name, left);
      if (openDialog.mock.calls.length > withQuestion.length) withQuestion.push(name);
    }
    expect(withQuestion).toEqual(['TEXT']);
  });

  it('stays when the customer refuses', async () => {
    openDialog.mockResolvedValue(DialogResult.Cancel);
    const removal = await handlerOf('TEXT').handleFeatureNotSupportedAnymore(project);
    expect(removal).toEqual({ action: FeatureRemovalDecision.Cancel });
  });
});
