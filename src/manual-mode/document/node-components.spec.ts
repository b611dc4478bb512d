import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ShownScene } from '@/canvas/testing/shown-scene';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { AddOnType, ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { at, newDocument, newNode, posterDocument, textNode } from '../testing/documents';
import { book, poster, RAISED_PRINT } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeCalendarQuery } from './calendar-query';
import { projectNodeComponents } from './node-components';

it('pages show the photos of the open project', async () => {
  openDocument(posterDocument, [
    provideHttpClient(),
    { provide: ImageProviders, useValue: new DrawnPhotos(), multi: true },
  ]);
  const components = TestBed.runInInjectionContext(() => projectNodeComponents());
  const shown = new ShownScene(posterDocument.nodes, { components, shownNode: signal('page-0') });
  await shown.scene.whenComplete();
  const { x = 0, y = 0 } = shown.scene.sceneNodes().get('photo')?.group.getAbsolutePosition() ?? {};
  expect(await shown.colorAt(x, y)).toMatch(/^1[23]\d, 0, 1[23]\d, 255$/);
});

it('raised texts have the colour in which they are ordered, also before the project has the add-on', async () => {
  const block = '<span style="font: 500px/1 sans-serif">█</span>';
  const place = { position: at(100, 100, 200, 200) };
  const pasted = textNode('pasted', block, place, [AddOnType.RaisedPrintAddOn]);
  const document = newDocument(poster, [[pasted]]);
  openDocument(document, [provideHttpClient()]);
  const option = newAddOnOption(RAISED_PRINT.addOnOptionProductKey, { color: '#00ff00' });
  TestBed.inject(ProductAddOnOptionsActions).setup([option]);
  const components = TestBed.runInInjectionContext(() => projectNodeComponents());
  const shown = new ShownScene(document.nodes, { components, shownNode: signal('page-0') });
  expect(await shown.colorAt(30, 20)).toBe('0, 255, 0, 255');
});

it('each page with a grid shows the month after that of the page before', () => {
  const gridNode = (id: string) =>
    newNode(id, { type: 'calendarium-v2', calendariumBundleId: 'airy', userSpecifiedSettings: [] });
  const { app, ...document } = newDocument(book, [[], [gridNode('first')], [gridNode('second')]]);
  const calendarium = {
    startDate: '2028-12-15',
    holidays: [{ date: '2028-12-25', name: 'Weihnachten' }],
    personalDays: [],
  };
  const metadata = { ...app.metadata, featureData: { calendarium } };
  openDocument({ ...document, app: { ...app, metadata } });
  const query = TestBed.inject(ManualModeCalendarQuery);
  expect([...query.calendariumDatesByNodeId()]).toEqual([
    ['first', '2028-12-01'],
    ['second', '2029-01-01'],
  ]);
  expect(query.markedDays().holidays).toMatchObject([{ date: '2028-12-25' }]);
});
