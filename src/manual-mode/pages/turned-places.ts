import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, NodeCommon, NodeMap } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { overlap, stretchedBy } from '@/canvas/tools/transform/placement';
import { isDefined } from '@/core/values';

interface Turn {
  readonly before: NodeMap;
  readonly after: NodeMap;
}

/** Knows where things lay before their page was turned, for as long as they lie where that put them. */
@Injectable({ providedIn: 'root' })
export class TurnedPlaces {
  private readonly growingBox = inject(GrowingBox);
  private readonly turns = new WeakMap<NodeCommon, Turn>();

  remember(turn: Turn): void {
    for (const [id, { common }] of turn.after) {
      if (common !== turn.before.get(id)?.common) this.turns.set(common, turn);
    }
  }

  /** Texts may have been corrected since. Answers nothing where anything else has come or moved. */
  async before(
    contents: readonly ManualModeNode[],
  ): Promise<readonly ManualModeNode[] | undefined> {
    const [turn] = contents.map(({ common }) => this.turns.get(common)).filter(isDefined);
    if (!turn) return undefined;
    const places = await Promise.all(contents.map((node) => this.turnedBack(node, turn)));
    return places.every(isDefined) ? places : undefined;
  }

  private async turnedBack(
    node: ManualModeNode,
    { before, after }: Turn,
  ): Promise<ManualModeNode | undefined> {
    const [left, place] = [after.get(node.id), before.get(node.id)];
    if (!left || !place) return undefined;
    if (node === left) return place;
    if (node.common === left.common) return { ...node, common: place.common };
    const isCorrected = isRichTextNode(node) && node.custom !== left.custom;
    if (!isCorrected || !overlap(node.common, left.common)) return undefined;
    const { position } = place.common;
    const height = await this.growingBox.wholeHeight({ ...position, ...node.custom });
    const growth = { x: 1, y: height / position.height };
    const placement = stretchedBy(place.common, { x: 0, y: 1 }, growth);
    return { ...node, common: { ...place.common, ...placement } };
  }
}
