import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { freeCanvas, inkOf } from '@/core/dom/canvas';
import { MM, PPI, PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type { RichTextResource } from '@/model/project/resources';
import { sampleNode } from '../../testing/sample-page';
import { RichTextResourceImageDownscaler } from './rich-text-images';
import { RichTextRenderer } from './rich-text-renderer';
import { TextOverflow } from './text-overflow';

const box = { width: MM(60), height: MM(20) };
const noRoom = { top: MM(0), right: MM(0), bottom: MM(0), left: MM(0) };
const paragraph = (text: string, style = '') =>
  `<p style="font-family: lv-Lora; font-size: 30px; line-height: 1.2; ${style}">${text}</p>`;

beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));

async function inkOfText(content: string, pixelsPerMm = 3) {
  const layout = { ...box, content, room: noRoom };
  const canvas = await TestBed.inject(RichTextRenderer).render(layout, pixelsPerMm);
  const ink = inkOf(canvas);
  freeCanvas(canvas);
  return ink;
}

describe('the picture of a rich text', () => {
  it('has its own font from the first time on, and the same lines at every size', async () => {
    const text = paragraph('Sommer am See');
    const first = await inkOfText(text);
    expect(first).toBeDefined();
    expect(await inkOfText(text)).toEqual(first);
    expect(await inkOfText(text.replace('lv-Lora', 'serif'))).not.toEqual(first);
    const large = await inkOfText(text, 12);
    expect((large?.width ?? 0) / 4).toBeCloseTo(first?.width ?? 0, -0.5);
    expect((large?.height ?? 0) / 4).toBeCloseTo(first?.height ?? 0, -0.5);
  });

  it('keeps the line of an empty paragraph, and survives characters that no picture may hold', async () => {
    const below = await inkOfText(`${paragraph('')}${paragraph('\u0001a')}`);
    const above = await inkOfText(paragraph('a'));
    expect((below?.y ?? 0) - (above?.y ?? 0)).toBe(36);
    expect(await inkOfText(paragraph('\uD800'))).toBeDefined();
  });
});

describe('the overflow of a text', () => {
  const validate = (content: string, type: 'rich-text-resource' | 'spine-text') => {
    const node = sampleNode('text', [0, 0, 60, 20], { type, content, addons: [] });
    return TestBed.inject(TextOverflow).validateTextOverflow(node, PPI(300));
  };

  it.each([
    ['a text that fits', 'Sommer', '', false],
    ['more lines than fit', 'Sommer am See im schönen Norden', '', true],
    ['a word that is too long', 'Sommerferienabenteuergeschichte', '', true],
    ['blanks alone', ' '.repeat(400), '', false],
    ['letters above the box', 'Sommer', 'line-height: 0.3', false],
  ])('%s', async (_, text, style, isCutOff) => {
    const warning = await validate(paragraph(text, style), 'rich-text-resource');
    expect(Boolean(warning)).toBe(isCutOff);
  });

  it('makes room for letters above the box, in whole printed pixels', async () => {
    const text = { ...box, content: paragraph('Sommer', 'line-height: 0.3') };
    const overflow = TestBed.inject(TextOverflow);
    const { padding } = await overflow.computeTextOverflowPadding(text, 'normal', PPI(300));
    expect(padding).toEqual({ ...noRoom, top: (95 * 25.4) / 300 });
  });

  it('is known for saving while an order waits for fonts that never come', async () => {
    vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
    const overflow = TestBed.inject(TextOverflow);
    const nodes = ['Mai', 'Juni', 'Juli', 'August'].map((month) => {
      const custom = { type: 'rich-text-resource', content: paragraph(month), addons: [] } as const;
      return [month, sampleNode(month, [0, 0, 60, 20], custom)] as const;
    });
    void overflow.requireMeasured(new Map(nodes));
    const content = paragraph('Sommer', 'line-height: 0.3').replace('lv-Lora', 'serif');
    const padding = await overflow.paddingToStore({ ...box, content }, PPI(300));
    expect(padding.top).toBeGreaterThan(0);
  });

  it('of a spine is told by its own message', async () => {
    expect(await validate(paragraph('Sommer'), 'spine-text')).toBeUndefined();
    const warning = await validate(paragraph('Sommer am See im Norden'), 'spine-text');
    expect(warning?.message).toBe('WARNINGS.SPINE_TEXT_WARING');
  });
});

describe('the text for the shop', () => {
  const text: RichTextResource = {
    id: 'text',
    type: ResourceType.RICH_TEXT_RESOURCE,
    content: paragraph('Sommer'),
    ...box,
    padding: noRoom,
  };

  async function inkOfPrint(resource: RichTextResource) {
    const downscaler = TestBed.inject(RichTextResourceImageDownscaler);
    const target = { width: PX(600), height: PX(200) };
    const { data, dimensions } = await downscaler.getImageContent(resource, target);
    expect(dimensions).toEqual(target);
    return (await inkOfPicture(data)) ?? { x: 0, y: 0, width: 0, height: 0 };
  }

  async function inkOfPicture(data: BlobPart) {
    const bitmap = await createImageBitmap(new Blob([data]));
    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width: bitmap.width, height: bitmap.height });
    canvas.getContext('2d')?.drawImage(bitmap, 0, 0);
    return inkOf(canvas);
  }

  it('lies in its picture as on the page, with the room around its box', async () => {
    const plain = await inkOfPrint(text);
    const padding = { ...noRoom, top: MM(5), left: MM(15) };
    const shifted = await inkOfPrint({ ...text, padding });
    expect([shifted.x - plain.x, shifted.y - plain.y]).toEqual([150, 50]);
  });

  describe('on a phone', () => {
    const large = { width: PX(7500), height: PX(2500) };
    const drawLarge = () =>
      TestBed.inject(RichTextResourceImageDownscaler).getImageContent(text, large);

    /** Larger canvases take every drawing and stay empty. */
    function limitCanvases(mostPixels: number): void {
      const context = CanvasRenderingContext2D.prototype;
      for (const name of ['drawImage', 'fillRect'] as const) {
        const draw = context[name] as (...args: unknown[]) => void;
        vi.spyOn(context, name).mockImplementation(function (
          this: typeof context,
          ...args: unknown[]
        ) {
          const { width, height } = this.canvas;
          if (width * height <= mostPixels) draw.apply(this, args);
        });
      }
    }

    it('has as many pixels as can be drawn there', async () => {
      limitCanvases(4096 * 4096);
      const { data, dimensions } = await drawLarge();
      expect(dimensions.width / dimensions.height).toBeCloseTo(3, 2);
      expect(dimensions.width).toBeGreaterThan(7000);
      expect(await inkOfPicture(data)).toBeDefined();
    });

    it('is not sent when nothing could be drawn', async () => {
      limitCanvases(1_000_000);
      await expect(drawLarge()).rejects.toThrow('could not be drawn');
    });
  });

  it('lies in the middle of a spine', async () => {
    const { y, height } = await inkOfPrint({ ...text, layoutObjectIdentifier: SPINE_TEXT_ID });
    expect(Math.abs(y + height / 2 - 100)).toBeLessThanOrEqual(1);
  });
});
