import type { TranslateService } from '@ngx-translate/core';
import { beginningOf } from '@/core/util/beginning-of';
import { PROJECT_NAME_MAX_LENGTH } from '@/model/project/project-kinds';
import type { SavedProjectsListQuery } from '../contracts/saved-projects-list';

/** What another copy of a project is called beside the listed ones; one without a name stays without. */
export function nameOfCopy(
  { name }: { readonly name: string },
  { savedProjects$ }: SavedProjectsListQuery,
  translateService: TranslateService,
): string {
  if (!name) return '';
  const text: string = translateService.instant('PROJECTS.DUPLICATE.NAME', { name });
  const takenNames = new Set(savedProjects$.value?.map((project) => project.name));
  for (let number = 1; ; number++) {
    const ending = number > 1 ? ` (${number})` : '';
    const copyName = beginningOf(text, PROJECT_NAME_MAX_LENGTH - ending.length) + ending;
    if (!takenNames.has(copyName)) return copyName;
  }
}
