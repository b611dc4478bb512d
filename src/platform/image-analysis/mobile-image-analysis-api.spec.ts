import { TestBed } from '@angular/core/testing';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { ImageAnalysisOperation } from '@/core/platform-services/image-analysis-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { FILESYSTEM_PLUGIN } from '../files/filesystem-plugin';
import { MemoryCacheApi } from '../testing/memory-cache-api';
import { MemoryFilesystem } from '../testing/memory-filesystem';
import { AI_WRAPPER_PLUGIN, type AiWrapperPlugin } from './ai-wrapper-plugin';
import { MobileImageAnalysisApi } from './mobile-image-analysis-api';

const { CALCULATE_BLUR, CALCULATE_FINGERPRINT, CLASSIFY_CONTENT, CLASSIFY_FACE } =
  ImageAnalysisOperation;
const DOMAIN = CacheDomain.AVAILABLE_VERSIONED_RESOURCE_METADATA;

/** Finds one face in everything; its model for contents is damaged. */
function createPlugin() {
  const images = new Set<string>();
  const classifiers = new Set<string>();
  const plugin: AiWrapperPlugin = {
    loadImage: async ({ imagePath }) => {
      images.add(imagePath);
      return { imageId: imagePath };
    },
    unloadImage: async ({ imageId }) => void images.delete(imageId),
    createClassifier: async ({ modelPath }) => {
      if (modelPath.includes('content')) throw new Error('damaged');
      classifiers.add(modelPath);
      return { classifierId: modelPath };
    },
    deleteClassifier: async ({ classifierId }) => void classifiers.delete(classifierId),
    classifyImage: async () => ({ count: 1 }),
    calculateFingerprint: async () => ({ fingerprint: [1, 255] }),
    calculateExposure: async () => ({ exposure: 0 }),
    calculateBlurriness: async () => ({ blur: 2 }),
    calculateColorfulness: async () => ({ colorfulness: 30 }),
  };
  return { plugin, images, classifiers };
}

describe('MobileImageAnalysisApi', () => {
  let device: ReturnType<typeof createPlugin>;
  let api: MobileImageAnalysisApi;

  beforeEach(async () => {
    device = createPlugin();
    TestBed.configureTestingModule({
      providers: [
        { provide: AI_WRAPPER_PLUGIN, useValue: device.plugin },
        { provide: FILESYSTEM_PLUGIN, useValue: new MemoryFilesystem() },
        { provide: CacheApi, useClass: MemoryCacheApi },
        {
          provide: PowerManagementApi,
          useValue: { acquireWakelock: async () => {}, releaseWakelock: async () => {} },
        },
      ],
    });
    api = TestBed.inject(MobileImageAnalysisApi);
    await api.onPostResourceDownload();
  });

  it('measures and classifies a photo, wherever its address begins', async () => {
    await api.onAnalysisStart([CALCULATE_BLUR, CLASSIFY_FACE]);
    expect([...device.classifiers]).toEqual(['/library/tflite/ai-model-face.tflite']);

    const load = vi.spyOn(device.plugin, 'loadImage');
    for (const path of ['file:///DCIM/a.jpg', '/DCIM/a.jpg']) {
      const operations = [CALCULATE_BLUR, CALCULATE_FINGERPRINT, CLASSIFY_FACE];
      expect(await api.analyzeImage(path, operations)).toEqual({
        blur: 2,
        fingerprint: Uint8Array.of(1, 255),
        face: { count: 1 },
      });
      expect(load).toHaveBeenLastCalledWith({ imagePath: '/DCIM/a.jpg' });
    }

    api.onAnalysisFinished();
    expect(device.classifiers.size).toBe(0);
    expect(device.images.size).toBe(0);
  });

  it('does without a damaged classifier and has its files downloaded again', async () => {
    const cacheApi = TestBed.inject(CacheApi);
    for (const id of ['ai-model-content', 'ai-labels-content', 'ai-model-face']) {
      await cacheApi.setValue(DOMAIN, id, '{}');
    }

    await api.onAnalysisStart([CLASSIFY_CONTENT, CLASSIFY_FACE]);

    expect(await api.analyzeImage('a', [CLASSIFY_CONTENT])).toEqual({ content: {} });
    expect(await cacheApi.getDomain(DOMAIN)).toEqual([{ key: 'ai-model-face', value: '{}' }]);
  });

  it('frees a photo that failed and tells what failed first', async () => {
    const unload = vi.spyOn(device.plugin, 'unloadImage').mockRejectedValue(new Error('second'));
    vi.spyOn(device.plugin, 'calculateBlurriness').mockRejectedValue(new Error('first'));

    await expect(api.analyzeImage('a', [CALCULATE_BLUR])).rejects.toThrow('first');
    expect(unload).toHaveBeenCalledOnce();
  });
});
