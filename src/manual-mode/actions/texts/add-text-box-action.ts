import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, RichTextNode, TextNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { LEAST_TEXT_SIDE } from '@/canvas/document/node-size';
import {
  areaChildren,
  canPlaceRaisedPrintText,
  type PageAndArea,
  type PageOrHalf,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import { defaultRichTextHtml } from '@/canvas/rich-text/default-text-settings';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { overlap } from '@/canvas/tools/transform/placement';
import { AnalyticsEvent } from '@/core/analytics-events';
import {
  type CenterRect,
  type Point,
  rotatedBoundingSize,
  type Size,
} from '@/core/geometry/geometry';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree, MM, Radian } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataQuery,
} from '../../document/features';
import { centerOf, newNodeAt } from '../../document/new-nodes';
import { placedAt } from '../../document/node-changes';
import { ManualModePageQuery } from '../../document/page-query';
import { ReadableText } from '../../texts/readable-text';
import { ManualModeRichTextQuery } from '../../texts/rich-text-query';
import { TextBoxes } from '../../texts/text-boxes';
import { TextEditing } from '../../texts/text-editing';
import { partForNewText } from '../../texts/text-room';
import {
  addOffsetStep,
  ManualModeAddResourcesPersistor,
  ManualModeAddResourcesQuery,
} from '../../view/add-positions';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { withNodesInFront } from '../arrange/stacking';
import { EditingAction } from '../editing-action';
import { clearPlaceFor, placeNear } from './clear-place';
import { EditRichTextAction } from './edit-rich-text-action';
import { RaisedPrintAction, withRaisedPrint } from './raised-print-action';

const WIDEST_BOX = MM(100);
const PART_OF_AREA = 0.7;
const MARGIN = 0.15;
/** A line is so many times as high as its letters are large. */
const HEIGHT_OF_LINE = 1.6;

/** Lets the customer write a text and puts it on the page. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AddTextBoxAction')
export class AddTextBoxAction extends EditingAction<Point<MM> | undefined> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly textEditing = inject(TextEditing);
  private readonly textBoxes = inject(TextBoxes);
  private readonly readableText = inject(ReadableText);
  private readonly editAction = inject(EditRichTextAction);
  private readonly raisedPrintAction = inject(RaisedPrintAction);
  private readonly raisedPrintOption = this.raisedPrintAction.addOnOption;
  private readonly features = inject(ManualModeFeatureAvailableQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly addResourcesQuery = inject(ManualModeAddResourcesQuery);
  private readonly addResourcesPersistor = inject(ManualModeAddResourcesPersistor);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.ADD_TEXT_BOX;
  readonly canExecute = this.features.isTextFeatureActive;

  protected override async edit(point: Point<MM> | undefined): Promise<void> {
    const page = this.pageQuery.selectedPageAndArea();
    const empty = this.newTextBox(page, point);
    const placeFor = point ? placeNear : clearPlaceFor;
    const waiting = this.waitingTextUnder(this.atReadablePlace(empty, page, placeFor, false), page);
    if (!waiting) return this.writeIn(empty, page, placeFor);
    this.selectionPersistor.selectOnly([waiting.id]);
    await this.editAction.edit(waiting);
  }

  private async writeIn(
    empty: RichTextNode,
    page: PageAndArea,
    placeFor: typeof clearPlaceFor,
  ): Promise<void> {
    await this.textEditing.edit({
      node: empty,
      canBeRaisedPrint: this.canBeRaised(page),
      page,
      documentWith: async (content) => {
        const grown = await this.textBoxes.withContent(empty, content, page);
        const placed = this.atReadablePlace(grown, page, placeFor);
        const text = await this.readableText.written(placed, empty, page.page.id);
        const covered = this.waitingTextUnder(text, page);
        return covered
          ? this.editAction.documentWith(covered, text.custom.content)
          : { text, nodes: withNodesInFront(this.query.nodes(), page, [text]) };
      },
      finish: (text) => {
        this.selectionPersistor.selectOnly([text.id]);
        if (text.id === empty.id) this.finishNewText(text, empty.custom.addons.length > 0);
      },
    });
  }

  private canBeRaised({ page }: PageAndArea): boolean {
    return !!this.raisedPrintOption() && canPlaceRaisedPrintText(this.query.nodes(), page.id);
  }

  /** An empty text of a layout that another one would cover. */
  private waitingTextUnder(text: RichTextNode, shown: PageAndArea): RichTextNode | undefined {
    return areaChildren(this.query.nodes(), shown.userEditableArea.id)
      .filter(isWaitingText)
      .find((each) => overlap(text.common, each.common));
  }

  private newTextBox(page: PageAndArea, point: Point<MM> | undefined): RichTextNode {
    const { settings } = this.textQuery.rules();
    const rotation = Degree(0 - this.featureDataQuery.rotatePageFeature().rotation);
    const { width } = rotatedBoundingSize(roomFor(page), Radian.fromDegree(rotation));
    const size = {
      width: MM(Math.min(WIDEST_BOX, PART_OF_AREA * width)),
      height: MM(Math.max(LEAST_TEXT_SIDE, (HEIGHT_OF_LINE * settings.fontSize) / RICH_TEXT_SCALE)),
    };
    const { x, y } = point ?? this.nextCenter(page, size, rotation);
    const flat: RichTextNode = newNodeAt(
      { type: 'rich-text-resource', content: defaultRichTextHtml(settings), addons: [] },
      { centerX: x, centerY: y, ...size },
      rotation,
    );
    const { isRaisedPrintDefault = false } = this.featureDataQuery.raisedPrintFeature();
    const canBeRaised = this.canBeRaised(page) && this.raisedPrintAction.hasRaisedFonts(flat);
    return withRaisedPrint(flat, isRaisedPrintDefault && canBeRaised);
  }

  /** Below the last text; the first one at the top, or over the grid of a calendar. */
  private nextCenter(shown: PageAndArea, box: Size<MM>, rotation: Degree): Point<MM> {
    const room = this.isCentered() ? roomFor(shown, 'Left') : roomFor(shown);
    const last = this.addResourcesQuery.lastAddedTextPosition();
    const start = last ?? { x: room.centerX, y: room.centerY };
    const way = last
      ? { x: 0, y: addOffsetStep(shown).y / 2 }
      : this.wayFromMiddle(rotatedBoundingSize(room, Radian.fromDegree(rotation)), box);
    const { x, y } = transformPoint(rotationMatrix(rotation), way);
    return { x: MM(start.x + x), y: MM(start.y + y) };
  }

  private wayFromMiddle(room: Size<MM>, box: Size<MM>): Point {
    if (this.features.isCalendariumFeatureActive()) return { x: 0, y: 0 };
    const toMargin = (length: MM, part: MM) => (MARGIN - 0.5) * length + part / 2;
    return {
      x: this.isCentered() ? 0 : toMargin(room.width, box.width),
      y: toMargin(room.height, box.height),
    };
  }

  private isCentered(): boolean {
    return this.textQuery.rules().settings.textAlign === 'center';
  }

  private atReadablePlace(
    text: RichTextNode,
    shown: PageAndArea,
    placeFor: typeof clearPlaceFor,
    avoidsWaitingTexts = true,
  ): RichTextNode {
    const others = areaChildren(this.query.nodes(), shown.userEditableArea.id).filter(
      (node) => avoidsWaitingTexts || !isWaitingText(node),
    );
    const { x, y } = placeFor(text, shown, others);
    return placedAt(text, { ...text.common.position, centerX: x, centerY: y });
  }

  private finishNewText(text: TextNode, isRaised: boolean): void {
    const raisedPrint = isRaised ? this.raisedPrintOption() : undefined;
    if (raisedPrint) this.persistor.addAddOn({ addOnOptionProductKey: raisedPrint.productKey });
    this.addResourcesPersistor.setLastAddedTextPosition(centerOf(text));
    this.raisedPrintAction.isNews.set(true);
  }
}

function roomFor(shown: PageAndArea, side?: PageOrHalf): CenterRect<MM> {
  const { userEditableArea: area } = shown;
  const { width, height } = area.common.position;
  const part = partForNewText(shown) ?? (side && regionForPosition(side, area));
  return xywhRectToCenterRect(part ?? { x: MM(0), y: MM(0), width, height });
}

function isWaitingText(node: ManualModeNode): node is RichTextNode {
  return isRichTextNode(node) && isRichTextEmpty(node.custom.content);
}
