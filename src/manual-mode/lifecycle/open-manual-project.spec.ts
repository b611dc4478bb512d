import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { mean, range } from 'es-toolkit';
import { of } from 'rxjs';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { RichTextRenderer } from '@/canvas/rich-text/pictures/rich-text-renderer';
import { gestureBegins, gestureEnds } from '@/canvas/tools/open-gestures';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { get2dContext } from '@/core/dom/canvas';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { assertDefined } from '@/core/util/assertions';
import type { ProjectWarning } from '@/model/project-warnings';
import type { PageBasedProjectModel, ProjectModel } from '@/model/project/stored-project';
import { isRichTextProjectResource } from '@/model/project/stored-resources';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import {
  CommonShoppingCartService,
  ValidationDialogResult,
} from '@/projects/checkout/common-shopping-cart-service';
import { AutosavePersistenceApi } from '@/projects/contracts/autosave-persistence-api';
import { ShouldSaveProjectBeforeCheckoutService } from '@/projects/contracts/should-save-project-before-checkout-service';
import type { PreviewImage } from '@/projects/contracts/shopping-cart-preview-handler';
import { OpenProjectHolder } from '@/projects/current-project/open-project-holder';
import {
  HardDeleteAction,
  ProjectHardDeleteService,
} from '@/projects/design-bundles/project-hard-delete-service';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ProjectOpenService } from '@/projects/opening/project-open-service';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { ProjectTitleDialogComponent } from '@/projects/saving/project-title-dialog';
import { ProjectDevice } from '@/projects/testing/project-device';
import { FileExistsValidator } from '@/projects/warnings/file-exists-validator';
import { FontMetadataPersistor } from '@/resources/fonts/font-metadata-persistor';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { SelectWarningAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { ManualModeToBackendQuery } from '../document/mapping/manual-mode-to-backend-query';
import { ManualModePagePersistor } from '../document/page-persistor';
import { ProjectPhotosStore } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { StoredManualProject } from '../document/stored-manual-project';
import { provideManualMode, provideManualModeOpening } from '../provide-manual-mode';
import { posterDocument, textNode } from '../testing/documents';
import { poster, RAISED_PRINT } from '../testing/hand-made-products';
import { galleryPhotos } from '../testing/open-document';
import { ManualModeCartPicture } from './manual-mode-cart-picture';
import { manualModeRoutes } from './manual-mode-routes';
import { CheckProjectDialog } from './saving/check-project-dialog';
import { DefaultSaveAction } from './saving/save-actions';
import { ManualModeShoppingCartAction } from './saving/shopping-cart-action';

const font = sampleFont('serif');

const handleValidationWarnings = vi.fn(async (_warnings: readonly ProjectWarning[]) => answer);
const startUpload = vi.fn(async (_project: ProjectModel) => ValidationDialogResult.Continue);
let answer = ValidationDialogResult.Continue;
const hardDeleteOnline = vi.fn(async (modifiedProject: ProjectModel) => ({
  action: HardDeleteAction.NoAction,
  modifiedProject,
}));

const routes: Routes = [
  { path: '', pathMatch: 'full', children: [] },
  { path: 'dashboard', children: [] },
  { path: 'manual-mode', children: manualModeRoutes },
];

const device = () =>
  new ProjectDevice({
    products: [poster],
    providers: [
      provideManualMode(),
      provideManualModeOpening(),
      { provide: CommonShoppingCartService, useValue: { handleValidationWarnings, startUpload } },
      { provide: FontMetadataPersistor, useValue: { updateFontsMetadata: async () => undefined } },
      {
        provide: FileExistsValidator,
        useValue: { checkForFileNotFoundWarnings$: () => of([]) },
      },
      {
        provide: ProjectHardDeleteService,
        useValue: { hardDeleteOnline },
      },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: vi.fn() } },
    ],
  });

async function start(present: ProjectDevice): Promise<void> {
  await present.start(provideRouter(routes));
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
}

const open = (project: ProjectModel, fromAutosave = false) =>
  TestBed.inject(ProjectOpenService).openProject(project, fromAutosave);
const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
const query = () => TestBed.inject(ManualModeQuery);
const order = () =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(ManualModeShoppingCartAction), {
    source: AnalyticsEventSource.GUARD,
  });
const passTime = () => vi.advanceTimersByTimeAsync(1100);
const autosave = async () => (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap();

/** In letters that can be printed. */
const contentOf = (text: string, font = 'serif') =>
  `<p style="font-family: ${font}; font-size: 16px; line-height: 1.2">${text}</p>`;

/** What the customer reads on the poster. */
const texts = () =>
  [...query().nodes().values()].filter(isRichTextNode).map(({ custom }) => custom.content);

const write = (text: string, font?: string) => writeContent(contentOf(text, font));

function writeContent(content: string): void {
  const present = [...query().nodes().values()].find(isRichTextNode);
  if (!present) return;
  const custom = { ...present.custom, content };
  TestBed.inject(ManualModePersistor).updateNodes([{ ...present, custom }]);
}

async function storedPoster(): Promise<ProjectModel> {
  const toBackend = TestBed.inject(ManualModeToBackendQuery);
  const project = await toBackend.manualModeToBackend(posterDocument, galleryPhotos, []);
  return {
    ...project,
    resources: project.resources.map((resource) =>
      resource.type === 'richTextProjectResource'
        ? { ...resource, content: contentOf('Zuhause') }
        : resource,
    ),
  };
}

function withoutPhotos({ pages, pageResources, resources }: PageBasedProjectModel) {
  const kept = resources.filter(({ type }) => type !== 'photoProjectResource');
  const placed = pageResources.filter(({ resourceId }) => kept.some(({ id }) => id === resourceId));
  const isPlaced = (each: string) => placed.some(({ id }) => id === each);
  return {
    resources: kept,
    pageResources: placed,
    pages: pages.map((page) => ({ ...page, resources: page.resources.filter(isPlaced) })),
  };
}

async function pixelsOf({ data }: PreviewImage) {
  const image = await createImageBitmap(new Blob([data]));
  const { width, height } = image;
  const context = get2dContext(Object.assign(document.createElement('canvas'), { width, height }));
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, width, height);
}

/** Where the letters of a picture are, as parts of its size. */
function centerOfDarkness({ data, width, height }: ImageData) {
  const dark = range(width * height).filter((pixel) => (data[pixel * 4] ?? 255) < 100);
  return {
    x: mean(dark.map((pixel) => pixel % width)) / width,
    y: mean(dark.map((pixel) => Math.floor(pixel / width))) / height,
  };
}

let present: ProjectDevice;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'requestIdleCallback'] });
  present = device();
  await start(present);
  await open(await storedPoster());
  await go('/manual-mode');
});

afterEach(() => vi.useRealTimers());

describe('an open project that is designed by hand', () => {
  it('is not changed by being opened, and goes on from its autosave after a reload', async () => {
    expect([TestBed.inject(Router).url, query().hasUnsavedChanges()]).toEqual([
      '/manual-mode',
      false,
    ]);
    write('Daheim');
    await passTime();
    const saved = await vi.waitFor(async () => {
      const written = await autosave();
      assertDefined(written);
      return written;
    });
    await start(present);
    expect((await open(saved, true)).type).toBe('ok');
    expect(texts()).toEqual([contentOf('Daheim')]);
    expect(query().hasUnsavedChanges()).toBe(true);
  });

  it('is stored without drawing texts that were measured for the last save', async () => {
    const current = () => TestBed.inject(StoredManualProject).current();
    // Its letters reach out of the box.
    writeContent(contentOf('Daheim').replace('1.2', '0.3'));
    const stored = await current();
    expect(stored.resources.find(isRichTextProjectResource)?.padding?.top).toBeGreaterThan(0);
    await start(present);
    const draw = vi.spyOn(RichTextRenderer.prototype, 'render');
    await open(stored);
    expect((await current()).resources).toEqual(stored.resources);
    expect(draw).not.toHaveBeenCalled();
    write('Daheim');
    await current();
    expect(draw).toHaveBeenCalledOnce();
  });

  it('has no autosave any more once its changes are undone', async () => {
    const history = TestBed.inject(ManualModeHistory);
    history.step(() => write('Daheim'));
    await passTime();
    await vi.waitFor(async () => expect(await autosave()).toBeDefined());
    history.undo();
    await passTime();
    await vi.waitFor(async () => expect(await autosave()).toBeUndefined());
  });

  it('counts as changed with each photo that was chosen for it', () => {
    const photo = photoResourceMapper.toBackend(newPhotoResource('new'));
    TestBed.inject(ProjectPhotosStore).upsert([photo]);
    expect(query().hasUnsavedChanges()).toBe(true);
  });

  it('has its name and no autosave once it is saved, and opens again as it was', async () => {
    write('Daheim');
    await passTime();
    present.dialogs.expect(ProjectTitleDialogComponent, () => 'Poster');
    const event = { source: AnalyticsEventSource.GUARD };
    await TestBed.inject(UserActionRunner).run(TestBed.inject(DefaultSaveAction), event);
    expect(await autosave()).toBeUndefined();
    expect([query().metadata().name, query().hasUnsavedChanges()]).toEqual(['Poster', false]);
    const result = await TestBed.inject(ProjectCrudService).readProject(query().projectId());
    const read = result.unwrap();
    expect(read.type === 'success' && read.projectModel.name).toBe('Poster');
  });

  it('has unsaved changes when something came while it was being saved', async () => {
    write('Daheim');
    present.dialogs.expect(ProjectTitleDialogComponent, () => {
      const photo = photoResourceMapper.toBackend(newPhotoResource('new'));
      TestBed.inject(ProjectPhotosStore).upsert([photo]);
      return 'Poster';
    });
    await TestBed.inject(DefaultSaveAction).__execute({ source: AnalyticsEventSource.GUARD });
    expect([query().metadata().name, query().hasUnsavedChanges()]).toEqual(['Poster', true]);
  });

  it('is left after a question, and its stores are empty then', async () => {
    write('Daheim');
    present.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Cancel);
    await go('/dashboard');
    expect(texts()).toEqual([contentOf('Daheim')]);
    present.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Deny);
    await go('/dashboard');
    expect([query().projectId(), texts()]).toEqual(['', []]);
    await go('/manual-mode');
    expect(TestBed.inject(Router).url).toBe('/');
  });

  it('is not left without a question in the middle of a gesture', async () => {
    const finish = () => {
      gestureEnds(finish);
      write('Daheim');
    };
    gestureBegins(finish);
    present.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Cancel);
    await go('/dashboard');
    expect(texts()).toEqual([contentOf('Daheim')]);
  });

  it('is ordered without its empty texts, once its warnings have been accepted', async () => {
    vi.useRealTimers();
    write('');
    answer = ValidationDialogResult.Cancel;
    await order();
    expect(startUpload).not.toHaveBeenCalled();
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    const shownWarning = TestBed.inject(SelectWarningAction).chosen();
    expect(shownWarning).toMatchObject({ placeableResourceId: 'photo' });
    answer = ValidationDialogResult.Continue;
    await order();
    const [ordered] = startUpload.mock.lastCall ?? [];
    expect(ordered?.resources.map(({ type }) => type)).not.toContain('richTextProjectResource');
    expect(texts()).toEqual([contentOf('')]);
  });

  it('keeps its empty texts when an order has to put others right', async () => {
    vi.useRealTimers();
    TestBed.inject(ManualModePagePersistor).addNodesToCurrentPage([textNode('empty', '')]);
    write('Daheim', 'retired');
    await order();
    expect(texts()).toEqual([expect.stringContaining('font-family: serif'), '<p></p>']);
  });

  it('loses only withdrawn designs to an order, in a step that can be undone', async () => {
    vi.useRealTimers();
    write('');
    const before = query().nodes();
    hardDeleteOnline.mockImplementationOnce(async (project) => ({
      action: HardDeleteAction.ResourcesDeleted,
      affectedPageIndices: [0],
      modifiedProject: { ...project, ...withoutPhotos(project as PageBasedProjectModel) },
    }));
    present.dialogs.expect(CheckProjectDialog, () => DialogResult.Confirm);
    answer = ValidationDialogResult.Continue;
    await order();
    expect(query().nodes().has('photo')).toBe(false);
    expect(texts()).toEqual([contentOf('')]);
    TestBed.inject(ManualModeHistory).undo();
    expect(query().nodes()).toEqual(before);
  });

  it('is saved by its order, for which all other actions wait', async () => {
    vi.useRealTimers();
    write('Daheim');
    present.dialogs.expect(ProjectTitleDialogComponent, () => 'Poster');
    startUpload.mockImplementationOnce(async (project) => {
      const decision = TestBed.inject(ShouldSaveProjectBeforeCheckoutService);
      const savesFirst = (await decision.shouldSave(project, 'MANDATORY')).unwrap();
      if (savesFirst) await TestBed.inject(OpenProjectHolder).current?.save();
      return ValidationDialogResult.Continue;
    });
    answer = ValidationDialogResult.Continue;
    await order();
    expect([query().metadata().name, query().hasUnsavedChanges()]).toEqual(['Poster', false]);
  });

  it.each([
    ['as it is', 0, { x: 0.25, y: 0.77 }],
    ['as the customer has turned it', 90, { x: 0.23, y: 0.25 }],
  ])('is shown in the cart by its first page, %s', async (_case, rotation, textCenter) => {
    vi.useRealTimers();
    const project = await storedPoster();
    const resources = project.resources.filter(({ type }) => type !== 'photoProjectResource');
    const featureData = { rotatePage: { rotation } };
    const handler = TestBed.inject(ManualModeCartPicture);
    const turned = { ...project, resources, featureData } as ProjectModel;
    const picture = await handler.getPreviewImage(turned);
    assertDefined(picture);
    const image = await pixelsOf(picture);
    expect([image.width, image.height]).toEqual([400, 400]);
    const { x, y } = centerOfDarkness(image);
    expect([x, y]).toEqual([expect.closeTo(textCenter.x, 1), expect.closeTo(textCenter.y, 1)]);
  });

  it('is shown in the cart with its raised texts in the colour of their print', async () => {
    vi.useRealTimers();
    const red = newAddOnOption(RAISED_PRINT.addOnOptionProductKey, { color: '#ff0000' });
    TestBed.inject(ProductAddOnOptionsActions).setup([red]);
    const project = (await storedPoster()) as PageBasedProjectModel;
    const addOns = [{ type: 'RaisedPrintAddOn' }] as const;
    const raised: ProjectModel = {
      ...project,
      resources: project.resources.filter(isRichTextProjectResource),
      pageResources: project.pageResources.map((placed) => ({ ...placed, addOns })),
    };
    const picture = await TestBed.inject(ManualModeCartPicture).getPreviewImage(raised);
    assertDefined(picture);
    const { data } = await pixelsOf(picture);
    const isRed = (_: number, pixel: number) =>
      (data[pixel * 4] ?? 0) - (data[pixel * 4 + 1] ?? 255) > 100;
    expect(range(data.length / 4).some(isRed)).toBe(true);
  });
});
