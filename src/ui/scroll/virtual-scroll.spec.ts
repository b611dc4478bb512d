import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of } from 'rxjs';
import { VirtualScrollDirective } from './virtual-scroll';
import { type ItemSize, ScrollBehaviour, VirtualScrollConfig } from './virtual-scroll-config';
import { VirtualScrollHostComponent } from './virtual-scroll-host';

interface Item {
  readonly id: number;
  readonly text: string;
}

class TestConfig extends VirtualScrollConfig<Item> {
  override readonly referenceContextFactories = [() => ({ id: -1, text: '' })];
  override readonly keptViews = 50;
  override readonly trackBy = (_index: number, item: Item) => item.id;

  constructor(private readonly columns = 1) {
    super();
  }

  override calculateColumnCount$(): Observable<number> {
    return of(this.columns);
  }

  sizeBy([reference]: readonly DOMRect[]): ItemSize {
    return { width: 100, height: reference?.height ?? 0 };
  }
}

const itemsFrom = (start: number, count: number): Item[] =>
  Array.from({ length: count }, (_, index) => ({ id: start + index, text: `${start + index}` }));

@Component({
  imports: [VirtualScrollDirective, VirtualScrollHostComponent],
  template: `
    <div id="scroller" style="height: 500px; overflow-y: auto">
      <lv-virtual-scroll-host>
        <div
          *lvVirtualScroll="let item of items(); config: config; ready: ready; let index = index"
          class="item"
          style="height: 100px"
          [attr.data-index]="index"
        >
          {{ item.text }}{{ mark() }}
        </div>
      </lv-virtual-scroll-host>
    </div>
  `,
})
class List {
  readonly items = signal(itemsFrom(0, 10_000));
  readonly mark = signal('');
  readonly scroll = viewChild.required<VirtualScrollDirective<Item>>(VirtualScrollDirective);
  readonly ready = { emit: vi.fn() };
  config = new TestConfig();
}

async function show(prepare: (list: List) => void = () => undefined) {
  const fixture = TestBed.createComponent(List);
  const list = fixture.componentInstance;
  prepare(list);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const scroller = element.querySelector('#scroller') as HTMLElement;
  const host = element.querySelector('lv-virtual-scroll-host') as HTMLElement;
  /** What the window shows, by the position of each item on the screen. */
  const shown = () => {
    const { top } = scroller.getBoundingClientRect();
    return Array.from(element.querySelectorAll('.item'))
      .map((item) => [item.getBoundingClientRect().top - top, item.textContent.trim()] as const)
      .filter(([itemTop]) => itemTop > -100 && itemTop < 500);
  };
  const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
  const scrollBy = async (top: number) => {
    scroller.scrollBy({ top });
    await frame();
    await frame();
  };
  return { fixture, list, element, scroller, host, shown, frame, scrollBy };
}

describe('lvVirtualScroll', () => {
  it('shows its first items at once, with the scroll range of all', async () => {
    const { shown, host, element, list } = await show();
    expect(shown().map(([, text]) => text)).toEqual(['0', '1', '2', '3', '4']);
    expect(host.offsetHeight).toBe(1_000_000);
    expect(element.querySelectorAll('.item').length).toBeLessThan(12);
    expect(list.ready.emit).toHaveBeenCalledExactlyOnceWith(true);
  });

  it('has every item in its place in the very frame in which it scrolls', async () => {
    const { scroller, shown, frame } = await show();
    for (const top of [40, 700, 250_000, 999_500, 120]) {
      scroller.scrollTop = top;
      await frame();
      await frame();
      const expected = Array.from({ length: 6 }, (_, row) => Math.floor(top / 100) + row)
        .map((index) => [index * 100 - top, `${index}`] as const)
        .filter(([itemTop]) => itemTop > -100 && itemTop < 500);
      expect(shown()).toEqual(expected);
    }
  });

  it('holds its place when entries come or go above', async () => {
    const { list, fixture, shown, scrollBy } = await show();
    await scrollBy(4230);
    const before = shown();
    list.items.update((items) => [...itemsFrom(-50, 50), ...items]);
    await fixture.whenStable();
    expect(shown()).toEqual(before);
    list.items.update((items) => items.slice(30));
    await fixture.whenStable();
    expect(shown()).toEqual(before);
  });

  it('knows what is seen first, so that another list can begin there', async () => {
    const { list, scrollBy } = await show();
    await scrollBy(4230);
    expect(list.scroll().firstShown).toBe(42);
    await scrollBy(40);
    expect(list.scroll().firstShown).toBe(43);
  });

  it('stays at the top when entries come there, and keeps its offset when it is sorted', async () => {
    const { list, fixture, shown, scrollBy, scroller } = await show();
    list.items.update((items) => [...itemsFrom(-5, 5), ...items]);
    await fixture.whenStable();
    expect(shown()[0]).toEqual([0, '-5']);
    await scrollBy(1000);
    list.items.update((items) => items.toReversed());
    await fixture.whenStable();
    expect(scroller.scrollTop).toBe(1000);
  });

  it('keeps the view of an item that is replaced by a newer version of itself', async () => {
    const { list, fixture, element } = await show();
    const view = element.querySelector('[data-index="1"]');
    list.items.update(([first, second, ...rest]) => [
      { id: 1, text: 'newer' },
      ...(first && second ? [first] : []),
      ...rest,
    ]);
    await fixture.whenStable();
    expect(element.querySelector('[data-index="0"]')).toBe(view);
    expect(view?.textContent.trim()).toBe('newer');
  });

  it('keeps the view of an item out of sight until many others have followed', async () => {
    const { element, scrollBy } = await show();
    const firstView = () => element.querySelector('[data-index="0"]');
    const view = firstView();
    await scrollBy(3000);
    expect(firstView()).toBeNull();
    await scrollBy(-3000);
    expect(firstView()).toBe(view);
    for (let time = 0; time < 5; time++) await scrollBy(3000);
    await scrollBy(-15_000);
    expect(firstView()).not.toBe(view);
  });

  it('shows what the screen changed while an item was out of sight', async () => {
    const { list, fixture, shown, scrollBy } = await show();
    await scrollBy(5000);
    list.mark.set('!');
    await fixture.whenStable();
    await scrollBy(-5000);
    expect(shown()[0]).toEqual([0, '0!']);
  });

  it('can be left while it scrolls', async () => {
    const { fixture, scroller, frame } = await show();
    scroller.scrollTop = 3000;
    scroller.dispatchEvent(new Event('scroll'));
    fixture.destroy();
    await frame();
    expect(document.querySelector('.item')).toBeNull();
  });

  it('lays out columns, and has no height without items', async () => {
    const { list, fixture, host, element } = await show((list) => {
      list.config = new TestConfig(3);
      list.items.set(itemsFrom(0, 7));
    });
    expect(host.offsetHeight).toBe(300);
    const last = element.querySelector<HTMLElement>('[data-index="5"]');
    expect(last?.style.transform).toBe('translate(200px, 100px)');
    list.items.set([]);
    await fixture.whenStable();
    expect(host.offsetHeight).toBe(0);
  });

  it('scrolls to an item, also when it is asked before the list has any', async () => {
    const { list, fixture, scroller, frame } = await show((list) => list.items.set([]));
    list.scroll().scrollTo({ index: 9 });
    list.scroll().scrollTo({ index: 20, offset: 20 });
    list.items.set(itemsFrom(0, 100));
    await fixture.whenStable();
    await vi.waitFor(() => expect(scroller.scrollTop).toBe(2020));

    const scrollTo = async (index: number, options = {}) => {
      list.scroll().scrollTo({ index, ...options });
      await frame();
      await frame();
      return scroller.scrollTop;
    };
    const nearest = { scrollBehaviour: ScrollBehaviour.NEAREST };
    expect(await scrollTo(22, nearest)).toBe(2020);
    expect(await scrollTo(30, nearest)).toBe(2600);
    expect(await scrollTo(3, nearest)).toBe(300);
    expect(await scrollTo(300)).toBe(300);
    expect(await scrollTo(0, { offset: Infinity })).toBe(9500);
  });

  it('goes on with its first configuration', async () => {
    const { fixture, list, shown } = await show();
    list.config = new TestConfig(3);
    list.items.update((items) => [...items]);
    await fixture.whenStable();
    expect(shown()).toHaveLength(5);
  });
});
