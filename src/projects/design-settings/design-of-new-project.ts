import { inject } from '@angular/core';
import type { Design } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { AddOnOption } from '@/model/project/project';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import type { EditedProjectDesignQuery } from './edited-project-design-query';

/** What the customer has designed during the analysis, and else what suits the photos. */
export abstract class DesignOfNewProject<Settings extends Design> {
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);

  protected abstract readonly editedDesignQuery: EditedProjectDesignQuery<Settings>;

  /** As with the design, nobody waits for the customer to confirm them. */
  addOnsFor(configured: readonly AddOnOption[]): readonly AddOnOption[] {
    const { analysisMode } = this.editedDesignQuery.getValue();
    const chosen = analysisMode ? this.temporaryAddOnsQuery.getValue().selectedAddOns : undefined;
    return chosen ?? configured;
  }

  /** Covers were chosen from the gallery, before its photos became entries of a library. */
  protected coverIdIn(
    library: readonly PlaceablePhoto[],
    chosenId: string | undefined,
  ): string | undefined {
    const entry =
      library.find(({ resource }) => resource.id === chosenId) ??
      this.editedDesignQuery.coverPhotos().find(({ id }) => id === chosenId);
    return entry?.id;
  }
}
