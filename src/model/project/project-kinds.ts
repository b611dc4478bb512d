/** The kind of a project of the automatic mode, as held in memory. */
export enum ProjectType {
  PHOTOBOOK = 'PhotoBookProject',
  SINGLEPHOTO = 'SinglePhotoProject',
  CALENDAR = 'Calendar',
}

/** The kind of a stored project; only the manual mode makes "page-based" ones. */
export type StoredProjectType = 'book' | 'photos' | 'calendar' | 'page-based';

export type DesignerMode = 'AUTOMATIC' | 'MANUAL';

/** The kind of a product; mind the spelling "pageBased" beside the project's "page-based". */
export type ProductType = 'photos' | 'book' | 'calendar' | 'pageBased';

export const PROJECT_MODEL_VERSION = 23;
export const CUSTOM_DESIGN_MODEL_VERSION = 3;
export const PROJECT_NAME_MAX_LENGTH = 40;
