import { TestBed } from '@angular/core/testing';
import { newBook } from '@/analysis/layout/testing/layout-products';
import {
  BorderThickness,
  DEFAULT_DESIGN_SETTINGS,
  ImagesPerPage,
  type LayoutStyle,
} from '@/model/design-settings';
import type { AddOnOption } from '@/model/project/project';
import { newPagedProjectDevice, newPhotos } from '@/projects/testing/paged-project-device';
import type { ProjectDevice } from '@/projects/testing/project-device';
import { PhotobookProjectCreator } from '../creation/photobook-project-creator';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { providePhotobook } from '../provide-photobook';

export const book = newBook();

const styleOf = (name: string, style: Partial<LayoutStyle>) => ({
  name,
  languageTag: name,
  style: { ...DEFAULT_DESIGN_SETTINGS, ...style },
});

/** One with few photos on a page, one with many. */
export const styles = {
  airy: styleOf('AIRY', { picturesPerPage: ImagesPerPage.few }),
  dense: styleOf('DENSE', {
    picturesPerPage: ImagesPerPage.most,
    borderThickness: BorderThickness.medium,
  }),
};

/** A device with a shop that sells one book. */
export function newBookDevice(products = [book]): ProjectDevice {
  return newPagedProjectDevice({
    products,
    otherResources: { 'predefined-styles': Object.values(styles) },
    providers: [providePhotobook()],
  });
}

export async function createBook(resources = newPhotos(20), addons: readonly AddOnOption[] = []) {
  await TestBed.inject(PhotobookProjectCreator).createProject({
    product: book,
    addons,
    resources,
    withAi: false,
  });
  return currentBook();
}

export function currentBook() {
  const project = TestBed.inject(PhotobookProjectQuery).project();
  if (!project?.layout) throw new Error('There is no book');
  return { ...project, layout: project.layout };
}
