import { TestBed } from '@angular/core/testing';
import { ManualModeQuery } from '../document/query';
import { bookDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { withoutShop } from '../testing/without-shop';
import { PagePreview } from './page-preview';

it('draws a page only when its list no longer flies past', async () => {
  openDocument(bookDocument, withoutShop);
  const fixture = TestBed.createComponent(PagePreview);
  fixture.componentRef.setInput('nodes', TestBed.inject(ManualModeQuery).nodes());
  fixture.componentRef.setInput('pageId', 'page-0');
  fixture.componentRef.setInput('isPassing', true);
  const canvas = () => (fixture.nativeElement as HTMLElement).querySelector('canvas');
  await fixture.whenStable();
  expect(canvas()).toBeNull();
  fixture.componentRef.setInput('isPassing', false);
  await fixture.whenStable();
  expect(canvas()).not.toBeNull();
});
