import { inject, Injectable } from '@angular/core';
import { raceWithTimeout, TimeoutException } from '@/core/async/timing';
import { Logger, NamedLogger } from '@/core/logger/logger';
import {
  ImageAnalysisApi,
  ImageAnalysisOperation,
  type ImageAnalysisResult,
} from '@/core/platform-services/image-analysis-api';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { stripFileScheme } from '../files/device-files';
import { AI_WRAPPER_PLUGIN, ANALYSIS, type LoadedImage } from './ai-wrapper-plugin';
import { type ClassifierKind, Classifiers } from './classifiers';

const UNLOAD_TIMEOUT = 60_000;

const CLASSIFIERS: Partial<Record<ImageAnalysisOperation, ClassifierKind>> = {
  [ImageAnalysisOperation.CLASSIFY_AESTHETIC]: 'aesthetic',
  [ImageAnalysisOperation.CLASSIFY_CONTENT]: 'content',
  [ImageAnalysisOperation.CLASSIFY_FACE]: 'face',
};

/** Judges photos on the device itself. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileImageAnalysisApi')
export class MobileImageAnalysisApi extends ImageAnalysisApi {
  private readonly ai = inject(AI_WRAPPER_PLUGIN);
  private readonly classifiers = inject(Classifiers);
  private readonly powerManagementApi = inject(PowerManagementApi);
  private readonly logger = inject(Logger);

  onPostResourceDownload(): Promise<void> {
    return this.classifiers.findFiles();
  }

  override async onAnalysisStart(operations: readonly ImageAnalysisOperation[]): Promise<void> {
    await this.powerManagementApi.acquireWakelock();
    this.logger.info(this, 'analysis starting: loading classifiers for allowed ops:', operations);
    const kinds = operations.map((operation) => CLASSIFIERS[operation]);
    await Promise.all(kinds.map((kind) => kind && this.classifiers.load(kind)));
  }

  override onAnalysisFinished(): void {
    this.powerManagementApi.releaseWakelock().catch((error: unknown) => {
      this.logger.warn(this, 'wake lock was not released', error);
    });
    this.logger.info(this, 'analysis finished: unloading classifiers');
    this.classifiers.unloadAll();
  }

  override async analyzeImage(
    photoPath: string,
    operations: readonly ImageAnalysisOperation[],
  ): Promise<ImageAnalysisResult> {
    let image: LoadedImage | undefined;
    try {
      image = await this.ai.loadImage({ imagePath: stripFileScheme(photoPath) });
      this.logger.debug(ANALYSIS, 'loaded image with id', image.imageId);
      const result = await this.runInOrder(operations, image);
      this.logger.debug(ANALYSIS, 'unloading image with id', image.imageId);
      await this.unload(image);
      return result;
    } catch (error) {
      this.logFailure(error);
      await this.unloadAfterFailure(image);
      throw error;
    }
  }

  private async runInOrder(
    operations: readonly ImageAnalysisOperation[],
    image: LoadedImage,
  ): Promise<ImageAnalysisResult> {
    let result: ImageAnalysisResult = {};
    for (const operation of operations) {
      result = { ...result, ...(await this.run(operation, image)) };
    }
    return result;
  }

  private async run(
    operation: ImageAnalysisOperation,
    image: LoadedImage,
  ): Promise<ImageAnalysisResult> {
    const kind = CLASSIFIERS[operation];
    if (kind) return { [kind]: await this.classifiers.classify(kind, image.imageId) };
    switch (operation) {
      case ImageAnalysisOperation.CALCULATE_BLUR:
        return this.ai.calculateBlurriness(image);
      case ImageAnalysisOperation.CALCULATE_EXPOSURE:
        return this.ai.calculateExposure(image);
      case ImageAnalysisOperation.CALCULATE_COLORFULNESS:
        return this.ai.calculateColorfulness(image);
      case ImageAnalysisOperation.CALCULATE_FINGERPRINT: {
        const { fingerprint } = await this.ai.calculateFingerprint(image);
        return { fingerprint: Uint8Array.from(fingerprint) };
      }
      default:
        throw new Error(`Operation ${String(operation)} is not implemented`);
    }
  }

  private unload(image: LoadedImage): Promise<void> {
    return raceWithTimeout(UNLOAD_TIMEOUT, this.ai.unloadImage(image));
  }

  private logFailure(error: unknown): void {
    if (error instanceof TimeoutException) {
      this.logger.error(ANALYSIS, 'ai analysis timed out', error);
    } else {
      this.logger.warn(ANALYSIS, 'Error during image processing', error);
    }
  }

  /** What failed first is what the caller has to know. */
  private async unloadAfterFailure(image: LoadedImage | undefined): Promise<void> {
    this.logger.info(ANALYSIS, 'finalizing image processing after error');
    if (image) {
      this.logger.info(ANALYSIS, 'unloading image with id', image.imageId);
      await this.unload(image).catch(() => undefined);
    } else {
      this.logger.info(ANALYSIS, 'image was not loaded / already correctly unloaded');
    }
  }
}
