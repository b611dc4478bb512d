import { EnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Konva } from 'konva/lib/Global';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { MM } from '@/core/geometry/units';
import { StaticResourceService } from '@/resources/static-resource-service';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import { sampleColor, sampleNode, samplePage } from '../testing/sample-page';
import { fitTool } from '../tools/fit-tool';
import { exportSizeFor, renderStateToImage } from './scene-picture';

const BLUE_SVG = `<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'><rect width='9' height='9' fill='blue'/></svg>`;

const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];

/** At the edge of the page and in both halves of its area. JPEG keeps a colour only roughly. */
function colorsAlong(image: HTMLImageElement): number[][] {
  const canvas = Object.assign(document.createElement('canvas'), { width: 205, height: 164 });
  const context = get2dContext(canvas);
  context.drawImage(image, 0, 0);
  return [5, 60, 140].map((x) =>
    [...context.getImageData(x, 80, 1, 1).data].map((value) => Math.round(value / 255) * 255),
  );
}

const position = { centerX: MM(60), centerY: MM(30), width: MM(40), height: MM(60), rotation: 0 };

/** The left half is red, the right half a picture that has to be loaded. */
const page = samplePage(
  sampleColor('red', [0, 0, 40, 60], 'red'),
  sampleNode('blue', [40, 0, 40, 60], {
    type: 'static-resource',
    staticPageElement: { resource: 'blue', position, includedInRendering: true },
  }),
);

const { pixelRatio } = Konva;

describe('renderStateToImage', () => {
  afterEach(() => void (Konva.pixelRatio = pixelRatio));

  it.each([1, 2, 2.625, 3])(
    'fills a picture to its last pixel on a screen of %f',
    async (ratio) => {
      Konva.pixelRatio = ratio;
      const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));
      const size = { width: 800, height: 600 };
      const picture = await renderStateToImage(
        TestBed.inject(EnvironmentInjector),
        {
          nodes: signal(page),
          shownNode: signal('area'),
          components: manualModeNodeComponents(),
          tools: [fitTool({ kind: 'user-editable-area' })],
        },
        { size, mimeType: 'image/png' },
      );
      const context = get2dContext(Object.assign(document.createElement('canvas'), size));
      context.drawImage(await loadImageElement(picture.dataURL), 0, 0);
      expect([...context.getImageData(799, 599, 1, 1).data]).toEqual(RED);
    },
  );

  it.each([
    { options: {}, mimeType: 'image/jpeg', edge: [255, 255, 255, 255] },
    {
      options: { mimeType: 'image/png', background: 'transparent' },
      mimeType: 'image/png',
      edge: [0, 0, 0, 0],
    },
  ])('draws a page as $mimeType with all that it has to load', async (expected) => {
    Konva.pixelRatio = 2;
    const getResourceUrl = async () => `data:image/svg+xml,${encodeURIComponent(BLUE_SVG)}`;
    TestBed.configureTestingModule({
      providers: [{ provide: StaticResourceService, useValue: { getResourceUrl } }],
    });
    const picture = await renderStateToImage(
      TestBed.inject(EnvironmentInjector),
      {
        nodes: signal(page),
        shownNode: signal('page'),
        components: manualModeNodeComponents(),
        tools: [fitTool({ kind: 'page' })],
      },
      { size: exportSizeFor(page.get('page'), 205), ...expected.options },
    );
    expect(picture).toMatchObject({ width: 205, height: 164, mimeType: expected.mimeType });
    const image = await loadImageElement(picture.dataURL);
    expect([image.width, image.height]).toEqual([205, 164]);
    expect(colorsAlong(image)).toEqual([expected.edge, RED, BLUE]);
  });
});
