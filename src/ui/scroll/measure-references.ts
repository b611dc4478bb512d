import type { TemplateRef, ViewContainerRef } from '@angular/core';
import { type Observable, map } from 'rxjs';
import type { ReferenceContext } from './virtual-list';
import type { VirtualScrollConfig, VirtualScrollContext } from './virtual-scroll-config';

const notShown = {
  intersectionHeight: 0,
  intersectionRatio: 0,
  intersectionCutoffTop: 0,
  intersectionCutoffBottom: 0,
};

/** Draws the reference items for a moment, measures them and takes them away again. */
export function measureReferences<Item, Context>(
  config: VirtualScrollConfig<Item, Context>,
  template: TemplateRef<VirtualScrollContext<Item, Context>>,
  viewContainer: ViewContainerRef,
  host: HTMLElement,
): Observable<ReferenceContext<Context>> {
  const views = config.referenceContextFactories.map((createItem) => {
    const context = referenceContext<Item, Context>(createItem());
    const view = viewContainer.createEmbeddedView(template, context, { index: 0 });
    view.detectChanges();
    return view;
  });
  const referenceSizes = views.map((view) => boundsOf(view.rootNodes as Node[]));
  const context = config.precomputedReferenceContextFactory(referenceSizes, views, host);
  for (const view of views) view.destroy();
  return config
    .calculateColumnCount$(referenceSizes, context)
    .pipe(map((columns) => ({ referenceSizes, context, columns })));
}

function referenceContext<Item, Context>(item: Item): VirtualScrollContext<Item, Context> {
  return {
    $implicit: item,
    index: 0,
    intersectionData: notShown,
    referenceSizes: [],
    precomputedContext: undefined,
    allElementsVisible: true,
  };
}

function boundsOf([root]: readonly Node[]): DOMRect {
  return root instanceof Element ? root.getBoundingClientRect() : new DOMRect();
}
