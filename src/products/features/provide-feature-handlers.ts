import type { Provider } from '@angular/core';
import { omit } from 'es-toolkit';
import { injectWhenCalled } from '@/core/inject-when-called';
import { FeatureHandler } from './feature-handler';
import * as featureNames from './feature-names';

const PROJECT_FEATURES = Object.values(
  omit(featureNames, ['SKIP_DESKTOP_IMAGE_SELECTION', 'SWITCH_TO_MANUAL_MODE']),
);

/** One thin entry for each feature; what it does is loaded when it is needed. */
export function provideFeatureHandlers(): Provider[] {
  return PROJECT_FEATURES.map((featureName) => ({
    provide: FeatureHandler,
    useFactory: () => createHandler(featureName),
    multi: true,
  }));
}

function createHandler(featureName: string): FeatureHandler {
  const changes = injectWhenCalled(async () => (await import('./feature-changes')).FeatureChanges);
  return {
    supportsFeature: (name) => name === featureName,
    initFeatureWithDefaultData: async () => (await changes()).defaultsOf(featureName),
    handleFeatureNotSupportedAnymore: async (project) =>
      (await changes()).remove(featureName, project),
  };
}
