import { TestBed } from '@angular/core/testing';
import { MissingProductHandlerAction } from '@/model/missing-product-handler';
import type { PageBasedProjectModel, StoredFeatureData } from '@/model/project/stored-project';
import { newCatalogue, newProduct } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { FeatureHandler, FeatureRemovalDecision } from './feature-handler';
import { MissingFeatureHandlerService } from './missing-feature-handler-service';

const asked: string[] = [];

/** Takes a feature out, except where the customer is to refuse. */
function handlerOf(
  name: string,
  defaults: StoredFeatureData = {},
  refuses = false,
): FeatureHandler {
  return {
    supportsFeature: (feature) => feature === name,
    initFeatureWithDefaultData: () => Promise.resolve(defaults),
    handleFeatureNotSupportedAnymore: (project) => {
      asked.push(name);
      if (refuses) return Promise.resolve({ action: FeatureRemovalDecision.Cancel });
      const enabledFeatures = project.enabledFeatures.filter((feature) => feature !== name);
      return Promise.resolve({
        action: FeatureRemovalDecision.Confirm,
        updatedProject: { ...project, enabledFeatures },
      });
    },
  };
}

const handlers = [
  handlerOf('TEXT', { text: { modifiers: ['BOLD'] } }),
  handlerOf('ROTATE_PAGE', { rotatePage: { rotation: 0 } }),
  handlerOf('MOVE_PAGE'),
  handlerOf('CLIPARTS', {}, true),
];

async function check(allowedFeatures: readonly string[], enabledFeatures: readonly string[]) {
  asked.length = 0;
  await startProducts({
    catalogue: newCatalogue({ products: [newProduct('CARD', {}, { allowedFeatures })] }),
    providers: handlers.map((useValue) => ({ provide: FeatureHandler, useValue, multi: true })),
  });
  const project = {
    type: 'page-based',
    productKey: 'CARD',
    enabledFeatures,
    featureData: { text: { modifiers: [] } },
    lastModifiedDate: new Date(0),
  } as unknown as PageBasedProjectModel;
  return TestBed.inject(MissingFeatureHandlerService).checkForMissingProducts(project);
}

describe('the features of a stored project', () => {
  it('grow with its product without a reason to store it', async () => {
    expect(await check(['TEXT', 'UNKNOWN', 'ROTATE_PAGE'], ['TEXT'])).toMatchObject({
      action: MissingProductHandlerAction.None,
      modifiedProject: {
        enabledFeatures: ['TEXT', 'ROTATE_PAGE'],
        featureData: { text: { modifiers: [] }, rotatePage: { rotation: 0 } },
      },
    });
  });

  it('go when the product has lost them; those that nobody knows stay', async () => {
    expect(await check([], ['MOVE_PAGE', 'UNKNOWN', 'TEXT'])).toMatchObject({
      action: MissingProductHandlerAction.SaveChanges,
      modifiedProject: { enabledFeatures: ['UNKNOWN'] },
    });
    expect(asked).toEqual(['MOVE_PAGE', 'TEXT']);
  });

  it('stay all when the customer keeps one', async () => {
    const { action, modifiedProject } = await check([], ['CLIPARTS', 'TEXT']);
    expect(action).toBe(MissingProductHandlerAction.CancelProjectOpen);
    expect(modifiedProject).toBeUndefined();
    expect(asked).toEqual(['CLIPARTS']);
  });
});
