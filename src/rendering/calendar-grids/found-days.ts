import { inject, linkedSignal, resource, type Signal } from '@angular/core';
import type { SpecialDay } from '@/model/calendar-tables';
import { FontFiles } from '@/resources/fonts/font-files';

type Days = readonly SpecialDay[];

/** While days are looked for anew, those of before stay. */
export function foundDays<Params>(
  params: () => Params,
  find: (params: Params) => Promise<readonly Days[]>,
): Signal<Days> {
  const { arrivals } = inject(FontFiles);
  const found = resource({
    // Names are measured in their font, which may be late.
    params: () => {
      arrivals();
      return params();
    },
    loader: async (request) => (await find(request.params)).flat(),
  });
  return linkedSignal<Days | undefined, Days>({
    source: () => (found.hasValue() ? found.value() : undefined),
    computation: (days, previous) => days ?? previous?.value ?? [],
  });
}
