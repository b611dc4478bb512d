import type { ManualModeNode, NodeCommon, NodeMap } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { overlap } from '@/canvas/tools/transform/placement';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { type Degree, MM } from '@/core/geometry/units';
import { isDefined } from '@/core/values';

interface Turn {
  readonly before: NodeMap;
  readonly after: NodeMap;
}

/** Knows where things lay before their page was turned, for as long as they lie where that put them. */
export class TurnedPlaces {
  private readonly turns = new WeakMap<NodeCommon, Turn>();

  remember(turn: Turn): void {
    for (const [id, { common }] of turn.after) {
      if (common !== turn.before.get(id)?.common) this.turns.set(common, turn);
    }
  }

  /** Texts may have been written on since. Answers nothing where anything else has come or moved. */
  before(
    contents: readonly ManualModeNode[],
    angle: Degree,
  ): readonly ManualModeNode[] | undefined {
    const [turn] = contents.map(({ common }) => this.turns.get(common)).filter(isDefined);
    const places = turn && contents.map((node) => turnedBack(node, turn, angle)).filter(isDefined);
    return places?.length === contents.length ? places : undefined;
  }
}

function turnedBack(
  node: ManualModeNode,
  { before, after }: Turn,
  angle: Degree,
): ManualModeNode | undefined {
  const [left, place] = [after.get(node.id), before.get(node.id)];
  if (!left || !place) return undefined;
  if (node === left) return place;
  if (node.common === left.common) return { ...node, common: place.common };
  const isOnlyWritten = isRichTextNode(node) && overlap(node.common, left.common);
  return isOnlyWritten ? changedLike(place.common, left.common, node, angle) : undefined;
}

/** Its box may have grown. */
function changedLike(
  { position: place, rotation }: NodeCommon,
  { position: from }: NodeCommon,
  node: ManualModeNode,
  angle: Degree,
): ManualModeNode {
  const { position: to } = node.common;
  const { x, y } = transformPoint(rotationMatrix(angle), {
    x: to.centerX - from.centerX,
    y: to.centerY - from.centerY,
  });
  const position = {
    centerX: MM(place.centerX + x),
    centerY: MM(place.centerY + y),
    width: MM(place.width + to.width - from.width),
    height: MM(place.height + to.height - from.height),
  };
  return { ...node, common: { ...node.common, position, rotation } };
}
