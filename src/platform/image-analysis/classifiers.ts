import { inject, Injectable } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { Classification } from '@/core/platform-services/image-analysis-api';
import { DeviceFiles, FileSyncMode, stripFileScheme } from '../files/device-files';
import { AI_WRAPPER_PLUGIN, ANALYSIS, type Classifier } from './ai-wrapper-plugin';

export type ClassifierKind = 'aesthetic' | 'content' | 'face';

interface ClassifierFiles {
  readonly modelPath: string;
  readonly labelsPath: string;
}

const KINDS: readonly ClassifierKind[] = ['aesthetic', 'content', 'face'];

/** The classifiers of the device, from their downloaded files to what they find in a picture. */
@Injectable({ providedIn: 'root' })
export class Classifiers {
  private readonly ai = inject(AI_WRAPPER_PLUGIN);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);
  private readonly files = new Map<ClassifierKind, ClassifierFiles>();
  private readonly loaded = new Map<ClassifierKind, Classifier>();

  /** Looks anew where the files lie; the resources have changed. */
  async findFiles(): Promise<void> {
    this.files.clear();
    for (const kind of KINDS) await this.findFilesOf(kind);
    this.logger.debug(ANALYSIS, 'loaded', this.files.size, 'classifier resources');
  }

  async load(kind: ClassifierKind): Promise<void> {
    this.logger.info(ANALYSIS, 'loading classifier', kind);
    const files = this.files.get(kind);
    if (!files) return;
    try {
      const classifier = await this.ai.createClassifier(files);
      this.logger.info(ANALYSIS, 'loaded classifier', kind, 'with id', classifier.classifierId);
      this.loaded.set(kind, classifier);
    } catch (error) {
      this.logger.error(ANALYSIS, 'classifier', kind, 'cannot be initialized', error);
      await this.forgetFilesOf(kind);
    }
  }

  /** An empty answer counts as not yet analysed, so the picture is asked about again later. */
  async classify(kind: ClassifierKind, imageId: string): Promise<Classification> {
    const classifier = this.loaded.get(kind);
    return classifier ? this.ai.classifyImage({ imageId, ...classifier }) : {};
  }

  unloadAll(): void {
    this.logger.info(ANALYSIS, 'unloading all loaded classifiers');
    const classifiers = [...this.loaded.values()];
    this.loaded.clear();
    for (const classifier of classifiers) {
      this.ai.deleteClassifier(classifier).catch((error: unknown) => {
        this.logger.warn(ANALYSIS, 'classifier was not unloaded', error);
      });
    }
  }

  private async findFilesOf(kind: ClassifierKind): Promise<void> {
    try {
      const modelPath = await this.pathOf(`tflite/${modelId(kind)}.tflite`);
      const labelsPath = await this.pathOf(`label/${labelsId(kind)}.label`);
      if (modelPath && labelsPath) this.files.set(kind, { modelPath, labelsPath });
    } catch (error) {
      this.logger.error(ANALYSIS, 'no files for classifier', kind, error);
    }
  }

  private async pathOf(file: string): Promise<string> {
    return stripFileScheme(
      await this.deviceFiles.getDeviceFileUri(file, FileSyncMode.NO_CLOUD_SYNC),
    );
  }

  /** The next update of the resources then takes the files for missing and downloads them again. */
  private async forgetFilesOf(kind: ClassifierKind): Promise<void> {
    this.logger.warn(ANALYSIS, 'clearing corrupted resources for Classifier', kind);
    const domain = CacheDomain.AVAILABLE_VERSIONED_RESOURCE_METADATA;
    try {
      await this.cacheApi.clearValue(domain, modelId(kind));
      await this.cacheApi.clearValue(domain, labelsId(kind));
    } catch (error) {
      const text = 'error while clearing corrupted resource for Classifier';
      this.logger.warn(ANALYSIS, text, kind, ':', error);
    }
  }
}

const modelId = (kind: ClassifierKind): string => `ai-model-${kind}`;
const labelsId = (kind: ClassifierKind): string => `ai-labels-${kind}`;
