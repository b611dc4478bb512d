// A symbol: copies of a project keep its mark, while no stored form can contain it.
const SAVED_CONTENT = Symbol('SAVED_CONTENT');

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
