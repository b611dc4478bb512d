import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { ProjectPhotosStore } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';

interface Trial {
  readonly place: string;
  readonly before: ManualModeDocument;
  /** The photos that had gone from the project by then, and must not come back. */
  readonly removedIds: unknown;
}

/**
 * Who tries one design after another gets each with all that lay there before the first, though some
 * of them had no place for it.
 */
@Injectable({ providedIn: 'root' })
export class DesignTrials {
  private readonly query = inject(ManualModeQuery);
  private readonly galleryStore = inject(ProjectPhotosStore);

  /** By the work that they left, so that an undo leads back into a trial. */
  private readonly trials = new WeakMap<NodeMap, Trial>();

  /** As the document was before the first design for this place, or is if anything else was done. */
  documentBefore(place: string): ManualModeDocument {
    const present = this.query.persistedData();
    const trial = this.trials.get(present.nodes);
    const goesOn = trial?.place === place && trial.removedIds === this.removedIds();
    return goesOn ? withPagesOf(present, trial.before) : present;
  }

  /** To be called as soon as the design is there. */
  remember(place: string, before: ManualModeDocument): void {
    this.trials.set(this.query.nodes(), { place, before, removedIds: this.removedIds() });
  }

  /** For what the application itself changes in a design that is there. */
  goOn(write: () => void): void {
    const trial = this.trials.get(this.query.nodes());
    write();
    if (trial) this.trials.set(this.query.nodes(), trial);
  }

  private removedIds(): unknown {
    return this.galleryStore.getValue().removedIds;
  }
}

/** The name of the project, its add-ons and days have nothing to do with its pages. */
function withPagesOf(
  { app: { metadata } }: ManualModeDocument,
  { nodes, app }: ManualModeDocument,
): ManualModeDocument {
  const { productVariantKey, featureData } = app.metadata;
  const { projectTemplate, spineTitle } = featureData;
  return {
    nodes,
    app: {
      pages: app.pages,
      metadata: {
        ...metadata,
        productVariantKey,
        featureData: { ...metadata.featureData, projectTemplate, spineTitle },
      },
    },
  };
}
