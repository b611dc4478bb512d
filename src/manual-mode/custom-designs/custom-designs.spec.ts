import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { pageChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { AppVersion } from '@/core/app-version';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { assertDefined } from '@/core/util/assertions';
import {
  CustomDesignResourceAvailabilityService,
  CustomDesignResourceCheck,
} from '@/projects/design-bundles/custom-design-resource-availability-service';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import type { PageDesign } from '../page-layouts/page-design';
import { at, backgroundNode, newDocument, photoNode, textNode } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { ManualModePageChangeActions } from '../view/page-change';
import { ApplyCustomDesignAction } from './apply-custom-design-action';
import { ManualModeCustomDesignsQuery } from './manual-mode-custom-designs';
import { SaveCustomDesignAction } from './save-custom-design-action';
import { CustomDesignHost } from './testing/custom-design-host';

const event = { source: AnalyticsEventSource.SIDEBAR };
const document = newDocument(book, [
  [textNode('title', '<span style="color: rgb(255, 0, 0)">Sommer</span>')],
  [
    backgroundNode('blue', '#204060'),
    photoNode('photo', 'lake', { position: at(100, 60), zIndex: 1 }),
    textNode('left-text', 'Links', { position: at(100, 160), zIndex: 2 }),
    textNode('right-text', 'Rechts', { position: at(300, 160), zIndex: 3 }),
  ],
  [photoNode('other-photo', 'boat', { position: at(300, 100) })],
]);
const openDialog = vi.fn((_type: unknown) => Promise.resolve());
const normalizePredefinedLayout = vi.fn((layout: PageDesign) => Promise.resolve(layout));
let host: CustomDesignHost;

const goToNextPage = () => TestBed.inject(ManualModePageChangeActions).goToNextPage();
const save = (side: PageOrHalf) =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(SaveCustomDesignAction), event, side);
const savedDesigns = () =>
  TestBed.inject(ManualModeCustomDesignsQuery)
    .customDesignsForProduct()
    .map(({ customDesign }) => customDesign);

function apply(layoutDistinction: PageOrHalf, type: 'SELECTED' | 'ALL' = 'SELECTED') {
  const [customDesign] = savedDesigns();
  assertDefined(customDesign);
  const args = { type, customDesign, layoutDistinction };
  return TestBed.inject(UserActionRunner).run(TestBed.inject(ApplyCustomDesignAction), event, args);
}

/** The texts and photos of a page with their places, and its colours. */
function contentOf(pageId: string): readonly string[] {
  const look = ({ custom, common: { position } }: ManualModeNode) => {
    if ('color' in custom) return `${custom.position} ${custom.color}`;
    const isPhoto = custom.type === 'photo-resource';
    const shown = isPhoto ? custom.projectPageResource.resourceId : undefined;
    return `${'content' in custom ? custom.content : shown} ${position.centerX} ${position.centerY}`;
  };
  const { nodes } = TestBed.inject(ManualModeQuery).persistedData();
  const content = pageChildren(nodes, pageId);
  return content
    .toSorted((a, b) => Number(isPageBackgroundNode(b)) - Number(isPageBackgroundNode(a)))
    .map(look);
}

beforeEach(() => {
  openDialog.mockClear();
  normalizePredefinedLayout.mockImplementation((layout) => Promise.resolve(layout));
  host = new CustomDesignHost();
  openDocument(document, [
    { provide: CustomDesignApi, useValue: host },
    { provide: VersionApi, useValue: { appVersion: new AppVersion('9.0.5') } },
    { provide: PortalService, useValue: { openDialog } },
    {
      provide: ManualModeRichTextNormalizerActions,
      useValue: { normalizePredefinedLayout },
    },
    {
      provide: CustomDesignResourceAvailabilityService,
      useValue: {
        validateResources: async (customDesign: object) => ({
          status: CustomDesignResourceCheck.NO_ACTION,
          customDesign,
        }),
      },
    },
  ]);
});

it('gives another page the design of a saved one, with its own photo, in one step', async () => {
  goToNextPage();
  await save('Full');
  goToNextPage();
  const before = contentOf('page-2');
  await apply('Full');
  expect(contentOf('page-2')).toEqual([
    'Left #204060',
    'Right #204060',
    'boat 100 60',
    '<p>Links</p> 100 160',
    '<p>Rechts</p> 300 160',
  ]);
  TestBed.inject(ManualModeHistory).undo();
  expect(contentOf('page-2')).toEqual(before);
});

it.each([
  {
    what: 'does not warn of texts that are only written differently',
    color: '#ff0000',
    notices: 0,
  },
  { what: 'warns of texts that will look different', color: '#00ff00', notices: 1 },
])('$what', async ({ color, notices }) => {
  await save('Full');
  normalizePredefinedLayout.mockImplementation(async (layout) => ({
    ...layout,
    resources: layout.resources.map((resource) =>
      resource.type === 'richTextProjectResource'
        ? { ...resource, content: resource.content.replace('rgb(255, 0, 0)', color) }
        : resource,
    ),
  }));
  await apply('Full');
  const dialogs = openDialog.mock.calls.filter(([type]) => type === ErrorConfirmDialogComponent);
  expect(dialogs).toHaveLength(notices);
  expect(contentOf('page-0').join()).toContain(color);
});

it('saves half a page so that it fits the other half of a page too', async () => {
  goToNextPage();
  await save('Left');
  goToNextPage();
  await apply('Right');
  expect(contentOf('page-2')).toEqual([
    'Left #ffffff',
    'Right #204060',
    'boat 300 60',
    '<p>Links</p> 300 160',
  ]);
});

it('says so when a design could not be kept, as on a full disk', async () => {
  const tell = vi.spyOn(TestBed.inject(ToastService), 'translateAndDisplayMessage');
  vi.spyOn(host, 'saveCustomDesign').mockRejectedValue(new Error('no space'));
  await save('Full');
  expect(tell.mock.calls).toEqual([['CUSTOM_DESIGNS.SAVE.ERROR']]);
  expect(savedDesigns()).toEqual([]);
});

it('saves a cover for each width that it can have, with a picture of each', async () => {
  await save('Full');
  const [stored] = host.stored.values();
  expect([...host.stored.keys()]).toEqual(['BOOK-cover-0']);
  expect(stored?.container).toMatchObject({ clientVersion: '9.0.5', modelVersion: 3 });
  const covers = savedDesigns().map(({ layout }) => layout.contentLayoutId);
  expect(covers).toEqual(['cover', 'cover-wide']);
  const pictures = [...(stored?.screenshots ?? [])].map(([name, { width, height }]) => [
    name,
    width,
    height,
  ]);
  expect(pictures).toEqual([
    ['0.webp', 2160, 1080],
    ['1.webp', 2160, 1029],
  ]);
});
