import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { groupBy, uniqueByToMap } from '@/core/util/arrays';
import {
  comparePhotosForSelection,
  newLibraryPhoto,
  type PlaceablePhoto,
} from '@/model/project/library';
import {
  type LoadedPhoto,
  NO_GROUP_ID,
  type PhotoStructureData,
  toPhotoResource,
} from '@/model/project/photo';
import { ImageClusterGenerator } from './image-cluster-generator';
import { ImageQualityCalculator, ImageValueCalculator } from './photo-points';
import { PointDefinitionProvider } from './point-definition-provider';

/** Turns analysed photos into a project's library and makes the first selection. */
@Injectable({ providedIn: 'root' })
@NamedLogger('StructureGenerator')
export class StructureGenerator {
  private readonly logger = inject(Logger);
  private readonly pointDefinitionProvider = inject(PointDefinitionProvider);
  private readonly imageValueCalculator = inject(ImageValueCalculator);
  private readonly imageQualityCalculator = inject(ImageQualityCalculator);
  private readonly imageClusterGenerator = inject(ImageClusterGenerator);

  /**
   * Answers one entry for each photo, in the same order; at most `maxCount` are selected. Weak ones
   * are left out as long as `minCount` others remain.
   */
  generateStructure(
    photos: readonly LoadedPhoto[],
    maxCount: number,
    minCount = 1,
  ): PlaceablePhoto[] {
    if (photos.length === 0) return [];
    const entries = this.appendStructureInformation(photos);
    const selected = new Set(this.select(entries, maxCount, minCount));
    return entries.map((entry) => ({ ...entry, selected: selected.has(entry) }));
  }

  private appendStructureInformation(photos: readonly LoadedPhoto[]): PlaceablePhoto[] {
    const clusters = this.imageClusterGenerator.generateClusters(photos);
    const clusterOf = uniqueByToMap(clusters, ({ imageId }) => imageId);
    return photos.map((photo) => {
      const groupId = clusterOf.get(photo.id)?.groupId ?? NO_GROUP_ID;
      const structureData = this.getStructureData(photo, groupId);
      this.logger.debug(this, photo.originalName, structureData);
      return newLibraryPhoto({ ...toPhotoResource(photo), structureData });
    });
  }

  private getStructureData({ analysisData }: LoadedPhoto, groupId: number): PhotoStructureData {
    if (!analysisData) return { value: 0, quality: 0, groupId };
    return {
      value: this.imageValueCalculator.calculatePoints(analysisData),
      quality: this.imageQualityCalculator.calculateQuality(analysisData),
      groupId,
    };
  }

  private select(
    entries: readonly PlaceablePhoto[],
    maxCount: number,
    minCount: number,
  ): PlaceablePhoto[] {
    const { pointThreshold } = this.pointDefinitionProvider.definition;
    const [worthShowing, weak] = partition(
      selectBestImagePerGroup(entries),
      (entry) => !isDroppableLowValue(entry, pointThreshold) && !isRatedScreenshot(entry),
    );
    const lacking = Math.max(0, minCount - worthShowing.length);
    const chosen = [...worthShowing, ...weak.toSorted(comparePhotosForSelection).slice(0, lacking)];
    if (chosen.length <= maxCount) return chosen;
    return chosen.toSorted(comparePhotosForSelection).slice(0, maxCount);
  }
}

function selectBestImagePerGroup(entries: readonly PlaceablePhoto[]): PlaceablePhoto[] {
  const groups = groupBy(entries, ({ resource }) => resource.structureData.groupId);
  return [...groups.values()].flatMap((group) =>
    group.toSorted(comparePhotosForSelection).slice(0, 1),
  );
}

function isDroppableLowValue({ resource }: PlaceablePhoto, threshold: number): boolean {
  return resource.structureData.value < threshold && resource.exif.isFavorite !== true;
}

/** Without an analysis nothing speaks against a screenshot: the customer chose it. */
function isRatedScreenshot({ resource }: PlaceablePhoto): boolean {
  return resource.exif.isScreenshot === true && resource.structureData.value !== 0;
}
