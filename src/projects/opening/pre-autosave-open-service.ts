import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  AutosaveOpenPermission,
  PRE_AUTOSAVE_OPEN_HANDLER,
} from '../contracts/pre-autosave-open-handler';
import { ServiceLoader } from '../entries/service-loader';

/** Asks the storage places whether an autosave may still be opened. */
@Injectable({ providedIn: 'root' })
export class PreAutosaveOpenService {
  private readonly entries = inject(PRE_AUTOSAVE_OPEN_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  /** The first that does not grant it decides. */
  async canOpen(autosave: ProjectModel): Promise<AutosaveOpenPermission> {
    for (const handler of await this.loader.loadAllFor(this.entries, autosave)) {
      const permission = await handler.canOpen(autosave);
      if (permission !== AutosaveOpenPermission.Granted) return permission;
    }
    return AutosaveOpenPermission.Granted;
  }
}
