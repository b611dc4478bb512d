import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isClipartNode } from '@/canvas/document/node-kinds';
import { areaChildren, type PageAndArea } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { Point } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { hasSingleElement, zip } from '@/core/util/arrays';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import {
  centerOf,
  droppedNodePositions,
  newNodeAt,
  newNodePositions,
} from '../../document/new-nodes';
import { placedAt } from '../../document/node-changes';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeClipartGalleryActions } from '../../offered-designs/cliparts';
import {
  defaultAddPoint,
  ManualModeAddResourcesPersistor,
  ManualModeAddResourcesQuery,
  ManualModeResourceAddPositionQuery,
} from '../../view/add-positions';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { ManualModeZIndexPersistor } from '../arrange/manual-mode-z-index-persistor';
import { EditingAction } from '../editing-action';
import { placeBesideTexts } from '../texts/clear-place';
import { ClipartMetadataService } from './clipart-metadata-service';

export interface AddClipartsArgs {
  readonly clipartBundles: readonly OnDemandClipartBundle[];
  /** Where they were dropped. */
  readonly position?: Point<MM> | undefined;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('AddClipartsAction')
export class AddClipartsAction extends EditingAction<AddClipartsArgs> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly addResourcesQuery = inject(ManualModeAddResourcesQuery);
  private readonly addResourcesPersistor = inject(ManualModeAddResourcesPersistor);
  private readonly addPositionQuery = inject(ManualModeResourceAddPositionQuery);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly zIndexPersistor = inject(ManualModeZIndexPersistor);
  private readonly galleryActions = inject(ManualModeClipartGalleryActions);
  private readonly metadataService = inject(ClipartMetadataService);

  protected readonly analyticsEvent = AnalyticsEvent.ADD_CLIPART;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isClipartFeatureActive;

  protected override async edit({ clipartBundles, position }: AddClipartsArgs): Promise<void> {
    const cliparts = await Promise.all(clipartBundles.map((bundle) => this.load(bundle)));
    const { shown, positioning } = this.positioningFrom(position);
    const positionsOf = position ? droppedNodePositions : newNodePositions;
    const positions = positionsOf(cliparts, shown, positioning);
    const added = zip(cliparts, positions).map(([{ data }, place]) =>
      newNodeAt(data, place, positioning.nodeRotation),
    );
    const nodes = position ? added : added.map((sticker) => this.besideTexts(sticker, shown));
    const last = nodes.at(-1);
    if (!last) return;
    this.history.step(() => {
      this.zIndexPersistor.addNodesToFront(nodes);
      this.selectionPersistor.selectOnly(nodes.map(({ id }) => id));
      this.galleryActions.clearSelectedCliparts();
      this.addResourcesPersistor.setLastAddedClipartPosition(centerOf(last));
    });
  }

  private besideTexts<Sticker extends ManualModeNode>(sticker: Sticker, shown: PageAndArea) {
    const others = areaChildren(this.query.nodes(), shown.userEditableArea.id);
    const { x, y } = placeBesideTexts(sticker, shown, others);
    return placedAt(sticker, { ...sticker.common.position, centerX: x, centerY: y });
  }

  private positioningFrom(dropped: Point<MM> | undefined) {
    const shown = this.pageQuery.selectedPageAndArea();
    const last = this.addResourcesQuery.lastAddedClipartPosition();
    const start = last ?? defaultAddPoint(shown);
    const positioning = this.addPositionQuery.getPositioningData(start, shown);
    const basePosition = dropped ?? positioning.basePosition;
    return { shown, positioning: { ...positioning, basePosition } };
  }

  private async load(bundle: OnDemandClipartBundle) {
    const metadata = await this.metadataService.load(bundle);
    const { width, height, defaultColors, numberOfSelectableColors } = metadata;
    const customColors = defaultColors.slice(0, numberOfSelectableColors);
    const { bundleId } = bundle;
    return { width, height, data: { type: 'clipart-resource' as const, bundleId, customColors } };
  }
}

export interface ColorClipartArgs {
  readonly nodeId: string;
  /** As many as the clipart has. */
  readonly colors: readonly string[];
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ColorClipartAction')
export class ColorClipartAction extends EditingAction<ColorClipartArgs> {
  protected readonly analyticsEvent = AnalyticsEvent.COLOR_CLIPART;
  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    if (!hasSingleElement(nodes) || !isClipartNode(nodes[0])) return false;
    return nodes[0].custom.customColors.length > 0;
  });

  protected override edit({ nodeId, colors: customColors }: ColorClipartArgs): void {
    const node = this.query.nodes().get(nodeId);
    if (!node || !isClipartNode(node)) return;
    if (node.custom.customColors.length !== customColors.length) return;
    const colored = { ...node, custom: { ...node.custom, customColors } };
    this.history.step(() => this.persistor.updateNodes([colored]));
  }
}
