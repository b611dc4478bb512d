import { Component, signal } from '@angular/core';
import { show } from '../../testing/show';
import { CarouselV2 } from './carousel';

describe('carousel', () => {
  @Component({
    imports: [CarouselV2],
    template: `<lv-carousel-v2 [imageUrls]="pictures()" />`,
  })
  class Owner {
    readonly pictures = signal(['#1', '#2', '#3', '#4', '#5']);
  }

  it('moves the selection through its window and the window along the list', async () => {
    const { owner, element, settle } = await show(Owner);
    const selected = () => element.querySelector('.selected img')?.getAttribute('src');
    const press = async (arrow: string) => {
      element.querySelector<HTMLElement>(`[to=${arrow}] button`)?.click();
      await settle();
      return selected();
    };
    const seen: unknown[] = [];
    for (const arrow of ['next', 'previous']) {
      for (let time = 0; time < 5; time++) seen.push(await press(arrow));
    }
    expect(seen).toEqual(['#2', '#3', '#4', '#5', '#5', '#4', '#3', '#2', '#1', '#1']);

    await press('next');
    owner.pictures.set(['#8', '#9']);
    await settle();
    expect(selected()).toBe('#8');
    owner.pictures.set([]);
    await settle();
    expect(element.querySelectorAll('img, button')).toHaveLength(0);
  });
});
