import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { MM, PX } from '@/core/geometry/units';
import { Logger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { listToMapById } from '@/core/util/collections';
import { PageSide } from '@/model/page-side';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import type { PageLabels } from '@/products/catalogue/page-labels';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { AutomaticModeShoppingCartService } from '@/projects/contracts/automatic-mode-shopping-cart-service';
import { ProjectQuery } from '@/projects/contracts/project-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { MatchMediaService } from '@/ui/display/match-media';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import type { OverviewPageLayout } from '../pages/overview-page-layout';
import { PrintPreviewComponent } from './print-preview';
import { PrintPreviewMode, PrintPreviewProvider } from './print-preview-provider';

const region = { x: MM(0), y: MM(0), width: MM(400), height: MM(200) };

function sheetOf(name: string, title: PageLabels): OverviewPageLayout {
  const photo = newPhotoEntry(name, { exif: { width: PX(4000), height: PX(3000) } });
  const placement = { centerX: MM(100), centerY: MM(100), width: MM(80), height: MM(60) };
  return {
    id: name,
    contentLayoutType: 'PAGE',
    bounds: region,
    backgroundPageElements: [],
    foregroundPageElements: [],
    title,
    sectionMarkers: {},
    background: {},
    designRegions: [
      {
        id: name,
        region,
        layoutRegionSets: [],
        images: [{ placeableResourceId: name, placement }],
        resources: listToMapById([photo]),
      },
    ],
  };
}

const pages = [
  sheetOf('cover', { left: 'BACK_COVER', right: 'FRONT_COVER' }),
  sheetOf('first', { left: '', right: 'PAGE' }),
  sheetOf('spread', { left: 'PAGE', right: 'PAGE' }),
  sheetOf('last', { left: 'PAGE', right: 'PAGE' }),
];

class Provider extends PrintPreviewProvider {
  override readonly mode = PrintPreviewMode.PHOTOBOOK;
  override readonly pages = signal(pages).asReadonly();
  override titleOf = (index: number, side: PageSide | undefined) =>
    `${pages[index]?.id} ${side ?? ''}`.trim();
}

/** Customers look at the warnings before they order. */
const gotoUploadWithValidation = () => Promise.resolve(true);

function open(isPortrait: boolean) {
  const photos = new DrawnPhotos();
  const window = Object.assign(new EventTarget(), { matches: isPortrait });
  const matchMedia = (query: string) =>
    query.includes('portrait') ? window : globalThis.matchMedia(query);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: ImageProviders, useValue: photos, multi: true },
      { provide: PrintPreviewProvider, useClass: Provider },
      { provide: MatchMediaService, useValue: { matchMedia } },
      {
        provide: OrientationService,
        useValue: { unlock: vi.fn(), lockDefaultOrientation: vi.fn() },
      },
      { provide: ProjectQuery, useValue: { project$: { value: {} } } },
      { provide: AutomaticModeShoppingCartService, useValue: { gotoUploadWithValidation } },
      { provide: AnalyticsService, useValue: {} },
      { provide: StaticResourceService, useValue: {} },
      { provide: Logger, useValue: { info: () => undefined } },
    ],
  });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(newProductData(newProduct('BOOK')));
  const fixture = TestBed.createComponent(PrintPreviewComponent);
  const element = document.body.appendChild(fixture.nativeElement as HTMLElement);
  element.style.cssText = 'width: 450px; height: 700px';
  onTestFinished(() => fixture.destroy());
  const title = () => element.querySelector('h1')?.textContent;
  const [previous, next] = ['previous', 'next'].map(
    (way) => () =>
      element.querySelector<HTMLElement>(`[data-cy="print-preview-${way}-page"]`)?.click(),
  );
  const shows = (text: string) => vi.waitFor(() => expect(title()).toBe(text));
  const widths = () => photos.requests.map(({ dimensions }) => Math.round(dimensions.width));
  return { fixture, element, photos, previous, next, shows, window, widths };
}

it('leafs through a book page by page, and by spreads once the phone is turned', async () => {
  const { element, next, previous, shows, window } = open(true);
  await shows('cover Right');
  previous?.();
  for (const title of ['cover Left', 'cover Right', 'first Right', 'spread Left']) {
    await shows(title);
    next?.();
  }
  await shows('spread Right');
  window.matches = false;
  window.dispatchEvent(new Event('change'));
  await shows('spread');
  next?.();
  await shows('last');
  next?.();
  previous?.();
  await shows('spread');
  window.matches = true;
  window.dispatchEvent(new Event('change'));
  await shows('spread Right');
  expect(await accessibilityFaultsIn(element)).toEqual([]);
});

it('loads what is seen as sharp as it is zoomed, and the pages beside it', async () => {
  const { element, widths, fixture } = open(false);
  // The spread is 400 pixels wide.
  await vi.waitFor(() => expect(widths()).toEqual([80, 80]));
  const slider = element.querySelector('lv-zoom-slider input') as HTMLInputElement;
  slider.value = '3';
  slider.dispatchEvent(new Event('input'));
  await vi.waitFor(() => expect(widths()).toEqual([80, 80, 240]));
  const canvas = element.querySelector('canvas');
  expect(canvas?.width).toBe(450 * devicePixelRatio);
  fixture.destroy();
  expect(canvas?.width).toBe(0);
});

it('leads from the cart back to the pages, where warnings can be seen', async () => {
  const { element, shows } = open(true);
  await shows('cover Right');
  element.querySelector<HTMLElement>('[data-cy="print-preview-shopping-cart"]')?.click();
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/photobook'));
});

it('is left by Escape', async () => {
  const { shows } = open(false);
  await shows('cover');
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/photobook'));
});
