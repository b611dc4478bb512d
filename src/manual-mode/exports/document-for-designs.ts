import { inject, Injectable } from '@angular/core';
import { mapValues } from 'es-toolkit';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isFreelyPlacedNode } from '@/canvas/document/node-kinds';
import { type PageAndArea, pageChildren } from '@/canvas/document/page-nodes';
import { Degree, MM } from '@/core/geometry/units';
import { applyNodeChangesToArea, withNodes } from '../document/node-changes';
import { BackgroundSizesQuery } from '../document/page-backgrounds/background-sizes-query';
import { fitPageBackgrounds } from '../document/page-backgrounds/fit-page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { lying, marginOf, spreadOver } from '../page-layouts/turned-layout';

const LANDSCAPE = Degree(0);
const TURN_BACK = 90;

/**
 * What designs are made of. They belong to pages that lie as their product has them, and are spread
 * over turned ones when they are applied, so that pages turned by hand are turned back for them.
 */
@Injectable({ providedIn: 'root' })
export class DocumentForDesigns {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly backgroundSizesQuery = inject(BackgroundSizesQuery);

  async read(): Promise<ManualModeDocument> {
    const document = this.query.persistedData();
    const { metadata } = document.app;
    const { rotatePage } = metadata.featureData;
    if (!rotatePage || rotatePage.rotation === LANDSCAPE) return document;
    const context = {
      pageRotation: LANDSCAPE,
      sizes: await this.backgroundSizesQuery.sizesFor(document.nodes),
    };
    const nodes = this.pageQuery.pagesAndAreas().reduce((changed, part) => {
      const arranged = withPageTurnedBack(changed, part);
      const backgrounds = fitPageBackgrounds([], arranged, part.page.id, context);
      return applyNodeChangesToArea(arranged, part.userEditableArea.id, backgrounds);
    }, document.nodes);
    const featureData = { ...metadata.featureData, rotatePage: { rotation: LANDSCAPE } };
    return { nodes, app: { ...document.app, metadata: { ...metadata, featureData } } };
  }
}

function withPageTurnedBack(nodes: NodeMap, { page, userEditableArea }: PageAndArea): NodeMap {
  const to = userEditableArea.common.position;
  const from = lying(to);
  const seen = pageChildren(nodes, page.id)
    .filter(isFreelyPlacedNode)
    .map((node) => {
      const { centerX, centerY, ...size } = node.common.position;
      return { node, place: { ...size, centerX: to.height - centerY, centerY: centerX } };
    });
  const margin = marginOf(
    seen.map(({ place }) => place),
    from,
  );
  return withNodes(
    nodes,
    seen.map(({ node, place }) => ({
      ...node,
      common: {
        ...node.common,
        position: mapValues(spreadOver(place, { from, to, margin }), MM),
        rotation: Degree(node.common.rotation + TURN_BACK),
      },
    })),
  );
}
