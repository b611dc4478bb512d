import {
  computed,
  EnvironmentInjector,
  inject,
  Injectable,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { maxBy, uniq, xor } from 'es-toolkit';
import { merge } from 'rxjs';
import { inDrawingOrder } from '@/canvas/document/drawing-order';
import type {
  ManualModeNode,
  NodeMap,
  PageNode,
  TextNode,
} from '@/canvas/document/manual-mode-node';
import { isTextNode } from '@/canvas/document/node-kinds';
import { pageChildren, pageNodeById } from '@/canvas/document/page-nodes';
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
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { countWhere } from '@/core/util/collections';
import { isRichTextProjectResource } from '@/model/project/stored-resources';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { hasChosenColor } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { withNodes, withoutNodes } from '../document/node-changes';
import { projectNodeComponents } from '../document/node-components';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { DesignTrials } from '../page-layouts/design-trials';
import { ManualModeTemplateGalleryQuery } from '../templates/manual-mode-template-gallery-query';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';

/** As letters are that have no colour of their own. */
const BLACK = '#000000';
/** One of them can be read on any page. */
export const READABLE_COLORS: readonly string[] = ['#ffffff', BLACK];
/** Letters stand out from what is so much darker or lighter. */
const LEAST_CONTRAST = 90;
/** Single spots, such as lamps at night, hide no word. */
const NEARLY_ALL = 0.9;
/** So much of a text must stand out for people to read it at all. */
const ENOUGH = 0.5;

const PICTURE_WIDTH = 240;
/** So many pixels in each direction tell how bright a place is. */
const SAMPLES = 16;
/** In milliseconds. A photo may never come. */
const LONGEST_LOOK = 1000;
/** Phones could not draw all pages of a long book in that time. */
const PAGES_AT_ONCE = 8;

/** How bright a page is where a text lies, spot by spot. */
type Ground = (text: TextNode) => readonly number[];

/** Gives letters whose colour nobody has chosen one that can be read. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ReadableText')
export class ReadableText {
  private readonly injector = inject(EnvironmentInjector);
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly trials = inject(DesignTrials);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly designQuery = inject(DesignSettingsQuery);
  private readonly templateQuery = inject(ManualModeTemplateGalleryQuery);
  private readonly logger = inject(Logger);

  private lastSeen = this.query.nodes();

  private readonly usualColor = computed(() =>
    this.textQuery.rules().settings.textColor.toLowerCase(),
  );

  /** Those that the application gives. What customers have chosen for all new texts is theirs. */
  private readonly givenColors = computed((): ReadonlySet<string> => {
    const { fontColor } = this.designQuery.defaultLayoutSettings().defaultColorCombination;
    const templateColors = this.templateQuery
      .pageTemplates()
      .flatMap(({ template }) => template.resources.filter(isRichTextProjectResource))
      .flatMap((custom) => colorsOf({ custom }));
    const colors = new Set([this.usualColor(), ...templateColors, ...READABLE_COLORS]);
    if (hasChosenColor(this.query.metadata().featureData.text)) colors.delete(this.usualColor());
    // Some books have the usual colour of the shop's designs as if it had been chosen.
    return colors.add(fontColor.toLowerCase());
  });

  constructor() {
    // What is undone comes back as it was.
    merge(this.query.newProjectLoaded$, inject(ManualModeHistory).restored$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.see());
  }

  /** A text that was written into an empty one. Customers who took another colour keep it. */
  async written<Text extends TextNode>(text: Text, empty: TextNode, pageId: string): Promise<Text> {
    const [own = this.usualColor()] = colorsOf(empty);
    const isFree = this.givenColors().has(own) && colorsOf(text).every((color) => color === own);
    const ground = isFree && (await this.groundBehind([text], pageId, this.query.nodes()));
    return ground ? this.inReadableColor(text, own, ground) : text;
  }

  /**
   * Follows every action, and belongs to the step of undo that the action has made: letters that
   * could be read before, and can't be now, get another colour.
   */
  async follow(): Promise<void> {
    const [before, now] = [this.lastSeen, this.query.nodes()];
    // A slider may go on meanwhile.
    this.see();
    const pages = before === now ? [] : this.pageQuery.pages();
    const recolored = await Promise.all(pages.map((id) => this.recolored(id, before, now)));
    const texts = recolored.flat().flatMap(({ id, custom }) => {
      const text = this.query.nodes().get(id);
      return text && isTextNode(text) ? withContent(text, custom.content) : [];
    });
    if (texts.length === 0) return;
    this.trials.goOn(() => this.persistor.updateNodes(texts));
    const written = texts.flatMap(({ id }) => this.query.nodes().get(id) ?? []);
    this.lastSeen = withNodes(this.lastSeen, written);
  }

  private see(): void {
    this.lastSeen = this.query.nodes();
  }

  private async recolored(pageId: string, before: NodeMap, now: NodeMap): Promise<TextNode[]> {
    const texts = textsOnNewGround(pageId, before, now).filter((text) => this.isGiven(text));
    const ground = await this.groundBehind(texts, pageId, now);
    const hidden = texts.filter((text) => ground && !canBeRead(text, ground));
    const earlier = hidden.flatMap(({ id }) => before.get(id) ?? []).filter(isTextNode);
    const groundBefore = await this.groundBehind(earlier, pageId, before);
    if (!ground || !groundBefore) return [];
    const read = earlier.filter((text) => canBeRead(text, groundBefore)).map(({ id }) => id);
    return hidden
      .filter(({ id }) => read.includes(id))
      .map((text) => this.inReadableColor(text, colorOf(text), ground));
  }

  private isGiven(text: TextNode): boolean {
    const hasOneColor = colorsOf(text).length <= 1 && !isRichTextEmpty(text.custom.content);
    return hasOneColor && this.givenColors().has(colorOf(text));
  }

  /**
   * Answers nothing where a part doesn't come in time, for that may be dark or light. What lies
   * elsewhere on the page would only have to be loaded.
   */
  private async groundBehind(
    texts: readonly TextNode[],
    pageId: string,
    nodes: NodeMap,
  ): Promise<Ground | undefined> {
    const page = pageNodeById(nodes, pageId);
    if (texts.length === 0 || !page) return undefined;
    const others = pageChildren(nodes, pageId).filter(
      (node) => !texts.some((text) => liesBehind(node, text)),
    );
    const shown = withoutNodes(nodes, new Set(others.map(({ id }) => id)));
    try {
      const picture = await this.pictureOf(page, shown);
      return (text) => brightnessesBehind(text, page, picture);
    } catch (error) {
      this.logger.warn(this, 'Cannot tell how dark a page is', error);
      return undefined;
    }
  }

  private readonly pictureOf = limitConcurrency(
    PAGES_AT_ONCE,
    async (page: PageNode, nodes: NodeMap) => {
      const { dataURL } = await renderStateToImage(
        this.injector,
        {
          nodes: signal(nodes),
          shownNode: signal(page.id),
          components: runInInjectionContext(this.injector, () => projectNodeComponents()),
          tools: [fitTool({ kind: 'page' })],
        },
        { size: exportSizeFor(page, PICTURE_WIDTH), completeWithin: LONGEST_LOOK },
      );
      return loadImageElement(dataURL);
    },
  );

  private inReadableColor<Text extends TextNode>(text: Text, own: string, ground: Ground): Text {
    const behind = ground(text);
    const colors = [own, this.usualColor(), ...READABLE_COLORS];
    const textColor =
      colors.find((color) => readablePart(color, behind) >= NEARLY_ALL) ??
      maxBy(colors, (color) => readablePart(color, behind));
    if (textColor === own) return text;
    const rules = this.textQuery.rules();
    const { content } = restyleWholeText(text.custom.content, { change: { textColor }, ...rules });
    const colored = withContent(text, content);
    return withContent(text, this.normalizerService.normalizedContent(colored, rules));
  }
}

/** In lower case, as customers' colours may be stored either way. */
export function colorsOf({ custom }: { readonly custom: { readonly content: string } }): string[] {
  const colors = [...colorsIn(parseRichText(custom.content))];
  return uniq(colors.map((color) => (normalizeColorToHex(color) ?? color).toLowerCase()));
}

function colorOf(text: TextNode): string {
  return colorsOf(text)[0] ?? BLACK;
}

/** Those behind which something has changed, and those that were moved. New ones were made for it. */
function textsOnNewGround(pageId: string, before: NodeMap, now: NodeMap): TextNode[] {
  const children = pageChildren(now, pageId);
  const changed = xor(pageChildren(before, pageId), children);
  return children.filter(isTextNode).filter((text) => {
    const earlier = before.get(text.id);
    if (!earlier || !isTextNode(earlier)) return false;
    const isMoved = earlier !== text && earlier.custom.content === text.custom.content;
    return isMoved || changed.some((node) => liesBehind(node, text));
  });
}

function liesBehind(node: ManualModeNode, text: TextNode): boolean {
  if (isTextNode(node) || !overlap(node.common, text.common)) return false;
  const [below, above] = inDrawingOrder([node, text]).map(({ common }) => common.zIndex);
  return (below ?? 0) <= (above ?? 0);
}

function canBeRead(text: TextNode, ground: Ground): boolean {
  return readablePart(colorOf(text), ground(text)) >= ENOUGH;
}

/** How much of a place lets letters of the colour stand out. */
function readablePart(color: string, behind: readonly number[]): number {
  const letters = brightnessOfColor(color);
  const readable = countWhere(behind, (each) => Math.abs(each - letters) >= LEAST_CONTRAST);
  return readable / behind.length;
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
