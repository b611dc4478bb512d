import { computed, inject, Injectable } from '@angular/core';
import { IconCloudSave, IconCloudUpload, IconSave } from '@/ui/icons/project-icons';
import { ManualModeQuery } from '../document/query';
import {
  CloudSaveAction,
  DefaultSaveAction,
  LocalSaveAsAction,
} from '../lifecycle/saving/save-actions';
import { command } from './command';

const SHORTCUT = 'ctrl+s,command+s';

/** The ways to save the open project. Where it goes by itself shows in the icon. */
@Injectable({ providedIn: 'root' })
export class SaveCommands {
  private readonly isCloudProject = inject(ManualModeQuery).isCloudProject;
  private readonly goesToCloud = inject(DefaultSaveAction).willSaveAsCloudProject;

  readonly saveOnDevice = command(DefaultSaveAction, {
    icon: IconSave,
    text: 'PROJECTS.SAVE.LOCAL_LABEL',
    isOffered: computed(() => !this.goesToCloud()),
    shortcut: SHORTCUT,
  });
  readonly saveInCloud = command(DefaultSaveAction, {
    icon: IconCloudSave,
    text: 'PROJECTS.SAVE.CLOUD_LABEL',
    isOffered: this.goesToCloud,
    shortcut: SHORTCUT,
  });
  readonly save = computed(() => (this.goesToCloud() ? this.saveInCloud : this.saveOnDevice));

  /** A project that is in the cloud already gets a copy there. */
  readonly saveAsNewInCloud = command(CloudSaveAction, {
    icon: IconCloudUpload,
    text: () =>
      this.isCloudProject() ? 'MANUAL_MODE.ACTION.SAVE_COPY' : 'PROJECTS.SAVE.SAVE_AS_CLOUD',
    isOffered: computed(() => this.isCloudProject() || !this.goesToCloud()),
  });
  readonly saveAsFile = command(LocalSaveAsAction, {
    icon: IconSave,
    text: 'CONTROLS.SAVE_AS_LOCAL',
    isOffered: inject(LocalSaveAsAction).canExecute,
  });
}
