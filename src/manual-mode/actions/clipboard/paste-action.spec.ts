import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Degree } from '@/core/geometry/units';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import {
  pageBackgroundNodes,
  pageBackgroundsByPosition,
} from '../../document/page-backgrounds/page-backgrounds';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeData } from '../../document/state';
import { at, backgroundNode, newDocument, photoNode, textNode } from '../../testing/documents';
import { poster, singlePageBook } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../../view/selection';
import { CopyAction, CutAction } from './clipboard-actions';
import { PasteAction } from './paste-action';

const longBook = contentAreasOfVariant(singlePageBook, 'SINGLE_8');

const event = { source: AnalyticsEventSource.SHORTCUTS };

/** Opens a document with all that lies on a page selected. */
function open(document: ManualModeData, page: number, ...ids: readonly string[]): void {
  openDocument(document);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(page);
  TestBed.inject(ManualModeSelectionPersistor).selectOnly(ids);
}

async function paste() {
  await TestBed.inject(PasteAction).__execute(event, undefined);
  return TestBed.inject(ManualModeSelectionQuery)
    .selectedNodes()
    .map(({ common }) => common);
}

it('brings what lay on the right page of a spread to a single page, and back to a spread', async () => {
  const content = [
    photoNode('photo', 'lake', { position: at(320, 50) }),
    textNode('text', 'Hallo', { position: at(190, 100, 80, 20) }),
  ];
  open(newDocument(singlePageBook, [[], [], content]), 2, 'photo', 'text');
  await TestBed.inject(CutAction).__execute(event, undefined);
  for (const page of [1, 3, 2]) {
    TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(page);
    const [photo, text] = await paste();
    expect(photo?.position.centerX).toBe(120);
    expect(text?.position.centerX).toBeCloseTo(154, 0);
  }
});

it('gives a single page the background of either half of a spread', async () => {
  const halves = (['Left', 'Right'] as const).map((position) => {
    const { custom, ...node } = backgroundNode(position, '#ff0000');
    return { ...node, custom: { ...custom, position } };
  });
  open(newDocument(singlePageBook, [[], [], halves]), 2, 'Right');
  await TestBed.inject(CopyAction).__execute(event, undefined);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(3);
  await paste();
  const pasted = pageBackgroundNodes(TestBed.inject(ManualModeQuery).nodes(), 'page-3');
  expect(pasted.map(({ custom }) => custom)).toMatchObject([
    { color: '#ff0000', position: 'Left' },
  ]);
});

it('keeps the background of a single page behind its photos on each spread', async () => {
  const { custom, ...node } = backgroundNode('colour', '#ff0000');
  const colour = { ...node, custom: { ...custom, position: 'Right' } as const };
  const photo = photoNode('photo', 'lake', { position: at(120, 50) });
  const contents = [[], [colour, photo]];
  open(newDocument({ ...singlePageBook, contentAreas: longBook }, contents), 1, 'colour', 'photo');
  await TestBed.inject(CopyAction).__execute(event, undefined);
  for (const page of [2, 3]) {
    TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(page);
    await paste();
    const { nodes } = TestBed.inject(ManualModeQuery);
    const backgrounds = pageBackgroundsByPosition(nodes(), `page-${page}`);
    expect(backgrounds.get('Left')?.custom).toMatchObject({ color: '#ff0000' });
    expect(backgrounds.get('Right')?.custom).toMatchObject({ color: '#ffffff' });
  }
});

it('keeps copies upright however the page is turned in between', async () => {
  open(
    newDocument(poster, [[textNode('text', 'Hallo', { position: at(100, 20, 160, 20) })]]),
    0,
    'text',
  );
  await TestBed.inject(CopyAction).__execute(event, undefined);
  for (const rotation of [90, 90, 0]) {
    TestBed.inject(ManualModeFeatureDataPersistor).setPageRotation(Degree(rotation));
    const [copy] = await paste();
    expect(copy?.rotation).toBeCloseTo(-rotation);
  }
});
