import { TestBed } from '@angular/core/testing';
import { range, uniq } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isTextNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { sleep } from '@/core/async/timing';
import { PX } from '@/core/geometry/units';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { PortalService } from '@/ui/portal/portal-service';
import { ApplyColorPageBackgroundAction } from '../actions/backgrounds/apply-background-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import type { TextFeature } from '../document/metadata';
import { movedBy, placedAt, withoutNodes } from '../document/node-changes';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { DesignTrials } from '../page-layouts/design-trials';
import { at, backgroundNode, newDocument, newNode, photoNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { colorsOf, ReadableText } from './readable-text';

const event = { source: AnalyticsEventSource.SIDEBAR };
const LAYOUT_COLOR = '#22282b';

/** As the editor writes it, whose paragraphs have a colour of their own. */
const line = (id: string, color: string, centerY: number) => {
  const content = `<p style="color: #000000"><span style="color: ${color}">Sommer</span></p>`;
  const data = { type: 'rich-text-resource', content, addons: [] } as const;
  return newNode(id, data, { position: at(100, centerY, 160, 20), zIndex: 2 });
};
const paper = (color: string) => placedAt(backgroundNode('paper', color), at(100, 100, 200, 200));
/** Its left half is nearly black. */
const darkPhoto = photoNode('photo', 'lake', { position: at(150, 40, 300, 60), zIndex: 1 });

const photos = new DrawnPhotos();

const open = (contents: readonly ManualModeNode[], text?: TextFeature) =>
  openPages([contents], text);

function openPages(pages: readonly (readonly ManualModeNode[])[], text?: TextFeature): void {
  photos.failure = undefined;
  const contentAreas = pages.flatMap(() => poster.contentAreas);
  const document = newDocument({ ...poster, contentAreas }, pages);
  const metadata = {
    ...document.app.metadata,
    enabledFeatures: ['BACKGROUND'],
    featureData: { text },
  };
  const defaultColorCombination = { fontColor: LAYOUT_COLOR };
  openDocument({ ...document, app: { ...document.app, metadata } }, [
    { provide: PortalService, useValue: { openDialog: () => Promise.resolve() } },
    { provide: ImageProviders, useValue: photos, multi: true },
    {
      provide: DesignSettingsQuery,
      useValue: { defaultLayoutSettings: () => ({ defaultColorCombination }) },
    },
  ]);
}

async function paint(color: string): Promise<void> {
  const action = TestBed.inject(ApplyColorPageBackgroundAction);
  const background = { color, position: 'Full', opacity: 1 } as const;
  await TestBed.inject(UserActionRunner).run(action, event, background);
}

/** Any other command. */
async function change(write: (persistor: ManualModePersistor) => void): Promise<void> {
  const persistor = TestBed.inject(ManualModePersistor);
  const __execute = () => TestBed.inject(ManualModeHistory).step(() => write(persistor));
  await TestBed.inject(UserActionRunner).run({ canExecute: () => true, __execute } as never, event);
}

const removePhoto = () =>
  change((persistor) => persistor.setNodes(withoutNodes(nodes(), new Set(['photo']))));

const nodes = () => TestBed.inject(ManualModeQuery).nodes();
const colors = () => [...nodes().values()].filter(isTextNode).flatMap(colorsOf);

it('writes in white once the page is dark, in one step with that, and in the usual colour again', async () => {
  open([paper('#ffffff'), line('plain', '#000000', 40), line('golden', '#8a6d1f', 80)]);
  const before = TestBed.inject(ManualModeQuery).persistedData();
  await paint('#22282b');
  expect(colors()).toEqual(['#ffffff', '#8a6d1f']);
  const history = TestBed.inject(ManualModeHistory);
  history.undo();
  expect(TestBed.inject(ManualModeQuery).persistedData()).toEqual(before);
  history.redo();
  expect(colors()).toEqual(['#ffffff', '#8a6d1f']);
  for (const [page, letters] of [
    ['#e0d0c0', '#000000'],
    ['#123a36', '#ffffff'],
    ['#faf8f5', '#000000'],
  ] as const) {
    await paint(page);
    expect(colors()).toEqual([letters, '#8a6d1f']);
  }
});

it.each([
  { what: 'a text in the place of a layout', color: LAYOUT_COLOR, page: '#22282b', now: '#ffffff' },
  { what: 'letters that can still be read', color: '#ffffff', page: '#4f8199', now: '#ffffff' },
  {
    what: 'letters in the colour that the customer has chosen for all texts',
    color: '#303060',
    text: { textColor: '#303060', fontSize: PX(20) },
    page: '#22282b',
    now: '#303060',
  },
])('gives $what $now on $page', async ({ color, text, page, now }) => {
  const light = color === '#ffffff' ? '#22282b' : '#ffffff';
  open([paper(light), line('text', color, 40)], text);
  await paint(page);
  expect(colors()).toEqual([now]);
});

it('leaves letters that could not be read before either, as their customer wants them so', async () => {
  open([paper('#f0e0d0'), line('text', '#ffffff', 40)]);
  await change((persistor) => persistor.updateNodes([movedBy(paper('#f0e0d1'), 1)]));
  expect(colors()).toEqual(['#ffffff']);
});

it('looks at whatever lies behind a text, and only there', async () => {
  const away = line('away', '#ffffff', 140);
  open([paper('#ffffff'), darkPhoto, line('text', '#ffffff', 40), away]);
  await removePhoto();
  expect(colors()).toEqual(['#000000', '#ffffff']);
  TestBed.inject(ManualModeHistory).undo();
  expect(colors()).toEqual(['#ffffff', '#ffffff']);
  await change((persistor) => persistor.updateNodes([movedBy(line('text', '#ffffff', 40), 0, 60)]));
  expect(colors()).toEqual(['#000000', '#ffffff']);
});

it.each([
  { what: 'is missing', answer: () => Promise.reject(new Error('offline')) },
  { what: 'never comes', answer: () => new Promise<never>(() => {}) },
])('leaves letters on a photo that $what', async ({ answer }) => {
  open([paper('#22282b'), movedBy(darkPhoto, 0, 100), line('text', '#ffffff', 40)]);
  vi.spyOn(photos, 'loadThumbnail').mockImplementation(answer as never);
  onTestFinished(() => void vi.restoreAllMocks());
  await change((persistor) => persistor.updateNodes([darkPhoto]));
  expect(colors()).toEqual(['#ffffff']);
});

it('reaches every page of a long book, though photos come one after the other', async () => {
  const ids = range(40).map(String);
  const paperOf = (id: string, color: string) => ({ ...paper(color), id: `paper ${id}` });
  openPages(
    ids.map((id) => [
      paperOf(id, '#ffffff'),
      photoNode(`photo ${id}`, 'lake', { position: at(20, 40, 30, 30), zIndex: 1 }),
      line(`text ${id}`, '#000000', 40),
    ]),
  );
  const load = limitConcurrency(1, async (request: Parameters<DrawnPhotos['loadThumbnail']>[0]) => {
    await sleep(30);
    return DrawnPhotos.prototype.loadThumbnail.call(photos, request);
  });
  vi.spyOn(photos, 'loadThumbnail').mockImplementation(load);
  onTestFinished(() => void vi.restoreAllMocks());
  await change((persistor) => persistor.updateNodes(ids.map((id) => paperOf(id, '#22282b'))));
  expect(uniq(colors())).toEqual(['#ffffff']);
});

it('does not miss what changes while it still looks', async () => {
  open([paper('#ffffff'), line('text', '#000000', 40)]);
  const readableText = TestBed.inject(ReadableText);
  const show = (color: string) => TestBed.inject(ManualModePersistor).updateNodes([paper(color)]);
  show('#e0d0c0');
  const following = readableText.follow();
  show('#22282b');
  await following;
  await readableText.follow();
  expect(colors()).toEqual(['#ffffff']);
});

it('lets customers go on trying designs after their texts got another colour', async () => {
  open([paper('#ffffff'), line('text', '#000000', 40)]);
  const trials = TestBed.inject(DesignTrials);
  const before = trials.documentBefore('page');
  await change((persistor) => {
    persistor.updateNodes([paper('#22282b')]);
    trials.remember('page', before);
  });
  expect(colors()).toEqual(['#ffffff']);
  expect(trials.documentBefore('page').nodes).toBe(before.nodes);
});
