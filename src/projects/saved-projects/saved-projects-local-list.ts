import { Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, startWith } from 'rxjs';
import { toSignalSync } from '@/core/state/query';
import {
  LocalSavedProjectsListActions,
  LocalSavedProjectsListQuery,
} from '../device/local-saved-projects-list';
import { LocalProjectAdditionalInfo } from './local-project-additional-info';
import type { SavedProjectItem } from './projects-list-product-info-query';
import { type ChosenProjectAction, SavedProjectsCards } from './saved-projects-cards';

/** The projects of this device. */
@Component({
  selector: 'lv-saved-projects-local-list',
  imports: [LocalProjectAdditionalInfo, SavedProjectsCards],
  template: `
    <lv-saved-projects-cards
      [projects]="projects()"
      (actionChosen)="actionChosen.emit($event)"
      (openProjectOptions)="openProjectOptions.emit($event)"
    />
    @if (!isLoading()) {
      <lv-local-project-additional-info
        [hasProjects]="projects().length > 0"
        [hasExceededMaxProjectCount]="hasExceededMaxProjectCount()"
        (goToProducts)="goToProducts.emit()"
      />
    }
  `,
  styles: `
    lv-local-project-additional-info {
      display: block;
      padding-block: var(--space-6);
    }
  `,
})
export class SavedProjectsLocalList {
  private readonly query = inject(LocalSavedProjectsListQuery);

  readonly actionChosen = output<ChosenProjectAction>();
  readonly openProjectOptions = output<SavedProjectItem>();
  readonly goToProducts = output();

  protected readonly projects = toSignalSync(this.query.savedProjects$);
  protected readonly isLoading = toSignalSync(this.query.isLoading$);
  protected readonly hasExceededMaxProjectCount = toSignalSync(
    this.query.hasExceededMaxProjectCount$,
  );

  constructor() {
    const actions = inject(LocalSavedProjectsListActions);
    // The device can have got projects from a backup before the customer comes back.
    fromEvent(document, 'resume')
      .pipe(startWith(undefined), takeUntilDestroyed())
      .subscribe(() => void actions.loadProjectList());
  }
}
