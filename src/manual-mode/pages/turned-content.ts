import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import type { ManualModeNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import {
  isFilledPhotoNode,
  isFramePhotoNode,
  isPhotoNode,
  isRichTextNode,
} from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { boxAroundAll, overlap } from '@/canvas/tools/transform/placement';
import type { XywhRect } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { fillsPage } from '../actions/photos/clear-photo-positions';
import { freeRooms } from '../actions/photos/free-rooms';
import { isCutOff } from '../texts/text-room';
import {
  type Collage,
  collageOnTurnedPage,
  type PageTurn,
  turnedTo,
  turnedWithPage,
} from './turned-collage';
import { WholeContent } from './whole-content';

interface PageParts {
  /** Goes on covering the same part of the page. */
  readonly ground: readonly ManualModeNode[];
  readonly collage?: Collage;
  readonly beside: readonly ManualModeNode[];
}

/** Brings what lies on a page into its other form when the customer turns it. */
@Injectable({ providedIn: 'root' })
export class TurnedContent {
  private readonly wholeContent = inject(WholeContent);
  private readonly growingBox = inject(GrowingBox);

  async onPage(
    contents: readonly ManualModeNode[],
    area: UserEditableAreaNode,
    angle: Degree,
  ): Promise<readonly ManualModeNode[]> {
    const { width, height } = area.common.position;
    const turn = { page: { x: MM(0), y: MM(0), width, height }, angle };
    // What the customer has put over an edge stays there.
    const cutOff = new Set(contents.filter((node) => isCutOff(node, area)).map(({ id }) => id));
    const whole = (node: ManualModeNode) =>
      cutOff.has(node.id) ? node : this.wholeContent.onPage(node, area);

    const { ground, collage, beside } = partsOf(contents, turn.page);
    const others = await Promise.all(
      beside.map(async (node) =>
        whole(collage ? await this.besideCollage(node, turn) : turnedWithPage(node, turn)),
      ),
    );
    const [room = turn.page] = freeRooms([turn.page], others);
    const moved = collage ? collageOnTurnedPage(collage, room, turn) : [];
    return [
      ...ground.map((node) => turnedInPlace(node, angle)),
      ...others,
      ...(await Promise.all(moved.map(whole))),
    ];
  }

  /** A column of text comes below the photos that it stood beside. */
  private async besideCollage(node: ManualModeNode, turn: PageTurn): Promise<ManualModeNode> {
    const { width, height } = node.common.position;
    if (!isRichTextNode(node) || width > height) return turnedWithPage(node, turn);
    const text = turnedInPlace(node, turn.angle);
    const { position } = text.common;
    const needed = await this.growingBox.wholeHeight({ ...position, ...text.custom });
    return needed > position.height ? turnedWithPage(node, turn) : text;
  }
}

function partsOf(contents: readonly ManualModeNode[], page: XywhRect<MM>): PageParts {
  const [allPhotos, things] = partition(contents, isPhotoNode);
  const [photos, ground] = partition(
    allPhotos,
    (photo) => isFramePhotoNode(photo) && !fillsPage(photo, page),
  );
  if (!photos.some(isFilledPhotoNode)) {
    const [places, beside] = partition(things, isEmptyText);
    return { ground: [...allPhotos, ...places], beside };
  }
  const box = { position: boxAroundAll(photos.map(({ common }) => common)), rotation: Degree(0) };
  const [others, beside] = partition(things, ({ common }) => overlap(common, box));
  return { ground, collage: { photos, others }, beside };
}

const isEmptyText = (node: ManualModeNode): boolean =>
  isRichTextNode(node) && isRichTextEmpty(node.custom.content);

function turnedInPlace<Node extends ManualModeNode>(node: Node, angle: Degree): Node {
  const { width, height, ...center } = node.common.position;
  return turnedTo(node, angle, { ...center, width: height, height: width });
}
