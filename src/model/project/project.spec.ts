import {
  hasContent,
  isTempCloudProject,
  markAsTempCloudProject,
  withoutTempCloudMark,
} from './cloud-marks';
import {
  newPhotoBookProject,
  newProjectBase,
  toBackendProjectBase,
  type AddOnOption,
} from './project';
import { ProjectType } from './project-kinds';

const raisedPrint: AddOnOption = {
  productKey: 'raised',
  status: 'Active',
  localizedName: 'Raised print',
  conversionKey: 'raised',
};

it('keeps an empty name and version that were given, and a long name in memory', () => {
  const fields = { projectType: ProjectType.CALENDAR, productKey: 'cal', selectedAddOns: [] };
  const name = 'n'.repeat(41);
  expect(newProjectBase({ ...fields, id: 'p', name: '', contentVersion: 0 })).toMatchObject({
    id: 'p',
    name: '',
    contentVersion: 0,
  });
  const project = newProjectBase({ ...fields, name });
  expect(project.name).toBe(name);
  expect(toBackendProjectBase(project, '1.0.0').name).toBe(name.slice(0, 40));
});

it('stores what every kind of project has in common', () => {
  const book = newPhotoBookProject('book-a4', [raisedPrint]);
  const { lastModifiedDate, ...stored } = toBackendProjectBase(book, '2.1.0-beta');
  expect(stored).toEqual({
    id: book.id,
    name: '',
    type: 'book',
    productKey: 'book-a4',
    productVariantKey: undefined,
    contentVersion: 0,
    modelVersion: 23,
    selectedAddOns: [{ addOnOptionProductKey: 'raised' }],
    clientVersion: '2.1.0-beta',
    designerMode: 'AUTOMATIC',
  });
  expect(Date.now() - lastModifiedDate.getTime()).toBeLessThan(60_000);
});

it('knows a cloud project by its version or by a mark that no file contains', () => {
  const book = newPhotoBookProject('book-a4', []);
  expect(hasContent(book)).toBe(false);
  expect(hasContent({ ...book, contentVersion: 7 })).toBe(true);

  const marked = markAsTempCloudProject(Object.freeze(book));
  expect([hasContent(marked), hasContent(book)]).toEqual([true, false]);
  expect(isTempCloudProject({ ...marked })).toBe(true);
  expect(isTempCloudProject(JSON.parse(JSON.stringify(marked)))).toBe(false);
  expect(isTempCloudProject(withoutTempCloudMark(marked))).toBe(false);
});
