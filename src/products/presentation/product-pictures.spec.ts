import { inputBinding, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { newCatalogue, newProduct } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { Carousel } from './carousel';
import { ProductPreviewImage } from './product-preview-image';

const picturesOf = (...names: readonly string[]) =>
  names.map((name) => ({ image: `/${name}.svg` }));

async function show(component: Type<unknown>, inputs: Readonly<Record<string, () => unknown>>) {
  const fixture = TestBed.createComponent(component, {
    bindings: Object.entries(inputs).map(([name, value]) => inputBinding(name, value)),
  });
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const settle = () => fixture.whenStable();
  return {
    element,
    settle,
    shown: () => element.querySelector('.frame img')?.getAttribute('src'),
    press: async (selector: string) => {
      element.querySelector<HTMLElement>(selector)?.click();
      await settle();
    },
  };
}

function swipe(target: HTMLElement, distance: number): void {
  const options = { bubbles: true, isPrimary: true, pointerType: 'touch' };
  target.dispatchEvent(new PointerEvent('pointerdown', { ...options, clientX: 200 }));
  target.dispatchEvent(new PointerEvent('pointerup', { ...options, clientX: 200 + distance }));
}

beforeEach(() => startProducts({ catalogue: newCatalogue() }));

describe('the carousel', () => {
  const next = '[to=next] button';
  const previous = '[to=previous] button';

  it('goes round at both ends, and begins anew with other pictures', async () => {
    const images = signal(picturesOf('a', 'b', 'c'));
    const { shown, press, settle } = await show(Carousel, { images });
    await press(previous);
    expect(shown()).toBe('/c.svg');
    await press(next);
    expect(shown()).toBe('/a.svg');
    await press('.thumbnails button:last-child');
    expect(shown()).toBe('/c.svg');
    images.set(picturesOf('d', 'e', 'f'));
    await settle();
    expect(shown()).toBe('/d.svg');
  });

  describe('as a slideshow', () => {
    beforeEach(() => {
      vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    });
    afterEach(() => {
      vi.useRealTimers();
    });

    const start = async (stops: boolean) => {
      const carousel = await show(Carousel, {
        images: signal(picturesOf('a', 'b', 'c')),
        slideshow: () => true,
        slideshowStopsAfterInteraction: () => stops,
      });
      const shownAfter = async (milliseconds: number) => {
        vi.advanceTimersByTime(milliseconds);
        await carousel.settle();
        return carousel.shown();
      };
      return { ...carousel, shownAfter };
    };

    it('stands still once the customer takes over', async () => {
      const { press, shownAfter } = await start(true);
      expect(await shownAfter(4000)).toBe('/b.svg');
      await press('.dots button:first-child');
      expect(await shownAfter(20_000)).toBe('/a.svg');
    });

    it('gives the picture that the customer chose its whole time', async () => {
      const { press, shownAfter } = await start(false);
      await shownAfter(3000);
      await press(next);
      expect(await shownAfter(3999)).toBe('/b.svg');
      expect(await shownAfter(1)).toBe('/c.svg');
    });
  });
});

describe('the single picture', () => {
  it('turns by a swipe, and begins anew with another product', async () => {
    const product = (...previewImages: readonly string[]) =>
      newProduct('P', {}, { displayInfo: { name: 'P', previewImages } });
    const shownProduct = signal(product('a', 'b', 'c'));
    const preview = await show(ProductPreviewImage, { product: shownProduct });
    swipe(preview.element, 80);
    await expect.poll(preview.shown).toBe('/c.svg');
    swipe(preview.element, -80);
    swipe(preview.element, -80);
    await expect.poll(preview.shown).toBe('/b.svg');
    shownProduct.set(product('d', 'e'));
    await expect.poll(preview.shown).toBe('/d.svg');
  });
});
