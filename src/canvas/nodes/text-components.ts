import { computed, effect, inject, Injector, type Signal } from '@angular/core';
import { Image } from 'konva/lib/shapes/Image';
import { Rect } from 'konva/lib/shapes/Rect';
import { isConnectionIssue } from '@/backend/http/backend-failure';
import { freeCanvas, get2dContext } from '@/core/dom/canvas';
import { createNamedLogger } from '@/core/logger/logger';
import { ToastService } from '@/ui/toast/toast-service';
import type { RichTextNode, SpineTextNode, TextNode } from '../document/manual-mode-node';
import { isRaisedTextNode } from '../document/node-kinds';
import { isRichTextEmpty } from '../rich-text/document/rich-text-schema';
import type { BoxedText } from '../rich-text/pictures/text-overflow';
import { type TextPicture, TextPictures } from '../rich-text/pictures/text-pictures';
import { canvasIcons } from '../scene/canvas-icons';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { AnyNode, NodeComponent, SceneNode } from '../scene/scene-node';
import { PlaceholderIconGroup } from './placeholder-icon-group';

export interface TextOptions {
  /** Whether customers see where an empty text lies. */
  readonly showTextPlaceholders?: boolean | undefined;
  /** In which raised texts are seen, whatever colour they are written in. For screens only. */
  readonly raisedPrintColor?: Signal<string | undefined> | undefined;
}

interface TextDrawing extends TextOptions {
  /** As HTML. */
  readonly content: Signal<string>;
  readonly drawText: (text: BoxedText, pixelsPerMm: number) => Promise<TextPicture>;
  /** For all letters; without it they have their own. */
  readonly color?: Signal<string | undefined>;
}

/** A text that begins at the top of its box. */
export const richTextComponent =
  (options: TextOptions): NodeComponent<RichTextNode> =>
  (sceneNode) => {
    const pictures = inject(TextPictures);
    return textDrawing(sceneNode, {
      ...options,
      content: contentOf(sceneNode),
      drawText: (text, scale) => pictures.boxedText(text, scale),
      color: computed(() =>
        isRaisedTextNode(sceneNode.node()) ? options.raisedPrintColor?.() : undefined,
      ),
    });
  };

/** The text on the spine of a book lies in the middle of it. */
export const spineTextComponent =
  (options: TextOptions): NodeComponent<SpineTextNode> =>
  (sceneNode) => {
    const pictures = inject(TextPictures);
    return textDrawing(sceneNode, {
      ...options,
      content: contentOf(sceneNode),
      drawText: (text, scale) => pictures.spineText(text, scale),
    });
  };

function contentOf({ node }: SceneNode<TextNode>): Signal<string> {
  return computed(() => node().custom.content);
}

/** Smooths the letters of a text that lies at an angle. */
const OVERSAMPLING = 1.2;
/** In milliseconds. After that a text without its font is shown as an empty one. */
const PATIENCE = 1000;

const logger = createNamedLogger('textDrawing');

export function textDrawing<Node extends AnyNode>(
  sceneNode: SceneNode<Node>,
  { showTextPlaceholders, content, drawText, color }: TextDrawing,
) {
  const { group, node, pixelSize } = sceneNode;
  // Between its letters a text can be clicked as well.
  const box = new Rect({ fill: 'transparent' });
  const image = new Image({ image: undefined, listening: false });
  group.add(box, image);
  const isEmpty = computed(() => isRichTextEmpty(content()));
  const placeholder = showTextPlaceholders ? placeholderOf(sceneNode) : undefined;
  const injector = inject(Injector);
  let isLate = false;

  /** While the customer pulls at the box its lines are not known. */
  const resize = () => {
    const { width, height } = node().common.position;
    const isBeingResized = group.width() !== width || group.height() !== height;
    box.size(group.size());
    image.visible(!isBeingResized && !isEmpty());
    placeholder?.show(isBeingResized || isEmpty() || (isLate && !image.image()));
  };
  group.on('widthChange heightChange', resize);
  const setLate = (late: boolean) => {
    if (late === isLate) return;
    isLate = late;
    resize();
    sceneNode.requestDraw();
  };

  const isLoading = drawWhenLoaded(sceneNode, {
    request: () => {
      const { width, height } = node().common.position;
      const pixelsPerMm = (pixelSize().width / width) * OVERSAMPLING * devicePixelRatio;
      const text = { content: content(), width, height };
      return isEmpty() ? undefined : { text, pixelsPerMm, color: color?.() };
    },
    load: async ({ text, pixelsPerMm, color }) => {
      const picture = await drawText(text, pixelsPerMm);
      if (color) paintLetters(picture.canvas, color);
      return picture;
    },
    show: ({ canvas, place }) => {
      // A box may be too small for a single pixel, and an empty canvas can't be drawn.
      const hasPixels = canvas.width > 0 && canvas.height > 0;
      image.setAttrs({ image: hasPixels ? canvas : undefined, ...place });
      setLate(false);
    },
    failed: (error) => {
      logger.error('Cannot draw a text', error);
      setLate(true);
      if (!showTextPlaceholders || !isConnectionIssue(error)) return;
      injector.get(ToastService).translateAndDisplayMessage('MANUAL_MODE.TEXT.FONT_NOT_LOADED');
    },
    hide: () => image.image(undefined),
    release: ({ canvas }) => freeCanvas(canvas),
  });
  effect((onCleanup) => {
    if (!isLoading()) return;
    const timer = setTimeout(setLate, PATIENCE, true);
    onCleanup(() => clearTimeout(timer));
  });
  return { draw: resize, renderPreview: resize };
}

function paintLetters(canvas: HTMLCanvasElement, color: string): void {
  const context = get2dContext(canvas);
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.globalCompositeOperation = 'source-in';
  context.fillStyle = color;
  context.fillRect(0, 0, canvas.width, canvas.height);
}

function placeholderOf(sceneNode: Pick<SceneNode, 'group' | 'scene' | 'requestDraw'>) {
  const { group } = sceneNode;
  let isShown = false;
  let icon: PlaceholderIconGroup | undefined;
  const update = () => {
    icon?.visible(isShown);
    icon?.fill(group.size());
  };
  drawWhenLoaded(sceneNode, {
    request: () => 'icon',
    load: canvasIcons.richTextPlaceholder,
    show: (picture) => {
      icon = new PlaceholderIconGroup(picture);
      group.add(icon);
      update();
    },
  });
  return {
    show(shown: boolean) {
      isShown = shown;
      update();
    },
  };
}
