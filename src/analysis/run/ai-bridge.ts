import { inject, Injectable } from '@angular/core';
import { defer, filter, finalize, from, mergeMap, NEVER, type Observable, takeUntil } from 'rxjs';
import { CacheDomain } from '@/core/cache-domains';
import { AnalysisCancelledException } from '@/core/errors';
import { clamp } from '@/core/geometry/geometry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import {
  ImageAnalysisApi,
  ImageAnalysisOperation,
} from '@/core/platform-services/image-analysis-api';
import { parseJson, toJson } from '@/core/values';
import { CLOUD_IMAGE_ORIGINAL_PATH } from '@/model/project/cloud-marks';
import type { LoadedPhoto, PhotoAnalysisData } from '@/model/project/photo';

const DOMAIN = CacheDomain.IMAGE_ANALYSIS_DATA_CACHE;
const DEFAULT_CONCURRENCY = 4;
const MAX_CONCURRENCY = 10;

type Field = keyof PhotoAnalysisData;

/** What each operation finds out. */
const FIELDS: Readonly<Record<ImageAnalysisOperation, Field>> = {
  [ImageAnalysisOperation.CALCULATE_BLUR]: 'blur',
  [ImageAnalysisOperation.CALCULATE_EXPOSURE]: 'exposure',
  [ImageAnalysisOperation.CALCULATE_FINGERPRINT]: 'fingerprint',
  [ImageAnalysisOperation.CALCULATE_COLORFULNESS]: 'colorfulness',
  [ImageAnalysisOperation.CLASSIFY_AESTHETIC]: 'aesthetic',
  [ImageAnalysisOperation.CLASSIFY_CONTENT]: 'content',
  [ImageAnalysisOperation.CLASSIFY_FACE]: 'face',
};
const CLASSIFICATIONS: ReadonlySet<Field> = new Set(['aesthetic', 'content', 'face']);
const ALL_OPERATIONS = Object.values(ImageAnalysisOperation);

interface AnalysisOptions {
  readonly operations?: readonly ImageAnalysisOperation[];
  /** How many photos the device may have in work. */
  readonly concurrency?: number;
  /** Ends the run with an `AnalysisCancelledException` as soon as it is true. */
  readonly isCancelled$?: Observable<boolean>;
}

/** Lets the device analyse photos, each only once in its life. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AiBridge')
export class AiBridge {
  private readonly cacheApi = inject(CacheApi);
  private readonly imageAnalysisApi = inject(ImageAnalysisApi);
  private readonly logger = inject(Logger);

  /** Emits each photo with its record as soon as it is there. A photo that failed has none. */
  analyzeImages$(
    photos: readonly LoadedPhoto[],
    { operations = ALL_OPERATIONS, concurrency, isCancelled$ = NEVER }: AnalysisOptions = {},
  ): Observable<LoadedPhoto> {
    const cancelled$ = isCancelled$.pipe(
      filter(Boolean),
      mergeMap(() => {
        this.logger.info(this, 'canceling analysis');
        throw new AnalysisCancelledException();
      }),
    );
    return defer(() => {
      const atOnce = this.limit(concurrency);
      this.logger.info(this, 'starting analysis with', atOnce, 'threads');
      return from(this.imageAnalysisApi.onAnalysisStart(operations)).pipe(
        mergeMap(() => photos),
        mergeMap((photo) => this.analyze(photo, operations), atOnce),
        takeUntil(cancelled$),
        finalize(() => this.imageAnalysisApi.onAnalysisFinished()),
      );
    });
  }

  /**
   * Wakes what the device looks at photos with; after a while without any it rests again. This is no
   * run: its end would take the classifiers from one that has begun meanwhile.
   */
  async prepare(photos: readonly LoadedPhoto[]): Promise<void> {
    const looks = photos
      .slice(0, DEFAULT_CONCURRENCY)
      .map(({ originalPath }) => this.imageAnalysisApi.analyzeImage(originalPath, []));
    await Promise.allSettled(looks);
  }

  private async analyze(
    photo: LoadedPhoto,
    operations: readonly ImageAnalysisOperation[],
  ): Promise<LoadedPhoto> {
    const cached = await this.readCache(photo);
    const missing = operations.filter((operation) => isMissing(cached, FIELDS[operation]));
    const isOnlyInCloud = photo.originalPath === CLOUD_IMAGE_ORIGINAL_PATH;
    if (missing.length === 0 || isOnlyInCloud) return { ...photo, analysisData: cached };
    this.logger.debug(this, 'missing analysis data of', photo.id, missing);
    try {
      const found = await this.imageAnalysisApi.analyzeImage(photo.originalPath, missing);
      const analysisData = { ...cached, ...found };
      await this.writeCache(photo, analysisData);
      return { ...photo, analysisData };
    } catch (error) {
      this.logger.error(this, 'Error during image analysis: ', error);
      return { ...photo, analysisData: cached };
    }
  }

  /** What cannot be read is found out once more. */
  private async readCache({ id }: LoadedPhoto): Promise<PhotoAnalysisData | undefined> {
    try {
      const record = await this.cacheApi.getValue(DOMAIN, id);
      return record ? (parseJson(record) as PhotoAnalysisData) : undefined;
    } catch (error) {
      this.logger.warn(this, 'cached analysis data cannot be read', id, error);
      return undefined;
    }
  }

  /** A full device costs the next analysis its head start, not this one its result. */
  private async writeCache({ id }: LoadedPhoto, record: PhotoAnalysisData): Promise<void> {
    try {
      await this.cacheApi.setValue(DOMAIN, id, toJson(record));
    } catch (error) {
      this.logger.warn(this, 'analysis data cannot be cached', id, error);
    }
  }

  private limit(concurrency: number | undefined): number {
    if (concurrency === undefined) {
      this.logger.info(this, 'no concurrency factor provided, using default');
      return DEFAULT_CONCURRENCY;
    }
    return clamp(concurrency, 1, MAX_CONCURRENCY);
  }
}

/** A classifier that was not there leaves an empty answer; it is asked again. */
function isMissing(record: PhotoAnalysisData | undefined, field: Field): boolean {
  const value = record?.[field];
  if (value === undefined) return true;
  return CLASSIFICATIONS.has(field) && Object.keys(value ?? {}).length === 0;
}
