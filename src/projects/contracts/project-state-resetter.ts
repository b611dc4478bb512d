/** Empties stores that hold parts of a project, before the next project fills them. */
export interface ProjectStateResetter {
  /** Runs in one transaction with all others. */
  reset(): void;
}
