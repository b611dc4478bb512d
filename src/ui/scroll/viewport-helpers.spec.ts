import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { Component, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import {
  hideOverflowForAFrame,
  scrollOffsetUpdate,
  simpleOffsetChangeCalculation,
  viewportWidth,
} from './viewport-helpers';

/** Test browsers hide scroll bars; a border takes as much room. */
@Component({
  imports: [ScrollingModule],
  template: '<cdk-virtual-scroll-viewport [itemSize]="10" />',
  styles: `
    cdk-virtual-scroll-viewport {
      border-right: 10px solid;
    }

    :host(.row) cdk-virtual-scroll-viewport {
      border: 0;
    }
  `,
  host: { '[class.row]': 'true' },
})
class Row {
  readonly viewport = viewChild.required(CdkVirtualScrollViewport);
  readonly width = viewportWidth(this.viewport);
}

it('leaves no margin for a scroll bar that a list in a row does not have', async () => {
  const fixture = TestBed.createComponent(Row);
  await fixture.whenStable();
  const { style } = fixture.componentInstance.viewport().getElementRef().nativeElement;
  expect(style.marginRight).toBe('0px');
});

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
