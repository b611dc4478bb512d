import { computed, inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode, isRaisedTextNode } from '@/canvas/document/node-kinds';
import { isDoublePageArea, pageAndAreaOf } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { Point } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { newUuid } from '@/core/values';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { movedBy } from '../../document/node-changes';
import { withPageBackgrounds } from '../../document/page-backgrounds/fit-page-backgrounds';
import { PageBackgroundContextQuery } from '../../document/page-backgrounds/page-background-context-query';
import {
  isPageBackground,
  pageBackgroundNodes,
} from '../../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../../document/page-query';
import { PlacementCorrection } from '../../document/placement-correction';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { WholeContent } from '../../pages/whole-content';
import { ManualModeSmartLayoutActions } from '../../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutPages } from '../../smart-layout/smart-layout-pages';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { isCutOff } from '../../texts/text-room';
import {
  type CopiedNodes,
  ManualModeClipboardPersistor,
  ManualModeClipboardQuery,
} from '../../view/clipboard';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { ManualModeZIndexPersistor } from '../arrange/manual-mode-z-index-persistor';
import { EditingAction } from '../editing-action';
import { placePhotoInNode } from '../photos/photo-nodes';
import { RaisedPrintAction, withRaisedPrint } from '../texts/raised-print-action';
import {
  backgroundFor,
  behindLeftHalf,
  movedToHalf,
  sideOfContent,
  wayToPage,
} from './pasted-half';

/** Beside what was copied, so that both can be seen. */
const OFFSET = MM(10);

/**
 * Things come to lie where they were on their page. The point says for which half of a spread the
 * copied content of a page is meant.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('PasteAction')
export class PasteAction extends EditingAction<Point<MM> | undefined> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly clipboardQuery = inject(ManualModeClipboardQuery);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly wholeContent = inject(WholeContent);
  private readonly placementCorrection = inject(PlacementCorrection);
  private readonly contextQuery = inject(PageBackgroundContextQuery);
  private readonly smartLayoutPages = inject(SmartLayoutPages);
  private readonly smartLayoutActions = inject(ManualModeSmartLayoutActions);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly zIndexPersistor = inject(ManualModeZIndexPersistor);
  private readonly raisedPrintAction = inject(RaisedPrintAction);
  private readonly toastService = inject(ToastService);

  protected readonly analyticsEvent = AnalyticsEvent.PASTE;
  readonly canExecute = computed(() => {
    const clipboard = this.clipboardQuery.clipboard();
    return !!clipboard && !(clipboard.pageContentFlag && this.pageQuery.isSelectedPageCover());
  });
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(point: Point<MM> | undefined): Promise<void> {
    const copied = this.clipboardQuery.clipboard();
    if (!copied) return;
    const pageId = this.pageQuery.selectedPageId();
    const target = this.pageQuery.selectedPageAndArea();
    const source = pageAndAreaOf(this.query.nodes(), copied.pageId)?.userEditableArea;
    const known = copied.data.map((node) =>
      behindLeftHalf(this.withKnownPhoto(node), source, target.userEditableArea),
    );
    const data = copied.pageContentFlag ? this.contentFor(known, point) : known;
    const [backgrounds, others] = partition(data, isPageBackground);
    const wanted = backgrounds.map(({ custom }) => backgroundFor(target, custom));
    const context = await this.contextQuery.contextForAllowed(wanted, pageId);
    const copies = await Promise.all(others.map((node) => this.copyOf(node, copied)));
    const pasted = this.placementCorrection.keptTogether(
      copies,
      target.userEditableArea,
      this.query.metadata().productKey,
    );
    this.history.step(() => {
      if (copied.pageContentFlag) this.leaveToCustomer(data);
      if (context) {
        const nodes = this.query.nodes();
        this.persistor.setNodes(withPageBackgrounds(nodes, pageId, wanted, context));
      }
      this.zIndexPersistor.addNodesToFront(pasted);
      this.select(pasted, context ? pageBackgroundNodes(this.query.nodes(), pageId) : []);
      this.clipboardPersistor.copy({ ...copied, data: [...pasted, ...backgrounds], pageId });
    });
    if (pasted.some(({ id }) => !this.query.nodes().has(id))) this.tellMissing();
  }

  private contentFor(
    data: readonly ManualModeNode[],
    point: Point<MM> | undefined,
  ): readonly ManualModeNode[] {
    const { userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    // Nobody has to point at the only page.
    const target = point ?? (isDoublePageArea(area) ? undefined : { x: 0, y: 0 });
    const regions = this.smartLayoutPages.regionsInBook(area);
    return target ? movedToHalf(data, area, target, regions) : data;
  }

  /** Beside the original where that lies at the same place. */
  private async copyOf(node: ManualModeNode, copied: CopiedNodes): Promise<ManualModeNode> {
    const { page, userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    const source = pageAndAreaOf(this.query.nodes(), copied.pageId)?.userEditableArea;
    const isOnOtherHalf = !copied.data.some(
      (each) => each.common.position === node.common.position,
    );
    const isBeside = copied.pageId === page.id && this.query.nodes().has(node.id) && !isOnOtherHalf;
    const upright = this.turned(node, copied);
    const moved = isBeside
      ? movedBy(upright, OFFSET, OFFSET)
      : movedBy(upright, wayToPage(upright, source, area));
    const isPlacedByCustomer = isBeside ? upright === node : !!source && isCutOff(node, source);
    const placed = isPlacedByCustomer ? moved : await this.wholeContent.onPage(moved, area);
    return { ...this.asPrinted(placed), id: newUuid() };
  }

  /** The pages may have been turned since. */
  private turned(node: ManualModeNode, { pageRotation }: CopiedNodes): ManualModeNode {
    const angle = pageRotation - this.featureDataQuery.rotatePageFeature().rotation;
    const { common } = node;
    return angle === 0
      ? node
      : { ...node, common: { ...common, rotation: Degree(common.rotation + angle) } };
  }

  /** Nobody can order a text raised when the product has no way to print it so. */
  private asPrinted(node: ManualModeNode): ManualModeNode {
    if (!isRaisedTextNode(node) || this.raisedPrintAction.addOnOption()) return node;
    return withRaisedPrint(node, false);
  }

  /** A photo may have left the project after it was cut. */
  private withKnownPhoto(node: ManualModeNode): ManualModeNode {
    if (!isFilledPhotoNode(node)) return node;
    const { resourceId = '' } = node.custom.projectPageResource;
    const isKnown = this.galleryQuery.allResourcesMap().has(resourceId);
    return isKnown ? node : placePhotoInNode(undefined, node);
  }

  /** What was pasted as a whole is not to be laid out anew. */
  private leaveToCustomer(content: readonly ManualModeNode[]): void {
    const { page, userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    this.smartLayoutActions.leaveToCustomer(page.id, sideOfContent(content, area));
  }

  private select(...nodes: readonly (readonly ManualModeNode[])[]): void {
    this.selectionPersistor.selectContent(nodes.flat().map(({ id }) => id));
  }

  private tellMissing(): void {
    this.toastService.translateAndDisplayMessage('MANUAL_MODE.TOAST.COULD_NOT_INSERT_ALL_ELEMENTS');
  }
}
