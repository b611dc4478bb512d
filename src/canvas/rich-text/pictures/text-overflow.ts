import { inject, Injectable } from '@angular/core';
import { mapValues } from 'es-toolkit';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { raceWithTimeout, waitForIdle } from '@/core/async/timing';
import { freeCanvas, inkOf } from '@/core/dom/canvas';
import { scaleSize, type Size, type XywhRect } from '@/core/geometry/geometry';
import { MM, type PPI, PX } from '@/core/geometry/units';
import { hashToSafeString } from '@/core/hashed-ids';
import { createNamedLogger } from '@/core/logger/logger';
import { type PlacedResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { TextPadding } from '@/model/project/resources';
import type { ManualModeNode, NodeMap } from '../../document/manual-mode-node';
import { isSpineTextNode, isTextNode } from '../../document/node-kinds';
import { isRichTextEmpty } from '../document/rich-text-schema';
import { RICH_TEXT_SCALE } from '../rich-text-look';
import { RichTextRenderer } from './rich-text-renderer';

/** A text and the box that it is laid out in. */
export interface BoxedText extends Size<MM> {
  /** As HTML. */
  readonly content: string;
}

/**
 * On which sides a picture shows letters that reach out of the text's box. Texts of customers are
 * cut off below and on the right, and a warning says so; those of calendar grids never are.
 */
export type TextRenderMode = 'normal' | 'calendarium';

export interface TextOverflowResult {
  /** Where a part of the text is not seen. */
  readonly isOverflowing: Readonly<Record<keyof TextPadding, boolean>>;
  /** How much larger than the box the picture is. */
  readonly padding: TextPadding;
}

const GROWING_SIDES: Readonly<Record<TextRenderMode, readonly string[]>> = {
  normal: ['top', 'left'],
  calendarium: ['top', 'right', 'bottom', 'left'],
};

const GROWTH_STEP = MM(8);
const MOST_STEPS = 11;
/** Letters are looked for so far around the box. */
const SEARCHED = MM((MOST_STEPS + 1) * GROWTH_STEP);

/** So long other work may hold up the check of a text. */
const LONGEST_WAIT = 200;
/** So long fonts may hold up saving. */
const PATIENCE = 1000;

const logger = createNamedLogger('TextOverflow');

/** Says how far the letters of a text reach out of its box, and whether all of them are seen. */
@Injectable({ providedIn: 'root' })
export class TextOverflow {
  private readonly renderer = inject(RichTextRenderer);
  private readonly measured = new Map<string, Promise<TextReach>>();
  /** Whole projects are checked at once, but what the customer looks at is drawn first. */
  private readonly measureWhenIdle = limitConcurrency(1, async (text: BoxedText) => {
    await waitForIdle(LONGEST_WAIT);
    await this.reachOf(text);
  });

  /** All texts of a large project at once would stop the page for seconds. */
  private readonly measureFewAtOnce = limitConcurrency(4, (text: BoxedText) => this.reachOf(text));
  private readonly storedPaddings = new Map<string, TextPadding>();

  /** The picture grows in steps of whole printed pixels, or the letters would be blurred. */
  async computeTextOverflowPadding(
    text: BoxedText,
    mode: TextRenderMode,
    renderPPI: PPI,
  ): Promise<TextOverflowResult> {
    const { beyond } = await this.reachOf(text);
    const step = MM.fromPX(PX(Math.ceil(PX.fromMM(GROWTH_STEP, renderPPI))), renderPPI);
    const padding = mapValues(beyond, (length, side) => {
      const steps = GROWING_SIDES[mode].includes(side) ? Math.ceil(length / step) : 0;
      return MM(Math.min(steps, MOST_STEPS) * step);
    });
    return { isOverflowing: mapValues(beyond, (length, side) => length > padding[side]), padding };
  }

  /** What was measured for the last save of a project need not hold up the next one. */
  rememberStoredPadding(text: BoxedText, padding: TextPadding): void {
    this.storedPaddings.set(richTextResourceId(text), padding);
  }

  /** Saving never needs the line: without its fonts a text is stored as if it kept to its box. */
  async paddingToStore(text: BoxedText, renderPPI: PPI): Promise<TextPadding> {
    const id = richTextResourceId(text);
    const stored = this.storedPaddings.get(id);
    if (stored && !this.measured.has(id)) return stored;
    try {
      await raceWithTimeout(PATIENCE, this.renderer.loadFonts(text.content));
      await this.measureFewAtOnce(text);
      return (await this.computeTextOverflowPadding(text, 'normal', renderPPI)).padding;
    } catch (error) {
      logger.warn('A text is stored without being measured', error);
      return NO_REACH.beyond;
    }
  }

  /** Fails when a text cannot be measured, for in print its letters would be cut off at the box. */
  async requireMeasured(nodes: NodeMap): Promise<void> {
    const texts = [...nodes.values()].filter(isTextNode);
    await Promise.all(
      texts.map(async ({ common: { position }, custom: { content } }) => {
        // Those that wait for a lost font would keep others from being saved.
        await this.renderer.loadFonts(content);
        await this.measureFewAtOnce({ ...position, content });
      }),
    );
  }

  /** Whether nothing of a customer's text is cut off. */
  async isWhole(text: BoxedText): Promise<boolean> {
    const { beyond } = await this.reachOf(text);
    return beyond.right === 0 && beyond.bottom === 0;
  }

  /** Answers the warning that belongs to a text of which a part will not be printed. */
  async validateTextOverflow(
    node: ManualModeNode,
    renderPPI: PPI,
  ): Promise<PlacedResourceWarning | undefined> {
    if (!(await this.isCutOff(node, renderPPI))) return undefined;
    return {
      type: WarningKind.PlacedResource,
      warning: WarningType.RICH_TEXT_OVERFLOW,
      placeableResourceId: node.id,
      message: isSpineTextNode(node) ? 'WARNINGS.SPINE_TEXT_WARING' : undefined,
    };
  }

  private async isCutOff({ common, custom }: ManualModeNode, renderPPI: PPI): Promise<boolean> {
    if (custom.type !== 'spine-text' && custom.type !== 'rich-text-resource') return false;
    const { width, height } = common.position;
    const text = { content: custom.content, width, height };
    if (!this.measured.has(richTextResourceId(text))) await this.measureWhenIdle(text);
    if (custom.type === 'spine-text') {
      const { beyond, inkHeight } = await this.reachOf(text);
      // It is printed in the middle, wherever its lines begin.
      return beyond.left > 0 || beyond.right > 0 || inkHeight > height;
    }
    const { isOverflowing } = await this.computeTextOverflowPadding(text, 'normal', renderPPI);
    return Object.values(isOverflowing).some(Boolean);
  }

  private reachOf(text: BoxedText): Promise<TextReach> {
    const key = richTextResourceId(text);
    const known = this.measured.get(key);
    if (known) return known;
    const reach = this.measure(text);
    this.measured.set(key, reach);
    reach.catch(() => this.measured.delete(key));
    return reach;
  }

  private async measure(text: BoxedText): Promise<TextReach> {
    if (isRichTextEmpty(text.content)) return NO_REACH;
    const room = { top: SEARCHED, right: SEARCHED, bottom: SEARCHED, left: SEARCHED };
    const canvas = await this.renderer.render({ ...text, room }, RICH_TEXT_SCALE);
    const ink = inkOf(canvas);
    freeCanvas(canvas);
    return ink ? reachOfInk(ink, text) : NO_REACH;
  }
}

interface TextReach {
  /** How far the letters reach out on each side. */
  readonly beyond: TextPadding;
  readonly inkHeight: number;
}

const NO_REACH: TextReach = {
  beyond: { top: MM(0), right: MM(0), bottom: MM(0), left: MM(0) },
  inkHeight: 0,
};

function reachOfInk({ x, y, width, height }: XywhRect, box: BoxedText): TextReach {
  const start = SEARCHED * RICH_TEXT_SCALE;
  const end = scaleSize(box, RICH_TEXT_SCALE);
  const toReach = (pixels: number) => MM(Math.max(0, pixels) / RICH_TEXT_SCALE);
  return {
    beyond: {
      top: toReach(start - y),
      right: toReach(x + width - start - Math.ceil(end.width)),
      bottom: toReach(y + height - start - Math.ceil(end.height)),
      left: toReach(start - x),
    },
    inkHeight: height / RICH_TEXT_SCALE,
  };
}

/** Another one when letters take other room, so that what projects say of it is measured anew. */
const TEXT_DRAWING = 'v5';

/** The name of a text's picture: equal texts in equal boxes share it. */
export function richTextResourceId({ content, width, height }: BoxedText): string {
  const parts = [content, width, height, RICH_TEXT_SCALE, TEXT_DRAWING];
  return hashToSafeString(new TextEncoder().encode(parts.join(',')));
}
