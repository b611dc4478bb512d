import type { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Subject } from 'rxjs';
import { hideOverflowForAFrame, scrollOffsetUpdate } from './viewport-helpers';
import { simpleOffsetChangeCalculation } from './viewport-helpers';

describe('scrollOffsetUpdate', () => {
  it('shows the same tiles after a change from one column to two and back', async () => {
    let offset = 1000;
    const viewport = {
      measureScrollOffset: () => offset,
      scrollToOffset: (next: number) => (offset = next),
    };
    const modes$ = new Subject<boolean>();
    const subscription = modes$
      .pipe(
        scrollOffsetUpdate(
          () => viewport as unknown as CdkVirtualScrollViewport,
          (hasTwoColumns, old) => simpleOffsetChangeCalculation(old, 200, 150, hasTwoColumns),
        ),
      )
      .subscribe();
    modes$.next(true);
    await vi.waitFor(() => expect(offset).toBe(375));
    modes$.next(true);
    modes$.next(false);
    await vi.waitFor(() => expect(offset).toBe(1000));
    subscription.unsubscribe();
  });
});

describe('hideOverflowForAFrame', () => {
  it('puts back what was there', async () => {
    const element = document.createElement('div');
    element.style.overflow = 'scroll';
    const hidden = hideOverflowForAFrame(element);
    expect(element.style.overflow).toBe('hidden');
    await hidden;
    expect(element.style.overflow).toBe('scroll');
  });
});
