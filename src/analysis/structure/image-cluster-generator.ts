import { inject, Injectable } from '@angular/core';
import { clamp } from '@/core/geometry/geometry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isDefined } from '@/core/values';
import {
  compareByDateTaken,
  showsFaces,
  type LoadedPhoto,
  type PhotoAnalysisData,
} from '@/model/project/photo';
import { PointDefinitionProvider } from './point-definition-provider';

const TIME_UNIT = 1000;
/** From this exposure on photos differ as much as by day. */
const DAYLIGHT = -0.25;

type Fingerprint = PhotoAnalysisData['fingerprint'];

export interface ImageCluster {
  readonly imageId: string;
  readonly groupId: number;
}

/** Finds the photos that were taken in a row of the same thing. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ImageClusterGenerator')
export class ImageClusterGenerator {
  private readonly logger = inject(Logger);
  private readonly pointDefinitionProvider = inject(PointDefinitionProvider);

  /** Only neighbours in time are compared, so a group may drift from its first photo. */
  generateClusters(photos: readonly LoadedPhoto[]): ImageCluster[] {
    const inTimeOrder = photos.toSorted(compareByDateTaken);
    let groupId = 0;
    return inTimeOrder.map((photo, index) => {
      const previous = inTimeOrder[index - 1];
      if (previous && !this.areSimilar(previous, photo)) groupId++;
      return { imageId: photo.id, groupId };
    });
  }

  /** The distance of the two regions that are most alike. */
  euclideanDistance(first: Fingerprint, second: Fingerprint): number {
    if (!first || !second) {
      this.logger.warn(this, 'Undefined fingerprints! first:', first, 'second:', second);
      return Infinity;
    }
    const [one, other] = [bytesOf(first), bytesOf(second)];
    const fault = faultOf(one, other);
    if (!fault) return smallestRegionDistance(one, other);
    this.logger.error(this, ...fault);
    return Infinity;
  }

  private areSimilar(photo: LoadedPhoto, next: LoadedPhoto): boolean {
    const { analysisData } = photo;
    if (!analysisData || !next.analysisData) return false;
    const definition = this.pointDefinitionProvider.definition;
    const time = Math.trunc(Math.abs(compareByDateTaken(photo, next)) / TIME_UNIT);
    if (time >= definition.maxGroupTimeDistance) return false;
    if (onlyOneShowsFaces(analysisData, next.analysisData)) return false;
    const distance = this.euclideanDistance(
      analysisData.fingerprint,
      next.analysisData.fingerprint,
    );
    const threshold =
      time <= definition.distanceForSmallerTimeDistance
        ? definition.groupThresholdSmallerTimeDistance
        : definition.groupThresholdLargerTimeDistance;
    const [from, to] = [photo.originalPath, next.originalPath];
    this.logger.debug(this, 'hash distance from', from, 'to', to, '=', distance, 'after', time);
    const light = Math.max(lightOf(analysisData), lightOf(next.analysisData));
    return distance < threshold * light;
  }
}

/** The darker photos are, the less they differ, whatever they show: 1 by day, 0 where all is black. */
function lightOf({ exposure }: PhotoAnalysisData): number {
  return clamp((1 + (exposure ?? 0)) / (1 + DAYLIGHT), 0, 1);
}

function onlyOneShowsFaces(photo: PhotoAnalysisData, next: PhotoAnalysisData): boolean {
  if (!photo.face || !next.face) return false;
  return showsFaces(photo) !== showsFaces(next);
}

/** Stored fingerprints come back as records whose keys are the places of the bytes. */
function bytesOf(fingerprint: NonNullable<Fingerprint>): ArrayLike<number> {
  return 'length' in fingerprint
    ? (fingerprint as ArrayLike<number>)
    : Object.values(fingerprint as Readonly<Record<string, number>>);
}

function faultOf(one: ArrayLike<number>, other: ArrayLike<number>): unknown[] | undefined {
  if (one.length !== other.length) {
    return ['Incompatible fingerprints! first:', one, 'second:', other];
  }
  if (one[0] !== other[0]) {
    const text = 'Incompatible fingerprints, different number of regions! first:';
    return [text, one[0], 'second:', other[0]];
  }
  return isDefined(one[0]) ? undefined : ['Incompatible fingerprints! Fingerprints are empty'];
}

/** The first byte tells the number of regions; their vectors follow, all of one length. */
function smallestRegionDistance(one: ArrayLike<number>, other: ArrayLike<number>): number {
  const regions = one[0] ?? 0;
  const length = Math.floor((one.length - 1) / regions);
  let smallest = Infinity;
  for (let first = 0; first < regions; first++) {
    for (let second = 0; second < regions; second++) {
      const squares = squaredDistance(one, 1 + first * length, other, 1 + second * length, length);
      smallest = Math.min(smallest, squares);
    }
  }
  return Math.sqrt(smallest);
}

function squaredDistance(
  one: ArrayLike<number>,
  oneStart: number,
  other: ArrayLike<number>,
  otherStart: number,
  length: number,
): number {
  let sum = 0;
  for (let index = 0; index < length; index++) {
    sum += ((one[oneStart + index] ?? 0) - (other[otherStart + index] ?? 0)) ** 2;
  }
  return sum;
}
