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
import { DesignTrials } from '../page-layouts/design-trials';
import { TurnedContent } from './turned-content';
import { TurnedPlaces } from './turned-places';

/** Names what the customer tries: a page that is turned back has all where it was. */
const TRIAL = 'orientation';

/** Turns all pages. What lies on them is upright again, and is seen where it was as far as it can. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RotatePageAction')
export class RotatePageAction extends EditingAction<PageOrientation> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly turnedContent = inject(TurnedContent);
  private readonly trials = inject(DesignTrials);
  private readonly turnedPlaces = inject(TurnedPlaces);
  private readonly backgroundSizesQuery = inject(BackgroundSizesQuery);

  protected readonly analyticsEvent = AnalyticsEvent.ROTATE_PAGE;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isRotatePageFeatureActive;

  protected override async edit(orientation: PageOrientation): Promise<void> {
    if (orientation === this.featureDataQuery.currentPageOrientation()) return;
    const before = this.query.persistedData();
    const { nodes: nodesOfTrial } = this.trials.documentBefore(TRIAL);
    const pageRotation = Degree(orientation === 'LANDSCAPE' ? 0 : 90);
    const nodes =
      nodesOfTrial === before.nodes ? await this.turnedNodes(pageRotation) : nodesOfTrial;
    this.history.step(() => {
      this.featureDataPersistor.setPageRotation(pageRotation);
      this.persistor.setNodes(nodes);
    });
    this.trials.remember(TRIAL, before);
    this.turnedPlaces.remember({ before: before.nodes, after: this.query.nodes() });
  }

  private async turnedNodes(pageRotation: Degree): Promise<NodeMap> {
    const nodes = this.query.nodes();
    const angle = Degree(pageRotation === 0 ? 90 : -90);
    const sizes = await this.backgroundSizesQuery.sizesFor(nodes);
    const turned = await Promise.all(
      this.pageQuery.pagesAndAreas().map(async ({ userEditableArea: area }) => {
        const contents = areaChildren(nodes, area.id).filter(isTurnedWithItsPage);
        const places = await this.turnedPlaces.before(contents);
        return places ?? this.turnedContent.onPage(contents, area, angle);
      }),
    );
    return this.withFittedBackgrounds(withNodes(nodes, turned.flat()), { pageRotation, sizes });
  }

  private withFittedBackgrounds(nodes: NodeMap, context: FittingContext): NodeMap {
    return this.pageQuery.pagesAndAreas().reduce((changed, { page, userEditableArea }) => {
      const backgrounds = fitPageBackgrounds([], changed, page.id, context);
      return applyNodeChangesToArea(changed, userEditableArea.id, backgrounds);
    }, nodes);
  }
}

function isTurnedWithItsPage(node: ManualModeNode): boolean {
  const isTurned = isPhotoNode(node) || isRichTextNode(node) || isClipartNode(node);
  return isTurned && node.common.modificationFlags.rotatable;
}
