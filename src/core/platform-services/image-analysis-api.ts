/** The measures of the photo analysis on the device, in the order of the fields they fill. */
export enum ImageAnalysisOperation {
  CALCULATE_BLUR = 'CALCULATE_BLUR',
  CALCULATE_EXPOSURE = 'CALCULATE_EXPOSURE',
  CALCULATE_FINGERPRINT = 'CALCULATE_FINGERPRINT',
  CALCULATE_COLORFULNESS = 'CALCULATE_COLORFULNESS',
  CLASSIFY_AESTHETIC = 'CLASSIFY_AESTHETIC',
  CLASSIFY_CONTENT = 'CLASSIFY_CONTENT',
  CLASSIFY_FACE = 'CLASSIFY_FACE',
}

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
