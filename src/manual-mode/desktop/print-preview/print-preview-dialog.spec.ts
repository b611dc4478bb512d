import { TestBed } from '@angular/core/testing';
import { bookDocument } from '../../testing/documents';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { PrintPreviewDialogComponent } from './print-preview-dialog';

it.each([
  { focused: 'the switch', selector: 'lv-switch input', turns: true },
  { focused: 'the slider', selector: 'input[type=range]', turns: false },
])('turns its pages by key from $focused: $turns', async ({ selector, turns }) => {
  openDocument(bookDocument, withoutShop);
  const fixture = TestBed.createComponent(PrintPreviewDialogComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const isOnFirstPage = () => element.querySelector('lv-manual-mode-page-control button:disabled');
  expect(isOnFirstPage()).not.toBeNull();
  const key = new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true });
  element.querySelector(selector)?.dispatchEvent(key);
  await fixture.whenStable();
  expect(isOnFirstPage() === null).toBe(turns);
});
