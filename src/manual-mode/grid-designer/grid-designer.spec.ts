import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { mapValues } from 'es-toolkit';
import type { XywhRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  CalendariumDynamicTextFieldGeneratorType as Start,
  CalendariumDynamicTextFieldType as Field,
  type DynamicTextFieldSettings,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { calendar, poster } from '../testing/hand-made-products';
import { GridActions } from './commands/grid-actions';
import { GridCommands } from './commands/grid-commands';
import { packGrid, unpackGrid } from './export/grid-container';
import { warningsOf } from './export/grid-warnings';
import { ComponentGroupEditorQuery } from './model/component-group-editor-query';
import {
  ComponentGroupEditorHistory,
  ComponentGroupEditorPersistor,
} from './model/component-group-editor-store';
import {
  isGridContentNode,
  LAYOUT_REGION_SELECTOR_ID,
  PLACEMENT_SELECTOR_ID,
} from './model/grid-nodes';
import { importedModel, withProduct } from './model/grid-page';
import { newGrid } from './model/new-grid';

const photos = { ...poster, key: 'PRINTS', type: 'photos' as const };

function openDesigner() {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: ProductDataRepository,
        useValue: {
          getCachedProduct: (key: string) => [calendar, poster].find((each) => each.key === key),
          getProduct: async () => calendar,
        },
      },
    ],
  });
  const query = TestBed.inject(ComponentGroupEditorQuery);
  const persistor = TestBed.inject(ComponentGroupEditorPersistor);
  persistor.setState(withProduct(query.state(), calendar));
  return {
    query,
    persistor,
    actions: TestBed.inject(GridActions),
    history: TestBed.inject(ComponentGroupEditorHistory),
    commands: TestBed.inject(GridCommands),
  };
}

const { StartsWithMonday, StartsWithFirstDayOfMonth } = Start;

describe('a grid that is designed', () => {
  it('goes into its file and comes back as it was', async () => {
    const { query, persistor, actions, history } = openDesigner();
    await actions.addCalendariumAndRemoveExistingDynamicTextFields(StartsWithMonday);
    actions.addRect();
    actions.addHolidayList();
    persistor.setState({ ...query.state(), conversionKey: 'grid-of-the-house' });
    const model = query.apiModel();
    expect(model.content.nodes.map(({ type }) => type).slice(-3)).toEqual([
      'calendarium-dynamic-text',
      'rect',
      'calendarium-holiday-list',
    ]);
    const file = await packGrid({ model, minVersion: '1.15', screenshot: new Blob(['picture']) });
    await actions.addCalendariumAndRemoveExistingDynamicTextFields(StartsWithFirstDayOfMonth);
    await actions.importModel(await unpackGrid(file));
    expect(query.apiModel()).toEqual(model);
    history.undo();
    expect(query.monthDayNodes()).toHaveLength(31);
  });

  it('keeps its form on the page of another product', () => {
    const { query, actions } = openDesigner();
    actions.addDynamicText();
    actions.addRect();
    actions.addHolidayList();
    const twice = ({ x, y, width, height }: XywhRect<MM>) =>
      mapValues({ x, y, width: width * 2, height: height * 2 }, MM);
    const contentLayouts = calendar.contentLayouts.map((layout) => ({
      ...layout,
      designRegions: layout.designRegions.map((region) => ({
        ...region,
        region: twice(region.region),
        regionDistinctions: region.regionDistinctions?.map((part) => ({
          ...part,
          region: twice(part.region),
        })),
      })),
    }));
    const larger = withProduct(query.state(), { ...calendar, contentLayouts }, calendar);
    const parts = [...query.nodes().values()].filter(isGridContentNode);
    expect(parts).toHaveLength(3);
    for (const { id, common } of parts) {
      const doubled = mapValues(common.position, (length) => expect.closeTo(length * 2));
      expect(larger.nodes.get(id)?.common.position).toEqual(doubled);
    }
  });

  it('is only opened on the pages of a product', () => {
    const { query } = openDesigner();
    expect(() => importedModel(query.apiModel(), photos)).toThrow('PRINTS');
  });

  it('has a text for each day, which a new grid replaces', async () => {
    const { query, actions, history } = openDesigner();
    actions.addHolidayList();
    await actions.addCalendariumAndRemoveExistingDynamicTextFields(StartsWithMonday);
    expect(query.monthDayNodes()).toHaveLength(42);
    await actions.addCalendariumAndRemoveExistingDynamicTextFields(StartsWithFirstDayOfMonth);
    expect(query.dynamicTextNodes()).toHaveLength(7 + 31);
    history.undo();
    expect(query.dynamicTextNodes()).toHaveLength(7 + 42);
    expect(query.apiModel().content.nodes).toHaveLength(7 + 42 + 1);
  });

  it('gives a new text the start that most others have, or that came later', () => {
    const { query, persistor, actions } = openDesigner();
    const start = () => query.dynamicTextNodes().at(-1)?.custom.settings.generatorType;
    actions.addDynamicText();
    expect(start()).toBe(StartsWithMonday);
    persistor.updateNodes(newGrid(StartsWithFirstDayOfMonth, calendar).slice(0, 1));
    actions.addDynamicText();
    expect(start()).toBe(StartsWithFirstDayOfMonth);
  });

  it('keeps everything as large as a printed pixel, and both places in whole pixels', () => {
    const { query, persistor, actions } = openDesigner();
    actions.addRect();
    const tiny = { width: MM(0.01), height: MM(12.34) };
    persistor.updateNodes(
      [...query.nodes().values()].map((node) => {
        const position = { ...node.common.position, ...tiny };
        return { ...node, common: { ...node.common, position } };
      }),
    );
    const { placementPosition, content } = query.apiModel();
    expect(placementPosition.width).toBeCloseTo(0.1);
    expect(placementPosition.height).toBeCloseTo(12.4);
    expect(content.nodes[0]?.commonComponentData.position.width).toBeCloseTo(0.1);
  });
});

describe('the parts of a grid', () => {
  function threeRects() {
    const designer = openDesigner();
    for (let count = 0; count < 3; count++) designer.actions.addRect();
    const nodes = [...designer.query.nodes().values()].filter(
      ({ custom }) => custom.type === 'rect',
    );
    const indexes = () => nodes.map(({ id }) => designer.query.nodes().get(id)?.common.zIndex);
    const select = (...places: number[]) =>
      designer.persistor.setSelection(places.flatMap((place) => nodes[place]?.id ?? []));
    return { ...designer, indexes, select };
  }

  it.each([
    ['to the front', 0, [0], [2, 0, 1]],
    ['to the front, one after the other', 0, [1, 0], [2, 1, 0]],
    ['forward, back past each other', 1, [0, 1], [0, 1, 2]],
    ['to the back', 2, [2], [1, 2, 0]],
    ['backward from the lowest place', 3, [0], [0, 1, 2]],
  ])('come %s', (_way, command, selected, expected) => {
    const { commands, select, indexes } = threeRects();
    select(...selected);
    commands.stacking[command]?.run(undefined as never);
    expect(indexes()).toEqual(expected);
  });

  it('are pasted beside the last ones, and removed with one step that can be undone', () => {
    const { query, actions, history, select } = threeRects();
    select(0);
    actions.copySelectedNodesToClipboard();
    actions.pasteNodesFromClipboard();
    actions.pasteNodesFromClipboard();
    expect(query.selectedNodes().map(({ common }) => common.position.centerX)).toEqual([70]);
    actions.removeSelectedNodes();
    expect(query.selectedRects()).toEqual([]);
    history.undo();
    expect(query.apiModel().content.nodes).toHaveLength(5);
  });

  it('can be removed, but not the places of the grid and the photos', () => {
    const { query, commands } = threeRects();
    const [selectAll, remove] = ['ctrl+a', 'del'].map((key) =>
      commands.byKey.find(({ shortcut }) => shortcut?.startsWith(key)),
    );
    selectAll?.run(undefined as never);
    expect(commands.editing.find(({ name }) => name().includes('Löschen'))?.canRun()).toBe(false);
    remove?.run(undefined as never);
    expect(query.selectedNodeIds()).toEqual([]);
    expect(query.apiModel().content.nodes).toEqual([]);
    expect(query.nodes().has(PLACEMENT_SELECTOR_ID)).toBe(true);
    expect(query.nodes().has(LAYOUT_REGION_SELECTOR_ID)).toBe(true);
  });

  it('are left without a step of undo where nothing has changed', () => {
    const { actions, history } = openDesigner();
    actions.addRect();
    history.undo();
    history.redo();
    actions.changeRects({ cornerRadius: 30 });
    history.undo();
    expect(history.canUndo()).toBe(false);
  });
});

describe('the warnings before an export', () => {
  const settingsOf = (start: Start) =>
    newGrid(start, calendar).map(({ custom }) => custom.settings);
  const day = (offset: number): DynamicTextFieldSettings => ({
    generatorType: StartsWithMonday,
    fieldType: Field.dayOfMonth,
    offset,
    limitToStartMonth: true,
  });

  it('miss the month and the year in a new grid', () => {
    for (const start of [StartsWithMonday, StartsWithFirstDayOfMonth]) {
      expect(warningsOf(settingsOf(start))).toEqual([
        'Es ist kein Monat im Kalendarium, ist das gewollt?',
        'Es ist kein Jahr im Kalendarium, ist das gewollt?',
      ]);
    }
  });

  it('name days that are there twice or not at all', () => {
    const [mixed, repeated, ...missing] = warningsOf([
      ...settingsOf(StartsWithFirstDayOfMonth),
      day(5),
      day(5),
      day(50),
    ]);
    expect(mixed).toContain('verschiedenen Kalendarium Typen');
    expect(repeated).toBe('Der Tag-Offset 5 wird mehrfach verwendet');
    expect(missing.filter((text) => text.endsWith('nicht verwendet'))).toHaveLength(11);
  });
});
