import { TestBed } from '@angular/core/testing';
import { Konva } from 'konva/lib/Global';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { CanvasPixelRatioInitializer } from './canvas-pixel-ratio-initializer';
import { CtrlWheelZoomBlocker, IosPinchZoomBlocker } from './page-zoom-blockers';

const runOn = (platform: Partial<PlatformInformationService>) =>
  TestBed.configureTestingModule({
    providers: [{ provide: PlatformInformationService, useValue: platform }],
  });

const isCancelled = (event: Event): boolean => !document.dispatchEvent(event);

const { pixelRatio, autoDrawEnabled } = Konva;

afterEach(() => {
  vi.unstubAllGlobals();
  // The canvases of other specs would be as fine, too.
  Object.assign(Konva, { pixelRatio, autoDrawEnabled });
});

it.each([
  { isDesktop: true, screen: 1.5, canvas: 2 },
  { isDesktop: false, screen: 1.5, canvas: 1.5 },
  { isDesktop: false, screen: 3.5, canvas: 3 },
])('canvases are as fine as $canvas: %o', async ({ isDesktop, screen, canvas }) => {
  vi.stubGlobal('devicePixelRatio', screen);
  runOn({ isDesktop: () => isDesktop });
  await TestBed.inject(CanvasPixelRatioInitializer).onAppInit();
  expect(Konva.pixelRatio).toBe(canvas);
  expect(Konva.autoDrawEnabled).toBe(false);
});

it('the wheel scrolls the page but does not zoom it', async () => {
  await TestBed.inject(CtrlWheelZoomBlocker).onAppInit();
  const turn = (ctrlKey: boolean) => new WheelEvent('wheel', { ctrlKey, cancelable: true });
  expect([turn(false), turn(true)].map(isCancelled)).toEqual([false, true]);
});

it('a pinch does not zoom the page of an iPhone, where one finger still scrolls', async () => {
  const move = (scale?: number) =>
    Object.assign(new Event('touchmove', { cancelable: true }), { scale });
  runOn({ isSafariMobile: () => false, isIosNative: () => true });
  await TestBed.inject(IosPinchZoomBlocker).onAppInit();
  expect([move(), move(1), move(1.2)].map(isCancelled)).toEqual([false, false, true]);
});
