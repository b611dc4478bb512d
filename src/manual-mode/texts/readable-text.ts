import {
  EnvironmentInjector,
  inject,
  Injectable,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { maxBy, uniq } from 'es-toolkit';
import type {
  ManualModeNode,
  NodeMap,
  PageNode,
  TextNode,
} from '@/canvas/document/manual-mode-node';
import { isPageBackgroundNode, isTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { brightnessOf, brightnessOfColor } from '@/canvas/rich-text/brightness';
import {
  colorsIn,
  normalizeColorToHex,
  parseRichText,
} from '@/canvas/rich-text/document/rich-text';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { restyleWholeText } from '@/canvas/rich-text/editor/restyle';
import { exportSizeFor, renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { boxAround, overlap } from '@/canvas/tools/transform/placement';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { hasChosenColor } from '../document/features';
import { withoutNodes } from '../document/node-changes';
import { projectNodeComponents } from '../document/node-components';
import { ManualModeQuery } from '../document/query';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';

/** As letters are that have no colour of their own. */
const BLACK = '#000000';
const PICTURE_WIDTH = 240;
/** So many pixels in each direction tell how bright a place is. */
const SAMPLES = 16;
/** Letters must differ from nearly all that lies behind them by so much brightness. */
const LEAST_CONTRAST = 80;
/** One of them can be read on any page. */
export const READABLE_COLORS: readonly string[] = ['#ffffff', BLACK];
/** Single spots, such as lamps at night, hide no word. */
const SPOTS = 0.1;

/** Writes in white or black where letters of the usual colour could not be read. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ReadableText')
export class ReadableText {
  private readonly injector = inject(EnvironmentInjector);
  private readonly query = inject(ManualModeQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly designQuery = inject(DesignSettingsQuery);
  private readonly logger = inject(Logger);

  /**
   * Takes a text before anybody has written in it, and looks at the page as it is now. Customers who
   * have chosen a colour, for this text or for all new ones, keep it.
   */
  onPage<Text extends TextNode>(page: PageNode, empty: Text): (text: Text) => Promise<Text> {
    const [usual = this.usualColor()] = colorsOf(empty);
    if (this.isChosen(usual)) return (text) => Promise.resolve(text);
    const picture = this.pictureOf(page, this.query.nodes());
    return async (text) => {
      const seen = colorsOf(text).every((color) => color === usual) ? await picture : undefined;
      if (!seen) return text;
      const readable = readableColor(usual, brightnessesBehind(text, page, seen));
      return readable === usual ? text : this.inColor(text, readable);
    };
  }

  /** Answers those texts that can no longer be read on the page, in a colour that can. */
  async recolored(page: PageNode, texts: readonly TextNode[]): Promise<TextNode[]> {
    const free = texts.filter((text) => this.isFree(text));
    const picture = free.length > 0 && (await this.pictureOf(page, this.nodesBehind(free, page)));
    if (!picture) return [];
    return free.flatMap((text) => {
      const [color = BLACK] = colorsOf(text);
      const behind = brightnessesBehind(text, page, picture);
      if (contrastOf(color, behind) >= LEAST_CONTRAST) return [];
      const usual = this.usualColor();
      const readable = readableColor(this.isChosen(usual) ? color : usual, behind);
      return readable === color ? [] : [this.inColor(text, readable)];
    });
  }

  /** Whether the letters have a colour that texts get by themselves. */
  private isFree(text: TextNode): boolean {
    const [color = BLACK, ...others] = colorsOf(text);
    if (others.length > 0 || isRichTextEmpty(text.custom.content)) return false;
    return [this.usualColor(), ...READABLE_COLORS].includes(color) && !this.isChosen(color);
  }

  private usualColor(): string {
    return this.textQuery.rules().settings.textColor.toLowerCase();
  }

  /** Photos elsewhere on the page would only have to be loaded. */
  private nodesBehind(texts: readonly TextNode[], { id }: PageNode): NodeMap {
    const isBehind = (node: ManualModeNode) =>
      isPageBackgroundNode(node) || texts.some((text) => overlap(text.common, node.common));
    const others = pageChildren(this.query.nodes(), id).filter(
      (node) => isTextNode(node) || !isBehind(node),
    );
    return withoutNodes(this.query.nodes(), new Set(others.map((node) => node.id)));
  }

  /** Some books have the usual colour of the shop's designs as if it had been chosen. */
  private isChosen(color: string): boolean {
    const { text } = this.query.metadata().featureData;
    const { fontColor } = this.designQuery.defaultLayoutSettings().defaultColorCombination;
    const isSame = (other = '') => other.toLowerCase() === color;
    return hasChosenColor(text) && isSame(text?.textColor) && !isSame(fontColor);
  }

  private async pictureOf(page: PageNode, nodes: NodeMap): Promise<HTMLImageElement | undefined> {
    try {
      const { dataURL } = await renderStateToImage(
        this.injector,
        {
          nodes: signal(nodes),
          shownNode: signal(page.id),
          components: runInInjectionContext(this.injector, () => projectNodeComponents()),
          tools: [fitTool({ kind: 'page' })],
        },
        { size: exportSizeFor(page, PICTURE_WIDTH) },
      );
      return await loadImageElement(dataURL);
    } catch (error) {
      this.logger.warn(this, 'Cannot tell how dark a page is', error);
      return undefined;
    }
  }

  private inColor<Text extends TextNode>(text: Text, textColor: string): Text {
    const change = { textColor };
    const rules = this.textQuery.rules();
    const restyled = restyleWholeText(text.custom.content, { change, ...rules });
    const colored = withContent(text, restyled.content);
    return withContent(text, this.normalizerService.normalizedContent(colored, rules));
  }
}

/** In lower case, as customers' colours may be stored either way. */
export function colorsOf({ custom }: TextNode): string[] {
  const colors = [...colorsIn(parseRichText(custom.content))];
  return uniq(colors.map((color) => (normalizeColorToHex(color) ?? color).toLowerCase()));
}

function readableColor(usual: string, behind: readonly number[]): string {
  if (contrastOf(usual, behind) >= LEAST_CONTRAST) return usual;
  return maxBy([usual, ...READABLE_COLORS], (color) => contrastOf(color, behind));
}

/** Where the letters stand out least. */
function contrastOf(color: string, behind: readonly number[]): number {
  const letters = brightnessOfColor(color);
  const contrasts = behind.map((each) => Math.abs(each - letters)).toSorted((a, b) => a - b);
  return contrasts[Math.floor(SPOTS * contrasts.length)] ?? 0;
}

function brightnessesBehind(text: TextNode, page: PageNode, picture: HTMLImageElement): number[] {
  const scale = picture.width / page.common.position.width;
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SAMPLES;
  const context = get2dContext(canvas);
  const { x, y, width, height } = centerRectToXywhRect(boxAround(text.common));
  context.scale(SAMPLES / width, SAMPLES / height);
  context.translate(-x, -y);
  context.drawImage(picture, 0, 0, picture.width / scale, picture.height / scale);
  const { data } = context.getImageData(0, 0, SAMPLES, SAMPLES);
  return Array.from({ length: SAMPLES ** 2 }, (_, index) => brightnessOf(data.subarray(4 * index)));
}
