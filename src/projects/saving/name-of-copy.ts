import type { TranslateService } from '@ngx-translate/core';
import { PROJECT_NAME_MAX_LENGTH } from '@/model/project/project-kinds';

/** What a second copy of a project is called; one without a name stays without. */
export function nameOfCopy(
  { name }: { readonly name: string },
  translateService: TranslateService,
): string {
  if (!name) return '';
  const text: string = translateService.instant('PROJECTS.DUPLICATE.NAME', { name });
  return text.slice(0, PROJECT_NAME_MAX_LENGTH);
}
