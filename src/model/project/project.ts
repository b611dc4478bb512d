import { unreachable } from '@/core/util/assertions';
import { beginningOf } from '@/core/util/beginning-of';
import { newUuid } from '@/core/values';
import type { LayoutSettings } from '../design-settings';
import { TEMP_CLOUD_PROJECT } from './cloud-marks';
import type { ProjectLayout, Section } from './layout';
import { LibraryVisibility, type PlaceableResource } from './library';
import {
  PROJECT_MODEL_VERSION,
  PROJECT_NAME_MAX_LENGTH,
  ProjectType,
  type StoredProjectType,
} from './project-kinds';
import type { AddOnReference, Complete, ProjectModelBase } from './stored-project';

/** An extra that is sold with a whole project, such as raised print. */
export interface AddOnOption {
  /** An option is a product of its own, with its own price. */
  readonly productKey: string;
  readonly status: 'Active' | 'Inactive';
  readonly localizedName: string;
  /** Options of different products that share this key are the same to the customer. */
  readonly conversionKey: string;
  /** In which screens show what is printed with it. */
  readonly color?: string | undefined;
}

/** What a save gives to a project. It says which project this is, so no step back changes it. */
export const PROJECT_IDENTITY = [
  'id',
  'name',
  'contentVersion',
  'lastSavedDate',
  TEMP_CLOUD_PROJECT,
] as const;

/** A project of the automatic mode, as held in memory. */
export interface FrontendProject {
  readonly id: string;
  readonly name: string;
  readonly projectType: ProjectType;
  readonly productKey: string;
  readonly productVariantKey?: string | undefined;
  /** 0 until the cloud has given a version. */
  readonly contentVersion: number;
  readonly lastSavedDate?: Date | undefined;
  readonly selectedAddOns: readonly AddOnOption[];
}

export interface BookLayoutSettings {
  readonly frontCoverResourceIds: readonly string[];
  readonly backCoverResourceIds: readonly string[];
  readonly layoutSettings?: LayoutSettings | undefined;
}

export interface PhotoBookProject extends FrontendProject {
  readonly projectType: ProjectType.PHOTOBOOK;
  readonly layout?: ProjectLayout | undefined;
  readonly library: readonly PlaceableResource[];
  readonly sections: readonly Section[];
  readonly layoutSettings: BookLayoutSettings;
  readonly libraryVisibility: LibraryVisibility;
}

const STORED_TYPES: Readonly<Record<ProjectType, StoredProjectType>> = {
  [ProjectType.PHOTOBOOK]: 'book',
  [ProjectType.SINGLEPHOTO]: 'photos',
  [ProjectType.CALENDAR]: 'calendar',
};

/** An autosave tells when it was written, but not when the project was saved. */
export function restoredFromAutosave<Project extends FrontendProject>(project: Project): Project {
  return { ...project, lastSavedDate: undefined };
}

type ProjectFields<Type extends ProjectType> = Partial<FrontendProject> &
  Pick<FrontendProject, 'productKey' | 'selectedAddOns'> & { readonly projectType: Type };

export function newProjectBase<Type extends ProjectType>(
  fields: ProjectFields<Type>,
): Complete<FrontendProject> & { readonly projectType: Type } {
  return {
    id: fields.id ?? newUuid(),
    name: fields.name ?? '',
    projectType: fields.projectType,
    productKey: fields.productKey,
    productVariantKey: fields.productVariantKey,
    contentVersion: fields.contentVersion ?? 0,
    lastSavedDate: fields.lastSavedDate,
    selectedAddOns: fields.selectedAddOns,
  };
}

export function newPhotoBookProject(
  productKey: string,
  selectedAddOns: readonly AddOnOption[],
): PhotoBookProject {
  return {
    ...newProjectBase({ projectType: ProjectType.PHOTOBOOK, productKey, selectedAddOns }),
    layout: undefined,
    library: [],
    sections: [],
    layoutSettings: {
      frontCoverResourceIds: [],
      backCoverResourceIds: [],
      layoutSettings: undefined,
    },
    libraryVisibility: LibraryVisibility.SHOW_ALL_IMAGES,
  };
}

/** The fields that every stored project starts with; each product type adds its own. */
export function toBackendProjectBase(
  project: FrontendProject,
  clientVersion: string,
): Complete<ProjectModelBase> {
  return {
    id: project.id,
    name: beginningOf(project.name, PROJECT_NAME_MAX_LENGTH),
    type: STORED_TYPES[project.projectType] ?? unreachable(project.projectType as never),
    productKey: project.productKey,
    productVariantKey: project.productVariantKey,
    contentVersion: project.contentVersion,
    lastModifiedDate: new Date(),
    modelVersion: PROJECT_MODEL_VERSION,
    selectedAddOns: project.selectedAddOns.map(toAddOnReference),
    clientVersion,
    designerMode: 'AUTOMATIC',
  };
}

export function toAddOnReference({ productKey }: Pick<AddOnOption, 'productKey'>): AddOnReference {
  return { addOnOptionProductKey: productKey };
}
