import { TestBed } from '@angular/core/testing';
import type { RichTextNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode, isSpineTextNode } from '@/canvas/document/node-kinds';
import { RaisedPrintAutoCorrectionDialog } from '@/canvas/rich-text/editing/raised-print-auto-correction-dialog';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { hasChosenColor, ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { at, newDocument, newNode, textNode } from '../../testing/documents';
import { book, poster, RAISED_PRINT } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { UserActionRunner } from '../user-action-runner';
import { EditRichTextAction } from './edit-rich-text-action';
import { MobileRichTextAction } from './mobile-rich-text-action';
import { RaisedPrintAction } from './raised-print-action';

const event = { source: AnalyticsEventSource.RICH_EDITOR };

const font = (id: string, raisedPrintEnabled: boolean) =>
  sampleFont(id, { raisedPrintEnabled, preferredLineHeight: '1.3' });

const styled = (size: number, family: string) =>
  `<p style="font-size: ${size}px; font-family: ${family}; line-height: 1.3">Hallo</p>`;

function open(
  contents: Record<string, string>,
  selected: readonly string[] = ['text'],
  product = poster,
) {
  const openDialog = vi.fn();
  const nodes = Object.entries(contents).map(([id, content]) => {
    const place = { position: at(100, 100, 120, 20) };
    if (id === 'spine') return newNode(id, { type: 'spine-text', content }, place);
    const node = textNode(id, '', place);
    return { ...node, custom: { ...node.custom, content } };
  });
  openDocument(newDocument(product, [nodes]), [
    { provide: PortalService, useValue: { openDialog } },
  ]);
  const fonts = [font('flat', false), font('high', true)];
  TestBed.inject(FontMetadataStore).update({ fonts, defaultFont: fonts[1], loading: false });
  const option = { productKey: RAISED_PRINT.addOnOptionProductKey, status: 'Active' } as const;
  TestBed.inject(ProductAddOnOptionsActions).setup([
    { ...option, localizedName: '', conversionKey: '' },
  ]);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(selected);
  const query = TestBed.inject(ManualModeQuery);
  const history = TestBed.inject(ManualModeHistory);
  const runner = TestBed.inject(UserActionRunner);
  const textOf = (id = 'text') => {
    const node = query.nodes().get(id);
    return node && isRichTextNode(node) ? node.custom : undefined;
  };
  return { openDialog, query, history, runner, textOf };
}

describe('raised print', () => {
  it.each([
    { what: 'a text in a font for it', content: styled(20, 'high'), canExecute: true },
    { what: 'no text in another font', content: styled(20, 'flat'), canExecute: false },
  ])('is there for $what', ({ content, canExecute }) => {
    open({ text: content });
    expect(TestBed.inject(RaisedPrintAction).canExecute()).toBe(canExecute);
  });

  it('leaves every text that has it, whatever its font', async () => {
    const { query, runner, textOf } = open({ text: styled(20, 'flat') });
    const text = query.nodes().get('text');
    assertDefined(text);
    const custom = { ...text.custom, addons: ['RaisedPrintAddOn'] };
    TestBed.inject(ManualModePersistor).updateNodes([{ ...text, custom } as RichTextNode]);
    const action = TestBed.inject(RaisedPrintAction);
    expect(action.canExecute()).toBe(true);
    await runner.run(action, event, false);
    expect(textOf()?.addons).toEqual([]);
  });

  it('is not there for two texts at once', () => {
    open({ text: styled(20, 'high'), other: styled(20, 'high') }, ['text', 'other']);
    expect(TestBed.inject(RaisedPrintAction).canExecute()).toBe(false);
    expect(TestBed.inject(EditRichTextAction).canExecute()).toBe(false);
  });

  it('asks before it corrects a text, and is undone in one step', async () => {
    const { openDialog, query, history, runner, textOf } = open({ text: styled(6, 'high') });
    const action = TestBed.inject(RaisedPrintAction);
    const before = query.persistedData();
    openDialog.mockResolvedValueOnce(DialogResult.Cancel);
    await runner.run(action, event, true);
    expect(query.persistedData()).toBe(before);
    expect(history.canUndo()).toBe(false);

    openDialog.mockResolvedValueOnce(DialogResult.Confirm);
    await runner.run(action, event, true);
    expect(openDialog).toHaveBeenLastCalledWith(RaisedPrintAutoCorrectionDialog);
    expect(textOf()?.content).toContain('font-size: 8px');
    expect(textOf()?.addons).toEqual(['RaisedPrintAddOn']);
    expect(query.metadata().selectedAddOns).toEqual([RAISED_PRINT]);

    history.undo();
    expect(textOf()?.content).toContain('font-size: 6px');
    expect(query.metadata().selectedAddOns).toEqual([]);
  });

  it('stays with the project until the last text is flat again', async () => {
    const { openDialog, query, runner } = open({
      text: styled(20, 'high'),
      other: styled(20, 'high'),
    });
    const action = TestBed.inject(RaisedPrintAction);
    const select = TestBed.inject(ManualModeSelectionPersistor);
    const addOnsAfter = async (id: string, isRaised: boolean) => {
      select.clearSelectedComponents();
      select.addSelectedComponents([id]);
      await runner.run(action, event, isRaised);
      return query.metadata().selectedAddOns.length;
    };
    expect(await addOnsAfter('text', true)).toBe(1);
    expect(await addOnsAfter('other', true)).toBe(1);
    expect(await addOnsAfter('text', false)).toBe(1);
    expect(await addOnsAfter('other', false)).toBe(0);
    expect(openDialog).not.toHaveBeenCalled();
  });
});

describe('editing a text', () => {
  const look = {
    fontFamily: 'high',
    fontSize: PX(20),
    textColor: '#ff0000',
    textAlign: 'left',
    bold: true,
    italic: false,
    underline: false,
  } as const;

  it.each([
    { what: 'is given up', result: undefined, isStep: false },
    { what: 'changes nothing', result: { content: styled(20, 'high') }, isStep: false },
    { what: 'is one step', result: { content: styled(30, 'high') }, isStep: true },
    {
      what: 'only says how new texts look',
      result: { content: styled(20, 'high'), newDefaultSettings: look },
      isStep: false,
    },
  ])('$what', async ({ result, isStep }) => {
    const { openDialog, history, runner, textOf, query } = open({ text: styled(20, 'high') });
    openDialog.mockResolvedValueOnce(result);
    await runner.run(TestBed.inject(EditRichTextAction), event);
    expect(openDialog).toHaveBeenCalledOnce();
    expect(history.canUndo()).toBe(isStep);
    expect(textOf()?.content).toContain(`font-size: ${isStep ? 30 : 20}px`);
    expect(query.metadata().featureData.text).toEqual(result?.newDefaultSettings);
  });

  it.each([
    { title: 'Hallo', spine: 'Renates Sommer 2026' },
    { title: 'Servus', spine: 'Servus' },
  ])('takes a spine along that said the same: $title', async ({ title, spine }) => {
    const { openDialog, history, runner, query } = open({
      text: styled(40, 'high').replace('Hallo', 'Hallo</p><p>'),
      spine: styled(12, 'high').replace('Hallo', title),
    });
    const spineNow = () => [...query.nodes().values()].find(isSpineTextNode)?.custom.content;
    openDialog.mockResolvedValueOnce({ content: '<p>Renates Sommer</p><p>2026</p>' });
    await runner.run(TestBed.inject(EditRichTextAction), event);
    expect(spineNow()).toMatch(new RegExp(`font-size: 12px.*>${spine}<`));
    history.undo();
    expect(spineNow()).toContain(title);
  });

  it('takes the title along that waits for a wider spine', async () => {
    const { openDialog, runner, query } = open({ text: '<p>Hallo</p>' }, ['text'], book);
    const { featureData, ...metadata } = query.metadata();
    TestBed.inject(ManualModePersistor).setMetadata({
      ...metadata,
      featureData: { ...featureData, spineTitle: styled(12, 'high') },
    });
    openDialog.mockResolvedValueOnce({ content: '<p>Servus</p>' });
    await runner.run(TestBed.inject(EditRichTextAction), event);
    expect(query.metadata().featureData.spineTitle).toMatch(/font-size: 12px.*>Servus</);
  });

  it('brings what was written into a form that can be printed', async () => {
    const { openDialog, runner, textOf } = open({ text: styled(20, 'high') });
    openDialog.mockResolvedValueOnce({ content: styled(700, 'gone') });
    await runner.run(TestBed.inject(EditRichTextAction), event);
    expect(textOf()?.content).toMatch(
      /font-size: 600px.*font-family: high|font-family: high.*600px/,
    );
  });

  it('quick changes build on each other, each one step', async () => {
    const { history, runner, textOf, query } = open({ text: styled(20, 'high') });
    const colorOfBook = { textColor: '#4f3a23' };
    TestBed.inject(ManualModeFeatureDataPersistor).setTextFeature(colorOfBook);
    const action = TestBed.inject(MobileRichTextAction);
    const changes = [{ bold: true }, { fontSize: PX(21) }, { textColor: '#ff0000' }];
    await Promise.all(
      changes.map((change) => runner.run(action, event, { nodeId: 'text', change })),
    );
    expect(query.metadata().featureData.text).toEqual({ ...look, fontSize: 21 });
    expect(textOf()?.content).toMatch(/<strong>.*Hallo/);
    history.undo();
    expect(query.metadata().featureData.text).toMatchObject({ fontSize: 21, ...colorOfBook });
  });

  it('a quick change of anything else leaves the colour that was chosen for new texts', async () => {
    const { runner, query } = open({ text: styled(20, 'high') });
    TestBed.inject(ManualModeFeatureDataPersistor).setTextFeature(look);
    const args = { nodeId: 'text', change: { fontSize: PX(30) } };
    await runner.run(TestBed.inject(MobileRichTextAction), event, args);
    const { text } = query.metadata().featureData;
    expect(text).toMatchObject({ fontSize: 30, textColor: look.textColor });
    expect(hasChosenColor(text)).toBe(true);
  });

  it.each([
    { color: '#ffffff', what: 'only where it can be read', isChosen: false },
    { color: '#b8860b', what: 'everywhere, as nobody but the customer took it', isChosen: true },
  ])('new texts have the $color of another $what', async ({ color, isChosen }) => {
    const content = styled(20, 'high').replace('style="', `style="color: ${color}; `);
    const { openDialog, runner, query } = open({ text: content });
    const newDefaultSettings = { ...look, textColor: color };
    openDialog.mockResolvedValueOnce({ content, newDefaultSettings });
    await runner.run(TestBed.inject(EditRichTextAction), event);
    expect(hasChosenColor(query.metadata().featureData.text)).toBe(isChosen);
  });

  it('a held button makes the text larger in one step, and its box with it', async () => {
    const { history, runner, query } = open({ text: styled(20, 'high') });
    const action = TestBed.inject(MobileRichTextAction);
    const heightOf = () => query.nodes().get('text')?.common.position.height;
    // However long a busy machine takes for it.
    vi.spyOn(performance, 'now').mockReturnValue(0);
    const sizes = Array.from({ length: 40 }, (_, index) => PX(21 + 2 * index));
    await Promise.all(
      sizes.map((fontSize) => runner.run(action, event, { nodeId: 'text', change: { fontSize } })),
    );
    expect(heightOf()).toBeGreaterThan(40);
    history.undo();
    expect(heightOf()).toBe(20);
    expect(history.canUndo()).toBe(false);
  });
});
