import { cornerRectToXywhRect, rectIntersection } from '@/core/geometry/rectangles';
import { rememberByObject } from '@/core/util/remember';
import { settingSlotsToCalendariumColors } from '@/rendering/calendar-grids/calendar-settings';
import type { AnyNode } from '../scene/scene-node';
import { cornersAround, type Placement } from '../tools/transform/placement';
import type { CalendariumNode, CalendariumV2Node } from './manual-mode-node';
import { isAnyCalendariumNode, isFreelyPlacedNode } from './node-kinds';

/** Above the grids of calendars. Numbers of this size lie so far apart. */
const ON_MONTHS = 2 ** 60;
const STEP = 2 ** 10;
const SEE_THROUGH = /^#.{6}00$/;

/**
 * Nodes with the `zIndex` by which they are drawn and printed. The paper of a month lies above all
 * but what customers have put on it, such as a sticker on a birthday.
 */
export function inDrawingOrder<Node extends AnyNode>(nodes: readonly Node[]): readonly Node[] {
  const months = nodes.filter((node) => isAnyCalendariumNode(node) && hasPaper(node));
  const isOnMonth = (node: Node) =>
    isFreelyPlacedNode(node) && months.some(({ common }) => liesOn(common, node.common));
  return nodes.map((node) => (isOnMonth(node) ? (aboveMonths(node) as Node) : node));
}

/** Where customers see through the month, what lies behind it hides nothing there. */
function hasPaper({ custom }: CalendariumNode | CalendariumV2Node): boolean {
  const { backgroundColor = '' } =
    custom.type === 'calendarium-resource'
      ? custom.calendariumSettings
      : settingSlotsToCalendariumColors(custom.userSpecifiedSettings);
  return !SEE_THROUGH.test(backgroundColor);
}

/** The same object each time, as scenes draw again what has changed. */
const aboveMonths = rememberByObject(({ common, ...node }: AnyNode): AnyNode => {
  return { ...node, common: { ...common, zIndex: ON_MONTHS + STEP * common.zIndex } };
});

/** What only looks out from behind the month, or is larger, would hide the days. */
function liesOn(month: Placement, thing: Placement): boolean {
  const [paper, box] = [cornersAround(month), cornersAround(thing)];
  const shared = rectIntersection(paper, box);
  return !!shared && areaOf(shared) > areaOf(box) / 2 && areaOf(box) < areaOf(paper);
}

function areaOf(rect: Parameters<typeof cornerRectToXywhRect>[0]): number {
  const { width, height } = cornerRectToXywhRect(rect);
  return width * height;
}
