import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { sampleNode, samplePage } from '../../testing/sample-page';
import { ShownScene } from '../../testing/shown-scene';
import { raisedPrintTool } from '../raised-print-tool';
import { warningMarksTool } from '../warning-marks-tool';

const text = (id: string, ...addons: readonly string[]) =>
  sampleNode(id, [30, 40, 40, 20], { type: 'rich-text-resource', content: '', addons } as const);

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService({})] }));

const buttonsOf = ({ container }: ShownScene) => [...container.querySelectorAll('button')];

it('marks what has warnings, lists them, and tells which one is clicked', async () => {
  const overflow: ProjectWarning = {
    type: WarningKind.PlacedResource,
    warning: WarningType.RICH_TEXT_OVERFLOW,
    placeableResourceId: 'text',
  };
  const misplaced = { ...overflow, message: 'TOO_FAR_OUT' };
  const elsewhere: ProjectWarning = {
    type: WarningKind.Page,
    warning: WarningType.EMPTY_PAGE,
    pageIndex: 0,
  };
  const warnings = signal([overflow, elsewhere, misplaced]);
  const selected: ProjectWarning[] = [];
  const shown = new ShownScene(samplePage(text('text'), text('fine')), {
    tools: [
      warningMarksTool({
        warnings,
        pageIds: signal(['another', 'page']),
        onSelect: (warning) => selected.push(warning),
      }),
    ],
  });
  await shown.scene.whenComplete();
  expect(buttonsOf(shown).map(({ ariaLabel }) => ariaLabel)).toEqual([
    '1. WARNINGS.RICH_TEXT_WARNING\n2. TOO_FAR_OUT',
  ]);
  buttonsOf(shown)[0]?.click();
  expect(selected).toEqual([overflow]);
  warnings.set([]);
  await shown.scene.whenComplete();
  expect(buttonsOf(shown)).toEqual([]);
});

it('keeps the name above a page free', async () => {
  const warning = {
    type: WarningKind.Page,
    warning: WarningType.EMPTY_PAGE,
    pageIndex: 0,
  } as const;
  const tool = warningMarksTool({
    warnings: signal([warning]),
    pageIds: signal(['page']),
    onSelect: () => undefined,
  });
  const shown = new ShownScene(samplePage(), { tools: [tool] }, { kind: 'page', margin: 38 });
  await shown.scene.whenComplete();
  const sign = () => shown.container.querySelector('lv-illustration-warning-filled');
  await expect.poll(() => sign()?.getBoundingClientRect().top).toBeGreaterThanOrEqual(38);
});

it('tells of texts that are printed raised, and selects them all', async () => {
  const selected: (readonly string[])[] = [];
  const raised = [text('a', 'RaisedPrintAddOn'), text('b'), text('c', 'RaisedPrintAddOn')];
  const shown = new ShownScene(samplePage(...raised), {
    tools: [raisedPrintTool((ids) => selected.push(ids))],
  });
  await shown.scene.whenComplete();
  buttonsOf(shown)[0]?.click();
  shown.nodes.set(samplePage(text('b')));
  await shown.scene.whenComplete();
  expect([selected, buttonsOf(shown)]).toEqual([[['a', 'c']], []]);
});
