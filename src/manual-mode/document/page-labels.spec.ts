import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import type { PageLabels } from '@/products/catalogue/page-labels';
import { attributeValues } from '@/products/testing/catalogue-fixture';
import { poster } from '../testing/hand-made-products';
import { PageLabelGeneratorService } from './page-label-generator-service';

const days = { startDate: '2026-11-08', holidays: [], personalDays: [] };
const metadata = { featureData: { calendarium: days } };

/** With those of the page itself. */
type Labels = PageLabels & { readonly own?: PageLabels };

/** On the canvas, in lists and as the title of the preview. */
function labelsOf(kind: string, { own, ...fallbackPageLabels }: Labels) {
  const service = TestBed.inject(PageLabelGeneratorService);
  const attributes = attributeValues({ pageLabelsGenerator: kind, pages: 24 });
  const product = { ...poster, attributeValues: attributes };
  const contentArea = { name: 'Seite 2–3', contentLayout: 'page', labels: own };
  const page = { contentArea, fallbackPageLabels };
  const lists = [
    service.getPageLabels(product, metadata, page),
    service.getNavigationPageLabels(product, metadata, page),
  ].map((labels) => labels.map(({ placement, content }) => `${placement}: ${content}`).join(', '));
  return [...lists, service.getPrintPreviewTitle(product, metadata, page)];
}

const cover = { left: 'BACK_COVER', right: 'FRONT_COVER' };
const spread = { left: 'PAGE', leftInnerPageNumber: 2, right: 'PAGE', rightInnerPageNumber: 3 };
const third = { center: 'PAGE', centerInnerPageNumber: 3 };

it.each<[string, Labels, string[]]>([
  ['photobook', cover, ['left: Hinten, right: Vorne', 'center: Umschlag', 'Umschlag / 24']],
  ['photobook', spread, ['left: Seite 2, right: Seite 3', 'left: 2, right: 3', 'Seite 2–3 / 24']],
  ['calendar', third, ['right: Januar 2027', 'right: Januar 2027', 'Januar 2027']],
  ['calendar', { center: 'COVER' }, ['center: Deckblatt', 'center: Deckblatt', 'Deckblatt']],
  ['center', third, ['center: Seite 3', 'center: S. 3', 'Seite 3']],
  ['navOnly', spread, ['', 'left: S. 2, right: S. 3', 'S. 2 - S. 3']],
  [
    'center',
    { ...third, own: { center: 'COVER' } },
    ['center: Umschlag', 'center: U.', 'Umschlag'],
  ],
  ['navOnly', { ...spread, own: { center: 'COVER' } }, ['', 'center: U.', 'U.']],
  ['unknown', spread, ['', '', '']],
])('the pages of a product of the kind %s with %j are called %j', (kind, labels, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('de', {
    'PAGE_LABELS.COVER': 'Umschlag',
    'PAGE_LABELS.BACK_COVER': 'Hinten',
    'PAGE_LABELS.FRONT_COVER': 'Vorne',
    'PAGE_LABELS.PAGE': 'Seite {{page_num}}',
    'PAGE_LABELS_NAVIGATION.COVER': 'U.',
    'PAGE_LABELS_NAVIGATION.PAGE': 'S. {{page_num}}',
    'CALENDAR.MONTH.JANUARY': 'Januar',
    'CALENDAR.PRINT_PREVIEW.COVER': 'Deckblatt',
  });
  translateService.use('de');
  expect(labelsOf(kind, labels)).toEqual(expected);
});
