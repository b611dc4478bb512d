/**
 * Where a part of the element floats above the page. That of a screen stands beside the dialogs,
 * which shut it off together with the screen; that of a dialog stands in the dialog.
 */
export function floatingPlaceOf(element: Element | null, { body }: Document): Element {
  const place = element?.closest('lv-portal > *') ?? body.querySelector('lv-portal > .screens');
  return place ?? body;
}
