import { TestBed } from '@angular/core/testing';
import { nextAnimationFrame } from '@/core/async/timing';
import { followFastScroll } from './fast-scroll';

it('tells a list that flies past from one that moves slowly or jumps', async () => {
  const list = document.createElement('div');
  list.style.cssText = 'height: 100px; overflow: auto';
  list.innerHTML = '<div style="height: 1000000px"></div>';
  document.body.append(list);
  onTestFinished(() => list.remove());
  const isFast = TestBed.runInInjectionContext(() => followFastScroll(list));
  const wasFastWhile = async (steps: number, step: number) => {
    let wasFast = false;
    for (let count = 0; count < steps; count++) {
      list.scrollTop += step;
      await nextAnimationFrame();
      wasFast ||= isFast();
    }
    return wasFast;
  };

  expect(await wasFastWhile(1, 5000)).toBe(false);
  expect(await wasFastWhile(10, 1)).toBe(false);
  expect(await wasFastWhile(10, 5000)).toBe(true);
  await vi.waitFor(() => expect(isFast()).toBe(false));
});
