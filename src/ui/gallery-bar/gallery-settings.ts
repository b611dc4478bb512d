export enum PhotoSortOrder {
  NAME,
  ADDED_DATE,
  CREATION_DATE,
}

export interface SortingSettings {
  readonly order: PhotoSortOrder;
  readonly ascending: boolean;
}

export interface FilteringSettings {
  /** Photos that stand in the project exactly once. */
  readonly showAlreadyUsedImages: boolean;
  readonly showNotUsedImages: boolean;
  readonly showMultiUsedImages: boolean;
  /** Whether the customer is offered the choice about sub-folders at all. */
  readonly showSubFoldersSetting: boolean;
  readonly showSubFolders: boolean;
  readonly showFileNames: boolean;
  readonly fileNameFilter: string;
}
