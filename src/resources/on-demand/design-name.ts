import type { TranslateService } from '@ngx-translate/core';

/** What the shop calls a design; nothing if it has no name for it. */
export function designName(
  translateService: TranslateService,
  bundleId: string,
): string | undefined {
  const key = `ON_DEMAND_RESOURCES.NAMES.${bundleId}`;
  const name: string = translateService.instant(key);
  return name === key ? undefined : name;
}
