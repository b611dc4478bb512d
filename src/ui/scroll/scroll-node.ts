/** What scrolls a list: the nearest element that scrolls, or else the window. */
export interface ScrollNode {
  /** Sends the scroll events. */
  readonly target: EventTarget;
  /** Changes its size when the list may have to be laid out anew. */
  readonly observedNode: HTMLElement;
  readonly element: HTMLElement;
  /** The upper edge and the height of the visible part, in px of the viewport. */
  readonly visibleTop: () => number;
  readonly visibleHeight: () => number;
}

export function scrollNodeOf(element: HTMLElement): ScrollNode {
  const { body, documentElement } = element.ownerDocument;
  for (let node = element.parentElement; node && node !== body; node = node.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(node).overflowY)) return elementNode(node);
  }
  return {
    target: window,
    observedNode: body,
    element: documentElement,
    visibleTop: () => 0,
    visibleHeight: () => window.innerHeight,
  };
}

function elementNode(element: HTMLElement): ScrollNode {
  return {
    target: element,
    observedNode: element,
    element,
    visibleTop: () => element.getBoundingClientRect().top,
    visibleHeight: () => Math.min(window.innerHeight, element.offsetHeight),
  };
}
