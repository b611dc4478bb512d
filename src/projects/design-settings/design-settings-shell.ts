import { Component, DestroyRef, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { merge } from 'rxjs';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { UnfinishedWorkHolder } from '../current-project/unfinished-work';
import { ProjectToBackendMapperService } from '../mapping/project-to-backend-mapper-service';
import { EditedDesignActions, EditedDesignQuery, OwnDesign } from './edited-design';

/** Lives as long as a design is edited, whichever of its screens is open. */
@Component({
  selector: 'lv-design-settings',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styles: ':host { display: contents; }',
  providers: [OwnDesign],
})
export class DesignSettingsShell {
  private readonly actions = inject(EditedDesignActions);
  private readonly mapper = inject(ProjectToBackendMapperService);

  constructor() {
    const takeBack = inject(UnfinishedWorkHolder).handIn({
      changes$: merge(
        toObservable(inject(EditedDesignQuery).state),
        inject(TemporaryAddOnsQuery).changedSelectedAddOns$.asObservable(),
      ),
      toStored: async () => {
        const project = this.actions.projectOnLeaving();
        return project && this.mapper.mapFrontendToBackendModel(project);
      },
    });
    inject(DestroyRef).onDestroy(takeBack);
  }
}
