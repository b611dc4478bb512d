import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isClipartNode, isFilledPhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { NewDesignsNotice } from '@/resources/on-demand-download/new-designs-notice';
import { ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeZIndexPersistor } from '../actions/arrange/manual-mode-z-index-persistor';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { placedAt, withoutNodes } from '../document/node-changes';
import { ManualModeProductInfoQuery } from '../document/product-info-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePersistor } from '../document/store';
import type { ProjectTemplate } from '../page-layouts/project-template';
import { ProjectTemplateQuery } from '../page-layouts/project-template-query';
import { at, bookDocument, newNode } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { frameSlot, layoutSlot, newPageLayout, textSlot } from '../testing/page-layouts';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { ApplyProjectTemplateAction } from './apply-project-template-action';

const star = { type: 'clipart-resource', bundleId: 'star', customColors: [] } as const;

/** Has on each page as many photos as its name says, its name as the title, and a star or none. */
function templateWith(name: string, spreads: number): ProjectTemplate {
  const count = Number.parseInt(name);
  const frames = Array.from({ length: count }, (_, index) =>
    frameSlot(`${index}`, at(60 + 80 * index, 60)),
  );
  const title = textSlot('title', at(300, 150), `<p>${name}</p>`);
  const sticker = { ...star, id: 'star', type: 'clipartProjectResource', mimeType: '' } as const;
  const stickers = count > 0 ? [layoutSlot(sticker, at(300, 60))] : [];
  const page = newPageLayout([...frames, title, ...stickers], {
    id: name,
    contentLayoutIds: ['page', 'cover', 'cover-wide'],
  });
  return {
    pageTemplates: [{ template: page, previewFileId: '' }],
    productKey: book.key,
    conversionKey: '',
    marketingImageFileIds: [],
    initialTemplateStrategyByContentLayoutId: {
      page: Array.from({ length: spreads }, () => ({ type: 'fixed', templateId: name })),
    },
    addedPageTemplateStrategyByContentLayoutId: {},
  };
}

const templates: Readonly<Record<string, ProjectTemplate>> = {
  '0 quiet': templateWith('0 quiet', 2),
  '1 modern': templateWith('1 modern', 2),
  '2 large': templateWith('2 large', 4),
};
const question = {
  TITLE: '',
  CONFIRM: '',
  TEXT: '{{nof_photos}} photos, {{nof_texts}} texts {{texts}}, {{nof_stickers}} stickers, {{page_count}} pages for {{price}}',
};

const openDialog = vi.fn();
const displayMessage = vi.fn();
const document = () => TestBed.inject(ManualModeQuery).persistedData();
const photos = () =>
  [...document().nodes.values()]
    .filter(isFilledPhotoNode)
    .map(({ id }) => id)
    .toSorted();
const texts = () =>
  new Set(
    [...document().nodes.values()].filter(isRichTextNode).map(({ custom }) => custom.content),
  );
const asked = () => openDialog.mock.calls.map(([, { text }]) => text as string);
const apply = (name: string) =>
  TestBed.inject(UserActionRunner).run(
    TestBed.inject(ApplyProjectTemplateAction),
    { source: AnalyticsEventSource.SIDEBAR },
    name,
  );

beforeEach(() => {
  openDialog.mockReset().mockResolvedValue(ConfirmDialogResult.CONFIRMED);
  displayMessage.mockReset();
  openDocument(bookDocument, [
    { provide: PortalService, useValue: { openDialog } },
    { provide: ToastService, useValue: { displayMessage } },
    {
      provide: ManualModeRichTextNormalizerActions,
      useValue: { normalizePredefinedLayout: (each: unknown) => Promise.resolve(each) },
    },
    {
      provide: ManualModeProductInfoQuery,
      useValue: {
        priceOf: async ({ app }: ManualModeDocument) =>
          app.metadata.productVariantKey === 'BOOK_8' ? '36 €' : '30 €',
      },
    },
    {
      provide: ProjectTemplateQuery,
      useValue: { fetchProjectTemplate: (name: string) => Promise.resolve(templates[name]) },
    },
  ]);
  const translations = {
    'MANUAL_MODE.TEMPLATES.QUESTION': question,
    'ON_DEMAND_RESOURCES.DOWNLOAD.RESOURCES_DOWNLOADED': '{{count}} new',
    'MANUAL_MODE.TOAST.PHOTOS_WITHOUT_PLACE': '{{nof_photos}} photos',
    'MANUAL_MODE.TOAST.TEXTS_WITHOUT_PLACE': 'without {{texts}}',
    'MANUAL_MODE.TOAST.STICKERS_WITHOUT_PLACE': 'without {{nof_stickers}} stickers',
    'MANUAL_MODE.TOAST.UNDO_BRINGS_BACK': 'for now',
  };
  TestBed.inject(TranslateService).setTranslation('de', translations);
  TestBed.inject(TranslateService).use('de');
});

it('names what has no place in it before anything goes, and changes nothing without a yes', async () => {
  const before = document();
  TestBed.inject(NewDesignsNotice).tellDownloaded('Template', ['1 modern']);
  openDialog.mockResolvedValue(ConfirmDialogResult.DENIED);
  expect(await apply('1 modern')).toBe(false);
  expect(asked()).toEqual(['1 photos, 1 texts „Sommer am See“, 0 stickers, none pages for none']);
  expect(document()).toBe(before);
  expect(displayMessage).not.toHaveBeenCalled();

  openDialog.mockResolvedValue(ConfirmDialogResult.CONFIRMED);
  await apply('1 modern');
  expect(photos()).toEqual(['left-photo']);
  expect(displayMessage.mock.calls).toEqual([
    ['1 new'],
    ['1 photos without „Sommer am See“ for now'],
  ]);
  TestBed.inject(ManualModeHistory).undo();
  expect(document()).toEqual(before);
});

it('gives each template that is tried all that lay there before the first', async () => {
  await apply('1 modern');
  await apply('0 quiet');
  await apply('2 large');
  expect(photos()).toEqual(['left-photo', 'right-photo']);
  expect(document().app.pages).toHaveLength(5);
  TestBed.inject(ManualModeHistory).undo();
  expect(photos()).toEqual([]);
  await apply('1 modern');
  expect(photos()).toEqual(['left-photo']);
  expect(document().app.pages).toHaveLength(3);

  const nodes = withoutNodes(document().nodes, new Set(['left-photo']));
  TestBed.inject(ManualModePersistor).setNodes(nodes);
  await apply('2 large');
  expect(photos()).toEqual([]);
});

it('asks only where more goes than before, or where the book becomes longer', async () => {
  await apply('1 modern');
  openDialog.mockClear();
  await apply('1 modern');
  expect(asked()).toEqual([]);
  expect(texts()).toEqual(new Set(['<p>1 modern</p>']));
  await apply('2 large');
  expect(asked()).toEqual(['0 photos, 1 texts „Sommer am See“, 0 stickers, 8 pages for 36 €']);
});

it.each(['0 quiet', '1 modern'])(
  'names stickers of the customer, but none that the template before has brought (%s)',
  async (name) => {
    const add = (...nodes: ManualModeNode[]) =>
      TestBed.inject(ManualModeZIndexPersistor).addNodesToFront(nodes);
    add(newNode('own star', star));
    await apply('1 modern');
    expect(asked()).toEqual([expect.stringContaining(' 1 stickers')]);

    const moved = [...document().nodes.values()]
      .filter(isClipartNode)
      .map((sticker) => placedAt(sticker, at(200, 100)));
    TestBed.inject(ManualModePersistor).updateNodes(moved);
    add(newNode('copy', star), newNode('sun', { ...star, bundleId: 'sun' }));
    openDialog.mockClear();
    await apply(name);
    expect(asked()).toEqual([expect.stringContaining(' 2 stickers')]);
    expect(displayMessage.mock.lastCall?.[0]).toContain('without 2 stickers');
  },
);
