import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import {
  colorsIn,
  normalizeColorToHex,
  parseRichText,
} from '@/canvas/rich-text/document/rich-text';
import type {
  RichTextDialogInput,
  RichTextDialogResult,
} from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import { Degree, PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { DEFAULT_DESIGN_COLORS } from '@/model/design-settings';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { UnfinishedWorkHolder } from '@/projects/current-project/unfinished-work';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeHistory } from '../../document/history';
import type { FeatureData } from '../../document/metadata';
import { placedAt } from '../../document/node-changes';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeDocument } from '../../document/state';
import { StoredManualProject } from '../../document/stored-manual-project';
import { at, backgroundNode, newDocument, photoNode, textNode } from '../../testing/documents';
import { book, poster, RAISED_PRINT } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeRichTextNormalizerService } from '../../texts/rich-text-normalizer-service';
import { ManualModeRichTextQuery } from '../../texts/rich-text-query';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeSelectionQuery } from '../../view/selection';
import { UserActionRunner } from '../user-action-runner';
import { AddTextBoxAction } from './add-text-box-action';

const event = { source: AnalyticsEventSource.TOP_MENU };
const lines = (count: number, fontSize = 30) =>
  `<p style="font-size: ${fontSize}px">Sommer</p>`.repeat(count);

/** The customer writes so many lines each time, or gives up. */
async function addTexts(
  lineCounts: readonly number[],
  featureData: FeatureData = {},
  product = poster,
  pageColor = '#ffffff',
  others: readonly ManualModeNode[] = [],
) {
  const openDialog = vi.fn<() => Promise<RichTextDialogResult | undefined>>();
  const background = placedAt(backgroundNode('colour', pageColor), at(100, 100, 200, 200));
  const document = newDocument(product, [[background, ...others]]);
  const metadata = { ...document.app.metadata, enabledFeatures: ['TEXT'], featureData };
  openDocument({ ...document, app: { ...document.app, metadata } }, [
    { provide: PortalService, useValue: { openDialog } },
    { provide: StoredManualProject, useValue: { current: async (stored: unknown) => stored } },
  ]);
  const option = { productKey: RAISED_PRINT.addOnOptionProductKey, status: 'Active' } as const;
  TestBed.inject(ProductAddOnOptionsActions).setup([
    { ...option, localizedName: '', conversionKey: '' },
  ]);
  for (const count of lineCounts) {
    const content = lines(count, featureData.text?.fontSize);
    openDialog.mockResolvedValueOnce(count > 0 ? { content } : undefined);
    await TestBed.inject(UserActionRunner).run(TestBed.inject(AddTextBoxAction), event);
  }
}

const texts = () => [...TestBed.inject(ManualModeQuery).nodes().values()].filter(isRichTextNode);

it('puts texts one below the other, each as high as it was written', async () => {
  await addTexts([1, 4]);
  const [first, second] = texts().map(({ common }) => common.position);
  expect(first?.width).toBe(100);
  expect(second?.height).toBeGreaterThan(30);
  expect(second?.centerX).toBe(first?.centerX);
  const [above, below] = [first, second].map((box) => box && centerRectToCornerRect(box));
  expect(below?.topLeft.y).toBeGreaterThan(above?.bottomRight.y ?? NaN);
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual([texts()[1]?.id]);
  TestBed.inject(ManualModeHistory).undo();
  expect(texts()).toHaveLength(1);
});

it('leaves a gap between texts of small letters, whose boxes are higher than these', async () => {
  await addTexts([1, 1], { text: { fontSize: PX(12) } });
  const [above, below] = texts().map(({ common }) => centerRectToCornerRect(common.position));
  expect((below?.topLeft.y ?? NaN) - (above?.bottomRight.y ?? NaN)).toBeGreaterThan(2.9);
});

it('puts the first text of a book on the front', async () => {
  await addTexts([1], {}, book);
  expect(texts()[0]?.common.position.centerX).toBe(280);
});

it.each([
  { where: 'a page', rotation: 0, expected: [100, 36] },
  { where: 'a turned page', rotation: 90, expected: [36, 100] },
])('puts a centred text at the top of $where, in the middle', async ({ rotation, expected }) => {
  const text = { textAlign: 'center' } as const;
  await addTexts([1], { text, rotatePage: { rotation: Degree(rotation) } });
  const { centerX, centerY } = texts()[0]?.common.position ?? at(0, 0);
  expect([centerX, centerY].map(Math.round)).toEqual(expected);
});

it('puts a centred text of a book in the middle of a page, not against its fold', async () => {
  await addTexts([], { text: { textAlign: 'center' } }, book);
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  vi.spyOn(TestBed.inject(PortalService), 'openDialog').mockResolvedValue({ content: lines(1) });
  await TestBed.inject(UserActionRunner).run(TestBed.inject(AddTextBoxAction), event);
  expect(texts()[0]?.common.position.centerX).toBe(100);
});

it('leaves nothing behind when the customer gives up', async () => {
  await addTexts([0], { raisedPrint: { isRaisedPrintDefault: true } });
  expect(texts()).toEqual([]);
  expect(TestBed.inject(ManualModeQuery).metadata().selectedAddOns).toEqual([]);
  expect(TestBed.inject(ManualModeHistory).canUndo()).toBe(false);
});

it('keeps a text that is being written for the autosave, as confirming leaves it', async () => {
  await addTexts([], {}, poster, '#102040');
  const unfinished = TestBed.inject(UnfinishedWorkHolder);
  const held: unknown[] = [];
  // Boxes become a little larger on their page, for print needs whole pixels.
  const contentOf = (stored: unknown) =>
    [...((stored as ManualModeDocument | undefined)?.nodes.values() ?? [])].map(
      ({ custom }) => custom,
    );
  const openDialog = async (_: unknown, { written }: RichTextDialogInput) => {
    held.push(contentOf(await unfinished.toStored()));
    written?.(lines(4));
    held.push(contentOf(await unfinished.toStored()));
    return { content: lines(4) };
  };
  vi.spyOn(TestBed.inject(PortalService), 'openDialog').mockImplementation(openDialog as never);
  await TestBed.inject(UserActionRunner).run(TestBed.inject(AddTextBoxAction), event);
  expect(held).toEqual([[], contentOf(TestBed.inject(ManualModeQuery).persistedData())]);
  expect(texts()).toHaveLength(1);
  expect(await unfinished.toStored()).toBeUndefined();
});

it.each([
  {
    what: 'raised where that is wanted, which the project then needs',
    font: 'high',
    isRaised: true,
  },
  { what: 'flat in a font that cannot be raised', font: 'flat', isRaised: false },
])('prints new texts $what', async ({ font, isRaised }) => {
  const raisedPrint = { isRaisedPrintDefault: true };
  await addTexts([], { raisedPrint, text: { fontFamily: font } });
  const fonts = [sampleFont('flat'), sampleFont('high', { raisedPrintEnabled: true })];
  TestBed.inject(FontMetadataStore).update({ fonts, defaultFont: fonts[0], loading: false });
  const openDialog = vi.spyOn(TestBed.inject(PortalService), 'openDialog');
  openDialog.mockImplementation((async () => ({ content: lines(1) })) as never);
  await TestBed.inject(UserActionRunner).run(TestBed.inject(AddTextBoxAction), event);
  expect(texts()[0]?.custom.addons).toEqual(isRaised ? ['RaisedPrintAddOn'] : []);
  const { selectedAddOns } = TestBed.inject(ManualModeQuery).metadata();
  expect(selectedAddOns).toEqual(isRaised ? [RAISED_PRINT] : []);
});

it.each([
  { what: 'white where the page is dark', pageColor: '#102040', color: '#ffffff' },
  { what: 'the usual colour on a light page', pageColor: '#e0d0c0' },
  {
    what: 'white where its colour is only that with which books begin',
    pageColor: '#102040',
    text: { textColor: DEFAULT_DESIGN_COLORS.fontColor, fontSize: PX(20) },
    color: '#ffffff',
  },
  {
    what: 'white where the colour of an automatic book is as dark as the page',
    pageColor: '#102040',
    text: { textColor: '#4f3a23' },
    color: '#ffffff',
  },
  {
    what: 'white also where only the size was chosen since then',
    pageColor: '#102040',
    text: { textColor: '#4f3a23', fontSize: PX(20), isColorChosen: false },
    color: '#ffffff',
  },
  {
    what: 'black where the colour of an automatic book is as light as the page',
    pageColor: '#e0d0c0',
    text: { textColor: '#ffffff' },
    color: '#000000',
  },
  {
    what: 'the colour of an automatic book where it can be read',
    pageColor: '#102040',
    text: { textColor: '#e5b347' },
  },
  {
    what: 'the colour that was chosen for new texts, wherever they lie',
    pageColor: '#e0d0c0',
    text: { textColor: '#ffffff', fontSize: PX(20) },
  },
])('writes a new text in $what', async ({ pageColor, color, text }) => {
  await addTexts([1], { text }, poster, pageColor);
  const [node] = texts();
  assertDefined(node);
  const rules = TestBed.inject(ManualModeRichTextQuery).rules();
  const normalizer = TestBed.inject(ManualModeRichTextNormalizerService);
  expect(normalizer.normalizedContent(node, rules)).toBe(node.custom.content);
  const colors = [...colorsIn(parseRichText(node.custom.content))];
  expect(colors.map(normalizeColorToHex)).toEqual(color ? [color] : []);
});

it('keeps new texts readable where the customer wants only another size for them', async () => {
  await addTexts([], {}, poster, '#102040');
  const openDialog = async (_: unknown, { settings }: RichTextDialogInput) => ({
    content: lines(1),
    newDefaultSettings: { ...settings, fontSize: PX(30) },
  });
  vi.spyOn(TestBed.inject(PortalService), 'openDialog').mockImplementation(openDialog as never);
  const runner = TestBed.inject(UserActionRunner);
  for (let count = 0; count < 2; count++) await runner.run(TestBed.inject(AddTextBoxAction), event);
  const colors = texts().flatMap(({ custom }) => [...colorsIn(parseRichText(custom.content))]);
  expect(colors.map(normalizeColorToHex)).toEqual(['#ffffff', '#ffffff']);
});

it.each([
  { what: 'where it would come to lie', place: at(120, 45, 100, 30), others: [] },
  { what: 'that it covers when it is long', place: at(100, 105, 160, 60), others: [], count: 9 },
  {
    what: 'that is the only free room',
    place: at(100, 180, 180, 30),
    others: [photoNode('photo', 'lake', { position: at(100, 80, 200, 160) })],
  },
])(
  'writes a new text into the empty one of a layout $what',
  async ({ place, others, count = 1 }) => {
    const empty = textNode('empty', '', { position: place });
    await addTexts([count], {}, poster, '#102040', [...others, empty]);
    expect(texts().map(({ id }) => id)).toEqual(['empty']);
    expect(texts()[0]?.custom.content).toMatch(/color: (#ffffff|rgb\(255, 255, 255\)).*Sommer/);
    TestBed.inject(ManualModeHistory).undo();
    expect(texts()[0]?.custom.content).toBe(empty.custom.content);
  },
);
