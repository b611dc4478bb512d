import type { ImageAnalysisOperation } from '../enums';

/** What a classifier found; empty when it was not loaded. Its members belong to the model. */
export type Classification = Readonly<Record<string, unknown>>;

/** Holds one member for each operation that was asked for. */
export interface ImageAnalysisResult {
  readonly blur?: number;
  readonly exposure?: number;
  readonly fingerprint?: Uint8Array;
  readonly colorfulness?: number;
  readonly aesthetic?: Classification;
  readonly content?: Classification;
  readonly face?: Classification;
}

export abstract class ImageAnalysisApi {
  abstract analyzeImage(
    photoPath: string,
    operations: readonly ImageAnalysisOperation[],
  ): Promise<ImageAnalysisResult>;

  onAnalysisStart(_operations: readonly ImageAnalysisOperation[]): Promise<void> {
    return Promise.resolve();
  }

  onAnalysisFinished(): void {}
}
