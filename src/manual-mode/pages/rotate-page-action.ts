import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isClipartNode, isPhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { areaChildren } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { Degree } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import type { PageOrientation } from '@/products/features/page-orientation-select';
import { EditingAction } from '../actions/editing-action';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
  ManualModeFeatureDataQuery,
} from '../document/features';
import { applyNodeChangesToArea, withNodes } from '../document/node-changes';
import { BackgroundSizesQuery } from '../document/page-backgrounds/background-sizes-query';
import {
  type FittingContext,
  fitPageBackgrounds,
} from '../document/page-backgrounds/fit-page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { isCutOff } from '../texts/text-room';
import { WholeContent } from './whole-content';

/** Turns all pages. What lies on them is upright again, and stays where it is as far as it can. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RotatePageAction')
export class RotatePageAction extends EditingAction<PageOrientation> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly wholeContent = inject(WholeContent);
  private readonly backgroundSizesQuery = inject(BackgroundSizesQuery);

  protected readonly analyticsEvent = AnalyticsEvent.ROTATE_PAGE;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isRotatePageFeatureActive;

  protected override async edit(orientation: PageOrientation): Promise<void> {
    if (orientation === this.featureDataQuery.currentPageOrientation()) return;
    const pageRotation = Degree(orientation === 'LANDSCAPE' ? 0 : 90);
    const angle = Degree(orientation === 'LANDSCAPE' ? 90 : -90);
    const sizes = await this.backgroundSizesQuery.sizesFor(this.query.nodes());
    const turned = await this.withTurnedNodes(this.query.nodes(), angle);
    const nodes = this.withFittedBackgrounds(turned, { pageRotation, sizes });
    this.history.step(() => {
      this.featureDataPersistor.setPageRotation(pageRotation);
      this.persistor.setNodes(nodes);
    });
  }

  private async withTurnedNodes(nodes: NodeMap, angle: Degree): Promise<NodeMap> {
    const changed = this.pageQuery.pagesAndAreas().flatMap(({ userEditableArea: area }) =>
      areaChildren(nodes, area.id)
        .filter(({ common }) => common.modificationFlags.rotatable)
        .filter(isTurnedWithItsPage)
        .map((node) => {
          // What the customer has put over an edge stays there.
          const result = turned(node, angle);
          return isCutOff(node, area) ? result : this.wholeContent.onPage(result, area);
        }),
    );
    return withNodes(nodes, await Promise.all(changed));
  }

  private withFittedBackgrounds(nodes: NodeMap, context: FittingContext): NodeMap {
    return this.pageQuery.pagesAndAreas().reduce((changed, { page, userEditableArea }) => {
      const backgrounds = fitPageBackgrounds([], changed, page.id, context);
      return applyNodeChangesToArea(changed, userEditableArea.id, backgrounds);
    }, nodes);
  }
}

function isTurnedWithItsPage(node: ManualModeNode): boolean {
  return isPhotoNode(node) || isRichTextNode(node) || isClipartNode(node);
}

/** A photo goes on covering the same part of the page. */
function turned(node: ManualModeNode, angle: Degree): ManualModeNode {
  const { width, height } = node.common.position;
  const size = isPhotoNode(node) && { width: height, height: width };
  const position = { ...node.common.position, ...size };
  const rotation = Degree(node.common.rotation + angle);
  return { ...node, common: { ...node.common, rotation, position } };
}
