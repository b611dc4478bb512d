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
import { type Caption, captionsAmong, withCaption, withCaptionApart } from './photo-captions';
import {
  areMuchLarger,
  type Collage,
  collageOnTurnedPage,
  isInRowOf,
  type PageTurn,
  rowOnUprightPage,
  turnedTo,
  turnedWithPage,
} from './turned-collage';
import { WholeContent } from './whole-content';

interface PageParts {
  /** Goes on covering the same part of the page. */
  readonly ground: readonly ManualModeNode[];
  /** Its photos reach down to the end of their captions. */
  readonly collage?: Collage;
  readonly captions: readonly Caption[];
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

    const { ground, collage, captions, beside } = partsOf(contents, turn.page);
    const inPlace = ground.map((node) => turnedInPlace(node, angle));
    if (!collage) {
      const others = beside.map((node) => whole(turnedWithPage(node, turn)));
      return [...inPlace, ...(await Promise.all(others))];
    }
    const { others, moved } = await this.arranged(collage, beside, turn, whole);
    const apart = moved.map((node) => {
      const caption = captions.find(({ photo }) => photo.id === node.id);
      return caption ? withCaptionApart(node, caption, this.growingBox) : [node];
    });
    return [...inPlace, ...others, ...(await Promise.all(apart)).flat()];
  }

  /** The photos get the room that is left by what stands beside them. */
  private async arranged(
    collage: Collage,
    beside: readonly ManualModeNode[],
    turn: PageTurn,
    whole: (node: ManualModeNode) => ManualModeNode | Promise<ManualModeNode>,
  ): Promise<Arrangement> {
    const around = async (turned: readonly ManualModeNode[]) => {
      const others = await Promise.all(turned.map(whole));
      const [room = turn.page] = freeRooms([turn.page], others);
      const moved = await Promise.all(collageOnTurnedPage(collage, room, turn).map(whole));
      return { others, moved };
    };
    const [row, column] = partition(beside, (node) => turn.angle < 0 && isInRowOf(collage, node));
    const [besideRow = [], besideColumn = []] = await Promise.all(
      [row, column].map((nodes) =>
        Promise.all(nodes.map((node) => this.besideCollage(node, turn))),
      ),
    );
    const inRow = await around([...besideRow, ...besideColumn]);
    if (row.length === 0) return inRow;
    const aboveAndBelow = await around([...besideColumn, ...rowOnUprightPage(row, collage, turn)]);
    return isBetter(aboveAndBelow, inRow) ? aboveAndBelow : inRow;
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

interface Arrangement {
  readonly others: readonly ManualModeNode[];
  readonly moved: readonly ManualModeNode[];
}

/** Whether photos are much larger there, and nothing lies on something else. */
function isBetter({ others, moved }: Arrangement, than: Arrangement): boolean {
  const areApart = others.every((one, index) =>
    others.slice(index + 1).every(({ common }) => !overlap(one.common, common)),
  );
  return areApart && areMuchLarger(moved.filter(isPhotoNode), than.moved.filter(isPhotoNode));
}

function partsOf(contents: readonly ManualModeNode[], page: XywhRect<MM>): PageParts {
  const [allPhotos, things] = partition(contents, isPhotoNode);
  const [photos, ground] = partition(
    allPhotos,
    (photo) => isFramePhotoNode(photo) && !fillsPage(photo, page),
  );
  if (!photos.some(isFilledPhotoNode)) {
    const [places, beside] = partition(things, isEmptyText);
    return { ground: [...allPhotos, ...places], captions: [], beside };
  }
  const captions = captionsAmong(things, photos);
  const isCaption = ({ id }: ManualModeNode) => captions.some(({ text }) => text.id === id);
  const joined = photos.map((photo) => {
    const caption = captions.find((each) => each.photo === photo);
    return caption ? withCaption(caption) : photo;
  });
  const box = { position: boxAroundAll(joined.map(({ common }) => common)), rotation: Degree(0) };
  const [others, beside] = partition(
    things.filter((thing) => !isCaption(thing)),
    ({ common }) => overlap(common, box),
  );
  return { ground, collage: { photos: joined, frames: photos, others }, captions, beside };
}

const isEmptyText = (node: ManualModeNode): boolean =>
  isRichTextNode(node) && isRichTextEmpty(node.custom.content);

function turnedInPlace<Node extends ManualModeNode>(node: Node, angle: Degree): Node {
  const { width, height, ...center } = node.common.position;
  return turnedTo(node, angle, { ...center, width: height, height: width });
}
