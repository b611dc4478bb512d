import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode, PhotoData } from '@/canvas/document/manual-mode-node';
import { incrementCount } from '@/core/util/collections';
import { deepEqual } from '@/core/util/equality';
import { type Border, BorderType, noBorder } from '@/model/image-placement';
import { ManualModeQuery } from '../document/query';

type Counts = ReadonlyMap<string, number>;

/** On how many nodes of the project each thing of the galleries is seen. */
export interface UsageCounts {
  /** In frames. */
  readonly photoResources: Counts;
  readonly backgroundUserPhotos: Counts;
  readonly backgroundBundleIds: Counts;
  readonly backgroundColors: Counts;
  readonly clipartBundleIds: Counts;
  readonly complexBorderBundleIds: Counts;
  /** In the order in which they were found. */
  readonly simpleAndNoneBorders: readonly { readonly border: Border; readonly count: number }[];
}

@Injectable({ providedIn: 'root' })
export class ManualModeUsageCountQuery {
  private readonly query = inject(ManualModeQuery);

  readonly usageCounts = computed(() => usageCountsOf(this.query.nodes().values()));
}

function usageCountsOf(nodes: Iterable<ManualModeNode>): UsageCounts {
  const counter = new UsageCounter();
  for (const node of nodes) counter.add(node);
  return counter;
}

class UsageCounter implements UsageCounts {
  readonly photoResources = new Map<string, number>();
  readonly backgroundUserPhotos = new Map<string, number>();
  readonly backgroundBundleIds = new Map<string, number>();
  readonly backgroundColors = new Map<string, number>();
  readonly clipartBundleIds = new Map<string, number>();
  readonly complexBorderBundleIds = new Map<string, number>();
  readonly simpleAndNoneBorders: { readonly border: Border; count: number }[] = [];

  add({ custom }: ManualModeNode): void {
    if (custom.type === 'photo-resource') this.addPhoto(custom);
    if (custom.type === 'clipart-resource') incrementCount(this.clipartBundleIds, custom.bundleId);
    if (custom.type === 'background-image-resource') {
      incrementCount(this.backgroundBundleIds, custom.bundleId);
    }
    if (custom.type === 'background-color-resource') {
      incrementCount(this.backgroundColors, custom.color);
    }
  }

  private addPhoto({
    projectPageResource: { resourceId },
    position,
    borderStyle,
  }: PhotoData): void {
    const isFrame = position === undefined;
    if (resourceId !== undefined) {
      incrementCount(isFrame ? this.photoResources : this.backgroundUserPhotos, resourceId);
    }
    if (isFrame) this.addBorder(borderStyle);
  }

  private addBorder(style: Border): void {
    if (style.type === BorderType.COMPLEX) {
      incrementCount(this.complexBorderBundleIds, style.borderBundleId);
      return;
    }
    // Without a border, colour and width only wait for the next one.
    const border = style.type === BorderType.NONE ? noBorder : style;
    const present = this.simpleAndNoneBorders.find((each) => deepEqual(each.border, border));
    if (present) present.count++;
    else this.simpleAndNoneBorders.push({ border, count: 1 });
  }
}
