import {
  EnvironmentInjector,
  inject,
  Injectable,
  runInInjectionContext,
  signal,
} from '@angular/core';
import type { PageNode, RichTextNode } from '@/canvas/document/manual-mode-node';
import {
  colorsIn,
  normalizeColorToHex,
  parseRichText,
} from '@/canvas/rich-text/document/rich-text';
import { restyleWholeText } from '@/canvas/rich-text/editor/restyle';
import { exportSizeFor, renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { boxAround } from '@/canvas/tools/transform/placement';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import type { CenterRect } from '@/core/geometry/geometry';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { projectNodeComponents } from '../document/node-components';
import { ManualModeQuery } from '../document/query';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { ManualModeRichTextQuery, withContent } from './rich-text-query';

const PICTURE_WIDTH = 240;
/** So many pixels in each direction tell how dark a place is. */
const SAMPLES = 16;
/** From 0 to 255. White letters can be read better on what is darker. */
const DARK = 115;

/** Writes a new text in white where black letters could not be read. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ReadableText')
export class ReadableText {
  private readonly injector = inject(EnvironmentInjector);
  private readonly query = inject(ManualModeQuery);
  private readonly textQuery = inject(ManualModeRichTextQuery);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly designQuery = inject(DesignSettingsQuery);
  private readonly logger = inject(Logger);

  /** Looks at the page as it is now. Customers who have chosen a colour for new texts keep it. */
  onPage(page: PageNode): (text: RichTextNode) => Promise<RichTextNode> {
    if (this.isColorChosen()) return (text) => Promise.resolve(text);
    const picture = this.pictureOf(page).catch((error: unknown) => {
      this.logger.warn(this, 'Cannot tell how dark a page is', error);
      return undefined;
    });
    return async (text) => {
      const seen = this.isAsNew(text) ? await picture : undefined;
      if (!seen) return text;
      const scale = seen.width / page.common.position.width;
      return brightnessOf(seen, boxAround(text.common), scale) < DARK ? this.inWhite(text) : text;
    };
  }

  /** Books that began automatically bring the usual colour of the shop's designs along. */
  private isColorChosen(): boolean {
    const color = this.query.metadata().featureData.text?.textColor;
    const { fontColor } = this.designQuery.defaultLayoutSettings().defaultColorCombination;
    return color !== undefined && normalizeColorToHex(color) !== normalizeColorToHex(fontColor);
  }

  private async pictureOf(page: PageNode): Promise<HTMLImageElement> {
    const { dataURL } = await renderStateToImage(
      this.injector,
      {
        nodes: signal(this.query.nodes()),
        shownNode: signal(page.id),
        components: runInInjectionContext(this.injector, () => projectNodeComponents()),
        tools: [fitTool({ kind: 'page' })],
      },
      { size: exportSizeFor(page, PICTURE_WIDTH) },
    );
    return loadImageElement(dataURL);
  }

  private isAsNew({ custom }: RichTextNode): boolean {
    const { textColor } = this.textQuery.rules().settings;
    const colors = [...colorsIn(parseRichText(custom.content))];
    return colors.every((color) => normalizeColorToHex(color) === textColor);
  }

  private inWhite(text: RichTextNode): RichTextNode {
    const change = { textColor: '#ffffff' };
    const rules = this.textQuery.rules();
    const restyled = restyleWholeText(text.custom.content, { change, ...rules });
    const white = withContent(text, restyled.content);
    return withContent(text, this.normalizerService.normalizedContent(white, rules));
  }
}

function brightnessOf(picture: HTMLImageElement, box: CenterRect, scale: number): number {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SAMPLES;
  const context = get2dContext(canvas);
  const { x, y, width, height } = centerRectToXywhRect(box);
  context.scale(SAMPLES / width, SAMPLES / height);
  context.translate(-x, -y);
  context.drawImage(picture, 0, 0, picture.width / scale, picture.height / scale);
  const { data } = context.getImageData(0, 0, SAMPLES, SAMPLES);
  const weights = [0.3, 0.59, 0.11, 0];
  const sum = data.reduce((total, value, index) => total + value * (weights[index % 4] ?? 0), 0);
  return sum / SAMPLES ** 2;
}
