/** A bundle as the dialogs offer it. */
export interface OnDemandResourceEntry {
  readonly id: string;
  readonly name: string | undefined;
  readonly alreadyDownloaded: boolean;
  readonly previewUrl: string;
  /** In bytes. */
  readonly downloadSize: number;
}

export interface OnDemandResourceCategory {
  readonly id: string;
  readonly titleTranslationKey: string;
  readonly content: readonly OnDemandResourceEntry[];
}

export enum ResourceSelectionStatus {
  SUCCESS = 'SUCCESS',
  CANCEL = 'CANCEL',
}

/** What the customer has chosen; nothing after a cancel. */
export interface ResourceSelection {
  readonly selectedBundleIds: ReadonlySet<string>;
  readonly status: ResourceSelectionStatus;
}

export const NO_SELECTION: ResourceSelection = {
  selectedBundleIds: new Set(),
  status: ResourceSelectionStatus.CANCEL,
};

export function selectionOf(selectedBundleIds: ReadonlySet<string>): ResourceSelection {
  return { selectedBundleIds, status: ResourceSelectionStatus.SUCCESS };
}
