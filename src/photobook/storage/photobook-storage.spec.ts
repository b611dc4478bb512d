import { TestBed } from '@angular/core/testing';
import { isPhotoResource } from '@/core/resource-kinds';
import { WarningType } from '@/model/project-warnings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { BookProjectModel, ProjectModel } from '@/model/project/stored-project';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { ProjectPreviewHandlerService } from '@/projects/mapping/project-preview-handler-service';
import { ResourcesToUploadService } from '@/projects/mapping/resources-to-upload-service';
import { ProjectOpenService } from '@/projects/opening/project-open-service';
import { PagedProjectCloudCheck } from '@/projects/paged-projects/paged-project-cloud-check';
import { PostSaveEventHandlerService } from '@/projects/saving/post-save-event-handler-service';
import { ProjectOpenErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { PhotobookRegistration } from '../project/photobook-registration';
import { book, createBook, currentBook, newBookDevice } from '../testing/book-device';

const device = newBookDevice();
const store = async () =>
  (await TestBed.inject(PhotobookRegistration).toStored()) as BookProjectModel;
const asFile = <Stored>(stored: Stored) => JSON.parse(JSON.stringify(stored)) as Stored;
const open = async (stored: ProjectModel, fromAutosave = false) =>
  (await TestBed.inject(ProjectOpenService).openProject(stored, fromAutosave)).unwrap();
const isChanged = () => TestBed.inject(PhotobookProjectQuery).hasUnsavedChanges();

/** Without what is new each time. */
function contentOf({
  sections,
  library,
  layout,
  layoutSettings,
  name,
}: ReturnType<typeof currentBook>) {
  return {
    name,
    layoutSettings,
    sections: sections.map((section) => ({ ...section, id: undefined })),
    library: new Map(library.map(({ id, selected, tags }) => [id, { selected, tags }])),
    pages: layout.pages,
  };
}

beforeEach(async () => {
  await device.start();
  await createBook();
  const design = TestBed.inject(ProjectDesignSettingsActions);
  design.setTitle('By the sea');
  design.forcePersist();
});

describe('a stored book', () => {
  it('opens as it was, and is unsaved only if it comes from an autosave', async () => {
    const before = contentOf(currentBook());
    const stored = asFile(await store());
    await open(stored);
    expect(contentOf(currentBook())).toEqual(before);
    expect(isChanged()).toBe(false);
    await open(stored, true);
    expect(isChanged()).toBe(true);
    expect(currentBook().lastSavedDate).toBeUndefined();
  });

  it('has pages for what was changed a moment ago, while the open one waits for them', async () => {
    const [first] = currentBook().sections;
    const { pages } = currentBook().layout;
    if (first) TestBed.inject(SectionPersistor).deleteSectionAndImages(first);
    const stored = await store();
    const placed = stored.pages.flatMap(({ resources }) => resources);
    expect(placed).not.toContain(first?.items[0]);
    expect(currentBook().layout.pages).toBe(pages);
  });

  it('stays one of the cloud', async () => {
    await open(markAsTempCloudProject(await store()));
    const stored = await store();
    expect(isTempCloudProject(stored)).toBe(true);
  });

  it('that lacks its design is told apart from other failures', async () => {
    const stored = { ...(await store()), layoutSettings: undefined } as unknown as ProjectModel;
    device.dialogs.expect(ProjectOpenErrorDialog, () => undefined);
    const result = await TestBed.inject(ProjectOpenService).openProject(stored, false);
    expect(result).toMatchObject({ err: { message: expect.stringMatching(/^Project corrupted/) } });
    expect(currentBook().name).toBe('By the sea');
  });

  it('is shown by the front of its cover', async () => {
    const [frontCoverId] = currentBook().layoutSettings.frontCoverResourceIds;
    const frontCover = currentBook().library.find(({ id }) => id === frontCoverId);
    const preview = await TestBed.inject(ProjectPreviewHandlerService).generatePreview(
      await store(),
    );
    expect(preview.previewImage?.id).toBe(frontCover?.resource.id);
    expect(preview.productInfo).toEqual({ productKey: book.key });
  });
});

describe('a saved book', () => {
  it('is no longer on its way to the cloud', async () => {
    await open(markAsTempCloudProject(await store()));
    const saved = { ...(await store()), contentVersion: 2 };
    await TestBed.inject(PostSaveEventHandlerService).postSave(saved);
    const stored = await store();
    expect([stored.contentVersion, isTempCloudProject(stored)]).toEqual([2, false]);
  });

  it('has nothing unsaved, until something changes', async () => {
    expect(isChanged()).toBe(true);
    await TestBed.inject(PhotobookRegistration).save();
    expect([isChanged(), currentBook().name]).toEqual([false, 'By the sea']);
    TestBed.inject(LibraryPersistor).toggleImageSelection(currentBook().library[0]?.id ?? '');
    expect(isChanged()).toBe(true);
  });
});

it('what changes while a book is being saved is not saved', async () => {
  const sent = await store();
  TestBed.inject(LibraryPersistor).toggleImageSelection(currentBook().library[0]?.id ?? '');
  await TestBed.inject(PostSaveEventHandlerService).postSave(sent);
  expect(isChanged()).toBe(true);
});

describe('what the shop gets of a book', () => {
  const service = () => TestBed.inject(ResourcesToUploadService);

  it('is only what is printed, each photo once', async () => {
    const stored = await store();
    const [first] = stored.sections;
    const sections = [{ ...first, selected: false }, ...stored.sections.slice(1)];
    const printed = await service().removeDeselectedResources({
      ...stored,
      sections,
    } as BookProjectModel);
    const entries = await service().getAllResources(printed, book);
    const photos = entries.filter((resource) => isPhotoResource(resource));
    // The cover keeps its copy of a photo whose chapter is left out.
    expect(photos).toHaveLength(20 - (first?.images.length ?? 0) + 1);
    expect(entries.length - photos.length).toBe(currentBook().layout.staticResources.length);
  });

  it('is nothing while it cannot be printed', async () => {
    const check = TestBed.inject(PagedProjectCloudCheck);
    const stored = await store();
    expect(await check.canUpload(stored)).toBe(true);
    device.dialogs.expect(ProjectValidationErrorsDialog, () => undefined);
    const warning = {
      type: 'resource-warning',
      warningTypeCode: 'EMPTY_PAGE',
      resourceId: 'x',
    } as const;
    const warningType = WarningType[WarningType.IMAGE_NOT_FOUND] as 'IMAGE_NOT_FOUND';
    expect(await check.canUpload({ ...stored, warnings: [{ ...warning, warningType }] })).toBe(
      false,
    );
  });
});
