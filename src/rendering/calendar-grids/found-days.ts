import { linkedSignal, resource, type Signal } from '@angular/core';
import type { SpecialDay } from '@/model/calendar-tables';

type Days = readonly SpecialDay[];

/** While days are looked for anew, those of before stay. */
export function foundDays<Params>(
  params: () => Params,
  find: (params: Params) => Promise<readonly Days[]>,
): Signal<Days> {
  const found = resource({
    params,
    loader: async (request) => (await find(request.params)).flat(),
  });
  return linkedSignal<Days | undefined, Days>({
    source: () => (found.hasValue() ? found.value() : undefined),
    computation: (days, previous) => days ?? previous?.value ?? [],
  });
}
