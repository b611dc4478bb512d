import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { ProjectStateResetter } from '../contracts/project-state-resetter';
import { ProjectAutosaver } from './project-autosaver';
import { SharedProjectState } from './shared-project-state';

/** Makes room for the next project. */
@Injectable({ providedIn: 'root' })
export class ProjectStateResetService {
  private readonly resetters = new Set<ProjectStateResetter>([inject(SharedProjectState)]);
  private readonly autosaver = inject(ProjectAutosaver);

  /** An area registers with its first use; before that its stores are empty anyway. */
  register(resetter: ProjectStateResetter): void {
    this.resetters.add(resetter);
  }

  resetProjectState(): void {
    transaction(() => {
      for (const resetter of this.resetters) resetter.reset();
    });
  }

  stopProjectAutosaver(): void {
    this.autosaver.stop();
  }

  startProjectAutosaver(): void {
    this.autosaver.start();
  }
}
