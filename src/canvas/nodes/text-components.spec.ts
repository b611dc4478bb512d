import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@/ui/toast/toast-service';
import type { ManualModeNode } from '../document/manual-mode-node';
import { TextPictures } from '../rich-text/pictures/text-pictures';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { manualModeNodeComponents } from './manual-mode-node-components';

const NOTHING = '0, 0, 0, 0';
const RED = '255, 0, 0, 255';
// A block that fills its line.
const block = '<p style="font: 120px/1 sans-serif; color: #ff0000">█</p>';

const text = (content: string, addons: readonly string[] = []): ManualModeNode =>
  sampleNode('text', [0, 0, 60, 40], { type: 'rich-text-resource', content, addons });

beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));

it('a text lies in its box, and gives way to its outline while that is pulled', async () => {
  const components = manualModeNodeComponents({ showTextPlaceholders: true });
  const shown = new ShownScene(samplePage(text(block)), { components });
  expect(await shown.colorAt(20, 30)).toBe(RED);
  expect(await shown.colorAt(60, 30)).toBe(NOTHING);
  const sceneNode = shown.scene.sceneNodes().get('text');
  sceneNode?.group.width(30);
  expect(await shown.colorAt(20, 30)).not.toBe(RED);
  sceneNode?.resetPlace();
  expect(await shown.colorAt(20, 30)).toBe(RED);
});

it('a raised text is seen in the colour of its print, where that is wanted', async () => {
  const components = manualModeNodeComponents({ raisedPrintColor: signal('#00ff00') });
  const raised = samplePage(text(block, ['RaisedPrintAddOn']));
  expect(await new ShownScene(raised, { components }).colorAt(20, 30)).toBe('0, 255, 0, 255');
  expect(await new ShownScene(raised).colorAt(20, 30)).toBe(RED);
  expect(await new ShownScene(samplePage(text(block)), { components }).colorAt(20, 30)).toBe(RED);
});

it('an empty text is seen only where customers design, and can be selected there', async () => {
  const empty = samplePage(text('<p> </p>'));
  const onlyShown = new ShownScene(empty);
  expect(await onlyShown.colorAt(40, 10)).toBe(NOTHING);
  const components = manualModeNodeComponents({ showTextPlaceholders: true });
  const designed = new ShownScene(empty, { components });
  expect(await designed.colorAt(40, 10)).not.toBe(NOTHING);
  expect(designed.scene.stage.getIntersection({ x: 15, y: 15 })?.getParent()?.id()).toBe('text');
});

it('a text whose font is lost on the way is seen as an empty one, and its customer learns why', async () => {
  const tell = vi.fn();
  const fontLost = () => Promise.reject(new HttpErrorResponse({ status: 0 }));
  TestBed.configureTestingModule({
    providers: [
      { provide: ToastService, useValue: { translateAndDisplayMessage: tell } },
      { provide: TextPictures, useValue: { boxedText: fontLost } },
    ],
  });
  const components = manualModeNodeComponents({ showTextPlaceholders: true });
  const designed = new ShownScene(samplePage(text(block)), { components });
  await vi.waitFor(() => expect(tell).toHaveBeenCalledOnce());
  expect(await designed.colorAt(40, 10)).not.toBe(NOTHING);
  expect(await new ShownScene(samplePage(text(block))).colorAt(40, 10)).toBe(NOTHING);
  expect(tell).toHaveBeenCalledOnce();
});
