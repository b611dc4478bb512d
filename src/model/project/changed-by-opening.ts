// A symbol: copies of a project keep its mark, while no stored form can contain it.
const CHANGED_BY_OPENING = Symbol('CHANGED_BY_OPENING');

/** Says that the customer has agreed to a change. Until it is saved, each opening asks again. */
export function markAsChangedByOpening<Project extends object>(
  project: Project,
  isChanged = true,
): Project {
  return { ...project, [CHANGED_BY_OPENING]: isChanged };
}

export function isChangedByOpening(project: object): boolean {
  return (project as { [CHANGED_BY_OPENING]?: boolean })[CHANGED_BY_OPENING] === true;
}
