/** The answer of every common dialog. */
export enum DialogResult {
  Cancel = 'Cancel',
  Confirm = 'Confirm',
  Deny = 'Deny',
}

/** The outcome of a step that may show dialogs. */
export enum DialogOutcome {
  Success,
  Cancel,
}
