import { hasMinLength, mostCommonValue } from '@/core/util/arrays';
import { type FrontendProject, newProjectBase } from '@/model/project/project';
import { ProjectType } from '@/model/project/project-kinds';
import type { ProductGroup } from '@/products/catalogue/catalogue-model';
import type { SinglePhoto, SinglePhotoEntry } from './single-photo';

/** An order of prints. Its products are those of the prints: `productKey` is always empty. */
export interface SinglePhotoProject extends FrontendProject {
  readonly projectType: ProjectType.SINGLEPHOTO;
  /** As the customer has sorted them. */
  readonly singlePhotos: readonly SinglePhoto[];
  readonly productGroup: ProductGroup;
}

/** All but the prints. */
export type SinglePhotoProjectInfo = Omit<SinglePhotoProject, 'singlePhotos'>;

type InfoFields = Partial<
  Omit<FrontendProject, 'projectType' | 'productKey' | 'productVariantKey' | 'selectedAddOns'>
>;

export function newSinglePhotoProjectInfo(
  productGroup: ProductGroup,
  fields: InfoFields = {},
): SinglePhotoProjectInfo {
  const base = newProjectBase({
    ...fields,
    projectType: ProjectType.SINGLEPHOTO,
    productKey: '',
    productVariantKey: undefined,
    selectedAddOns: [],
  });
  return { ...base, productGroup };
}

export function isSinglePhotoProject(project: FrontendProject): project is SinglePhotoProject {
  return project.projectType === ProjectType.SINGLEPHOTO;
}

/** The product of most prints. Absent only where there are none. */
export function mostCommonProductKey(photos: readonly SinglePhotoEntry[]): string | undefined {
  const keys = photos.map(({ productSpecification }) => productSpecification.key);
  return hasMinLength(keys) ? mostCommonValue(keys).commonValue : undefined;
}
