import { TestBed } from '@angular/core/testing';
import { strFromU8, unzipSync, type Unzipped } from 'fflate';
import { isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf, pageChildren } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { AppVersion } from '@/core/app-version';
import { Degree } from '@/core/geometry/units';
import { VersionApi } from '@/core/platform-services/version-api';
import { assertDefined } from '@/core/util/assertions';
import { PortalService } from '@/ui/portal/portal-service';
import type { UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { withNodes } from '../document/node-changes';
import type { ManualModeData, ManualModeDocument } from '../document/state';
import type { PageDesign } from '../page-layouts/page-design';
import type { ProjectTemplate } from '../page-layouts/project-template';
import { withProjectTemplate } from '../templates/apply-project-template-action';
import { at, bookDocument, newDocument, photoNode, textNode } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { bookLayoutData } from '../testing/page-layouts';
import { ExportPredefinedPageLayoutAction, ExportProjectTemplateAction } from './export-actions';
import { layoutZipFileName } from './layout-zip-file-name';
import { compatibleContentLayouts } from './page-to-layout';

afterEach(() => {
  vi.restoreAllMocks();
});

/** Answers with what the browser downloads. */
async function run(action: new () => UserAction, document: ManualModeData) {
  openDocument(document, [
    { provide: PortalService, useValue: { openDialog: vi.fn() } },
    { provide: VersionApi, useValue: { appVersion: new AppVersion('2.7.1') } },
  ]);
  const link = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  const createUrl = vi.spyOn(URL, 'createObjectURL');
  const event = { source: AnalyticsEventSource.TOP_MENU };
  await TestBed.inject(UserActionRunner).run(TestBed.inject(action), event);
  const [blob] = createUrl.mock.calls.at(-1) as [Blob];
  const name = (link.mock.contexts[0] as HTMLAnchorElement).download;
  return { name, files: unzipSync(new Uint8Array(await blob.arrayBuffer())) };
}

const read = (files: Unzipped, name: string): unknown =>
  JSON.parse(strFromU8(files[name] ?? new Uint8Array()));

const childrenOf = ({ nodes, app }: ManualModeDocument) =>
  app.pages.map((id) => pageChildren(nodes, id));

/** Where the frames of each page lie, and its texts. */
const placedOn = (document: ManualModeDocument) =>
  childrenOf(document).map((nodes) =>
    nodes
      .filter((node) => !isPageBackgroundNode(node))
      .map(({ common: { position }, custom }) => ({
        position,
        content: 'content' in custom ? custom.content : custom.type,
      })),
  );

it('makes a template from which another project gets the same pages', async () => {
  const { name, files } = await run(ExportProjectTemplateAction, bookDocument);
  expect(name).toBe('template_BOOK.zip');
  const template = read(files, 'template.json') as ProjectTemplate;
  const context = {
    layouts: bookLayoutData,
    backgroundSizes: new Map(),
  };
  const designed = withProjectTemplate(newDocument(book), template, context);
  expect(placedOn(designed)).toEqual(placedOn(bookDocument));
  const [cover = []] = childrenOf(designed);
  const colors = cover.flatMap(({ custom }) => ('color' in custom ? custom.color : []));
  expect(colors).toEqual(['#204060', '#204060']);
  const previews = template.pageTemplates.map(({ previewFileId }) => `${previewFileId}.png`);
  expect(Object.keys(files)).toEqual(['template.json', 'management-info.json', ...previews]);
});

it('makes a layout of the shown page, with places for its photos', async () => {
  const behind = photoNode('behind', 'boat');
  const document = newDocument(poster, [
    [
      { ...behind, custom: { ...behind.custom, position: 'Full' } },
      textNode('text', 'Zuhause', { position: at(100, 160, 120, 20), zIndex: 2 }),
      photoNode('photo', 'lake', { position: at(50, 50, 100, 100), zIndex: 1 }),
    ],
  ]);
  const { name, files } = await run(ExportPredefinedPageLayoutAction, document);
  expect(name).toBe('layout_POSTER_poster_2P+1T.zip');
  expect(read(files, 'management-info.json')).toEqual({ additionalFileIds: {}, minVersion: '2.7' });
  const { resources, contentLayoutIds } = read(files, 'template.json') as PageDesign;
  const types = resources.map(({ type }) => type);
  expect(types).toEqual(['placeHolderProjectResource', 'richTextProjectResource']);
  expect(contentLayoutIds).toEqual(['poster']);

  const picture = await createImageBitmap(
    new Blob([new Uint8Array(files['screenshot.png'] ?? [])]),
  );
  expect([picture.width, picture.height]).toEqual([500, 500]);
  const context = new OffscreenCanvas(500, 500).getContext('2d');
  assertDefined(context);
  context.drawImage(picture, 0, 0);
  const [place, page] = [125, 375].map((x) => [...context.getImageData(x, 125, 1, 1).data]);
  expect(page).toEqual([255, 255, 255, 255]);
  expect(place).not.toEqual(page);
});

it('makes a layout of a turned page that lies as the product does', async () => {
  const upperHalf = { position: at(80, 100, 180, 140), rotation: Degree(-90) };
  const document = newDocument(poster, [[photoNode('upper half', 'lake', upperHalf)]]);
  const area = pageAndAreaOf(document.nodes, 'page-0')?.userEditableArea;
  assertDefined(area);
  const common = { ...area.common, position: at(150, 100, 300, 200) };
  const nodes = withNodes(document.nodes, [{ ...area, common }]);
  const { metadata } = document.app;
  const featureData = { ...metadata.featureData, rotatePage: { rotation: Degree(90) } };
  const app = { ...document.app, metadata: { ...metadata, featureData } };
  const { files } = await run(ExportPredefinedPageLayoutAction, { ...document, nodes, app });
  const { pageResources } = read(files, 'template.json') as PageDesign;
  const framePlacement = at(150, 55, 280, 90);
  expect(pageResources).toMatchObject([{ framePlacement, frameRotation: 0 }]);
});

it('makes a layout of a cover for each width that its spine can have', async () => {
  const { name, files } = await run(ExportPredefinedPageLayoutAction, bookDocument);
  expect(name).toBe('layout_BOOK_cover_0P+1T.zip');
  const layouts = Object.values(files).map((zip) => read(unzipSync(zip), 'template.json'));
  expect(layouts).toMatchObject([
    { contentLayoutId: 'cover', pageResources: [{ id: 'title' }] },
    { contentLayoutId: 'cover-wide', pageResources: [{ id: 'title' }] },
  ]);
});

it.each([
  ['abc-12-x', 'layout_BOOK_abc-x_2P+0T.zip', 'layout_BOOK_abc-x_2P+0T_spine12-x.zip'],
  ['ab1-2', 'layout_BOOK_ab1-2_2P+0T.zip', 'layout_BOOK_ab1-2_2P+0T_spine1-2.zip'],
  ['cover', 'layout_BOOK_cover_2P+0T.zip', 'layout_BOOK_cover_2P+0T.zip'],
  ['-5abc', 'layout_BOOK_abc_2P+0T.zip', 'layout_BOOK_abc_2P+0T_spine5abc.zip'],
])('names the layout of a page in %s after it', (id, name, nameWithSpine) => {
  const area = pageAndAreaOf(bookDocument.nodes, 'page-1')?.userEditableArea;
  assertDefined(area);
  const designRegion = { ...area.custom.designRegion, id };
  const nodes = withNodes(bookDocument.nodes, [
    { ...area, custom: { ...area.custom, designRegion } },
  ]);
  const nameOf = (withSpine: boolean) =>
    layoutZipFileName({ ...bookDocument, nodes }, 'page-1', withSpine);
  expect([nameOf(false), nameOf(true)]).toEqual([name, nameWithSpine]);
});

it('offers a design for all pages of the same form, except on postcards', () => {
  const contentLayouts = [...book.contentLayouts].reverse();
  const idsFor = (key: string) =>
    compatibleContentLayouts({ ...book, key, contentLayouts }, 'page');
  expect(idsFor('BOOK')).toEqual(['page', 'cover']);
  expect(idsFor('POSTCARD_A6')).toEqual(['page']);
});
