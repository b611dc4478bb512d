import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { PageSide } from '@/model/page-side';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { PhotobookPagesQuery } from '../project/photobook-pages-query';
import { PhotobookPrintPreview } from './photobook-print-preview';

const pages = [
  { contentLayoutType: 'COVER', title: { left: 'BACK_COVER', right: 'FRONT_COVER' } },
  { contentLayoutType: 'PAGE', title: { left: '', right: 'PAGE', rightInnerPageNumber: 1 } },
];

it.each([
  [0, undefined, 'Umschlag / 8'],
  [0, PageSide.Right, 'Vorderseite / 8'],
  [1, PageSide.Left, ''],
  [1, PageSide.Right, 'Seite 1 / 8'],
  [1, undefined, 'first / 8'],
])('names sheet %d, side %s: %s', (index, side, title) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'de' }),
      { provide: PhotobookPagesQuery, useValue: { pages: () => pages } },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('de', {
    'PAGE_LABELS.COVER': 'Umschlag',
    'PAGE_LABELS.FRONT_COVER': 'Vorderseite',
    'PAGE_LABELS.PAGE': 'Seite {{page_num}}',
  });
  const book = newBook({ firstPage: 'right' });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(book, book.productVariants[0]);
  expect(TestBed.inject(PhotobookPrintPreview).titleOf(index, side)).toBe(title);
});
