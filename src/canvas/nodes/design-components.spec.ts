import { TestBed } from '@angular/core/testing';
import { StaticResourceService } from '@/resources/static-resource-service';
import { setKnownBundle } from '@/resources/testing/known-bundle';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';

const [NOTHING, RED, BLUE] = ['0, 0, 0, 0', '255, 0, 0, 255', '0, 0, 255, 255'];

/** Its left half can be coloured, its right half is blue. */
const drawing = `<svg xmlns='http://www.w3.org/2000/svg' width='80' height='40'>
  <rect class='lv-color-1' width='40' height='40' fill='lime'/>
  <rect x='40' width='40' height='40' fill='blue'/>
</svg>`;

beforeEach(() => {
  const staticResources = {
    getResourceUrl: async () => `data:image/svg+xml,${encodeURIComponent(drawing)}`,
    getJsonResourceContent: async () => ({ width: 80, height: 40 }),
  };
  TestBed.configureTestingModule({
    providers: [{ provide: StaticResourceService, useValue: staticResources }],
  });
});

it('a clipart fills its frame in the colours of the customer, as soon as its design is there', async () => {
  const type = 'clipart-resource';
  const clipart = sampleNode('clipart', [0, 0, 60, 20], {
    type,
    bundleId: 'flower',
    customColors: ['red'],
  } as const);
  const shown = new ShownScene(samplePage(clipart));
  expect(await shown.colorAt(20, 20)).toBe(NOTHING);
  setKnownBundle('flower', 'Clipart', ['PreviewImage', 'ClipartMetadata', 'ClipartSVG']);
  expect(await shown.colorAt(20, 20)).toBe(RED);
  expect(await shown.colorAt(60, 20)).toBe(BLUE);
  shown.scene.sceneNodes().get('clipart')?.group.width(30);
  expect(await shown.colorAt(35, 20)).toBe(BLUE);
});

it('a background shows its part of a picture, and lets the paper through', async () => {
  setKnownBundle('sky', 'Background', ['PreviewImage', 'BackgroundMetadata', 'BackgroundSVG']);
  const transformation = {
    rotation: 0,
    mirrorX: false,
    mirrorY: false,
    scaleX: 2,
    scaleY: 2,
    offsetX: -50,
    offsetY: 0,
  };
  const background = sampleNode('background', [0, 0, 80, 40], {
    type: 'background-image-resource',
    bundleId: 'sky',
    position: 'Full',
    opacity: 0.2,
    transformation,
  } as const);
  const shown = new ShownScene(samplePage(background));
  // Without the zoom this half would have the other colour.
  expect(await shown.colorAt(20, 20)).toBe('0, 0, 255, 51');
});
