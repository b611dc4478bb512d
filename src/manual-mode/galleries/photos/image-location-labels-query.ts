import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  type PageAndArea,
  regionForPosition,
  splitAreaNodesBySide,
} from '@/canvas/document/page-nodes';
import {
  labelAt,
  type PageLabel,
  PageLabelGeneratorService,
} from '../../document/page-label-generator-service';
import { ManualModePageQuery } from '../../document/page-query';
import type { ImageLocations } from '../../document/project-photos';
import { ManualModeQuery } from '../../document/query';

type Placement = PageLabel['placement'];

/** Tells customers where they have used their photos. */
@Injectable({ providedIn: 'root' })
export class ManualModeImageLocationLabelsQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly labelGenerator = inject(PageLabelGeneratorService);

  readonly imageLocations = computed((): ImageLocations => {
    const photoLabels = new LabelsById();
    const photoBackgroundLabels = new LabelsById();
    for (const pageAndArea of this.pageQuery.pagesAndAreas()) {
      const labels = this.labelsOf(pageAndArea);
      for (const [placement, nodes] of this.nodesByPlacement(pageAndArea)) {
        const here = labelAt(placement, labels);
        for (const { custom } of nodes.filter(isPhotoNode)) {
          const { position, projectPageResource } = custom;
          const target = position ? photoBackgroundLabels : photoLabels;
          target.addAll(projectPageResource.resourceId, position === 'Full' ? labels : here);
        }
      }
    }
    return { photoLabels, photoBackgroundLabels };
  });

  private labelsOf({ page }: PageAndArea): readonly PageLabel[] {
    const { selectedProduct, metadata } = this.query;
    return this.labelGenerator.getPageNames(selectedProduct(), metadata(), page.custom);
  }

  private nodesByPlacement({
    userEditableArea: area,
  }: PageAndArea): readonly (readonly [Placement, readonly ManualModeNode[]])[] {
    const nodes = this.query.nodes();
    if (!regionForPosition('Left', area) && !regionForPosition('Right', area)) {
      return [['center', areaChildren(nodes, area.id)]];
    }
    const { nodesLeft, nodesRight } = splitAreaNodesBySide(nodes, area);
    return [
      ['left', nodesLeft],
      ['right', nodesRight],
    ];
  }
}

class LabelsById extends Map<string, Set<string>> {
  addAll(id: string | undefined, labels: readonly PageLabel[]): void {
    if (id === undefined) return;
    const present = this.get(id) ?? new Set();
    for (const { content } of labels) present.add(content);
    this.set(id, present);
  }
}
