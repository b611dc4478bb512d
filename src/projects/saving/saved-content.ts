// Symbols: copies of a project keep its mark, while no stored form can contain it.
const SAVED_CONTENT = Symbol('SAVED_CONTENT');
const IS_SAVED = Symbol('IS_SAVED');

/**
 * Notes what the designer held when the project was written down. Saving takes a while, and what
 * changes meanwhile is not saved.
 */
export function withSavedContent<Project extends object>(
  project: Project,
  content: unknown,
): Project {
  return { ...project, [SAVED_CONTENT]: content };
}

export function savedContentOf<Content>(project: object): Content | undefined {
  return (project as { [SAVED_CONTENT]?: Content })[SAVED_CONTENT];
}

/** Says of an autosave that all of it has been saved: it is only there to go on with an upload. */
export function markAsSaved<Project extends object>(project: Project): Project {
  return { ...project, [IS_SAVED]: true };
}

export function isMarkedAsSaved(project: object): boolean {
  return (project as { [IS_SAVED]?: boolean })[IS_SAVED] === true;
}
