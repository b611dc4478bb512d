import type { Classification } from '@/core/platform-services/image-analysis-api';
import { nativePlugin } from '../native/native-plugin';

export interface LoadedImage {
  readonly imageId: string;
}

export interface Classifier {
  readonly classifierId: string;
}

export interface AiWrapperPlugin {
  loadImage(options: { readonly imagePath: string }): Promise<LoadedImage>;
  unloadImage(image: LoadedImage): Promise<void>;
  createClassifier(files: {
    readonly modelPath: string;
    readonly labelsPath: string;
  }): Promise<Classifier>;
  deleteClassifier(classifier: Classifier): Promise<void>;
  classifyImage(options: LoadedImage & Classifier): Promise<Classification>;
  calculateFingerprint(image: LoadedImage): Promise<{ readonly fingerprint: readonly number[] }>;
  calculateExposure(image: LoadedImage): Promise<{ readonly exposure: number }>;
  calculateBlurriness(image: LoadedImage): Promise<{ readonly blur: number }>;
  calculateColorfulness(image: LoadedImage): Promise<{ readonly colorfulness: number }>;
}

export const AI_WRAPPER_PLUGIN = nativePlugin<AiWrapperPlugin>('AiWrapper');

/** The whole analysis logs under one name. */
export const ANALYSIS = 'ANALYSIS';
