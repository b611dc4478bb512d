import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { EditedProjectDesignActions } from './edited-project-design-actions';
import { EditedProjectDesignQuery } from './edited-project-design-query';

/** The ways out of the design of a project. */
@Injectable()
export class DesignExit {
  private readonly router = inject(Router);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);
  private readonly query = inject(EditedProjectDesignQuery);
  private readonly actions = inject(EditedProjectDesignActions);

  /** The project takes the design over on the way. */
  async leave(): Promise<void> {
    // First comes the project, or the analysis of the photos that it will have.
    const [, place = ''] = this.router.url.split('/');
    await this.router.navigate(['/', place]);
  }

  async cancel({ apply = () => void this.leave() } = {}): Promise<void> {
    const discard = () => {
      this.actions.discardChanges();
      void this.leave();
    };
    if (this.query.hasChanges()) await this.leaveSelectionAction.leave({ apply, discard });
    else discard();
  }
}
