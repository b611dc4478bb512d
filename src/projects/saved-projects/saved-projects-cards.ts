import { Component, computed, inject, input, output } from '@angular/core';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import type { ProjectAction } from './project-actions';
import {
  ProjectsListProductInfoQuery,
  type SavedProjectItem,
} from './projects-list-product-info-query';
import { SavedProjectEntry } from './saved-project-entry';

export interface ChosenProjectAction {
  readonly action: ProjectAction;
  readonly preview: SavedProjectPreview;
  /** The names that a new one may not repeat. */
  readonly savedProjectNames: readonly string[];
}

/** The projects of one storage place as cards. */
@Component({
  selector: 'lv-saved-projects-cards',
  imports: [SavedProjectEntry],
  template: `
    @for (item of items(); track item.preview.id) {
      <lv-saved-project-entry
        role="listitem"
        [id]="item.preview.id"
        [item]="item"
        (actionChosen)="choose($event, item)"
        (openProjectOptions)="openProjectOptions.emit(item)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    @media (width >= 800px) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
        gap: var(--space-5);
      }
    }

    @media (width >= 1024px) {
      :host {
        grid-template-columns: repeat(auto-fill, minmax(320px, 1fr));
        gap: var(--space-6);
      }
    }
  `,
  host: { role: 'list' },
})
export class SavedProjectsCards {
  private readonly productInfoQuery = inject(ProjectsListProductInfoQuery);

  readonly projects = input.required<readonly SavedProjectPreview[]>();
  readonly actionChosen = output<ChosenProjectAction>();
  readonly openProjectOptions = output<SavedProjectItem>();

  protected readonly items = computed(() =>
    this.projects().map((preview) => this.productInfoQuery.describe(preview)),
  );

  protected choose(action: ProjectAction, { preview }: SavedProjectItem): void {
    const savedProjectNames = this.projects().map(({ name }) => name);
    this.actionChosen.emit({ action, preview, savedProjectNames });
  }
}
