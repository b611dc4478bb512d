import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { ProjectNameField } from '../saving/project-name-field';
import { TypedProjectName } from '../saving/typed-project-name';

export interface RenameProjectInput {
  readonly name: string;
  /** With the project's own name among them. */
  readonly savedProjectNames: readonly string[];
}

/** Closes with the new name, or with nothing when the customer steps back. */
@Component({
  selector: 'lv-rename-project-dialog',
  imports: [Modal, ProjectNameField, TranslatePipe],
  template: `
    <lv-modal
      [title]="'PROJECTS.RENAME.TITLE' | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [confirmLabel]="'COMMON.SAVE' | translate"
      [canConfirm]="!projectName.problem()"
      (cancelled)="close(undefined)"
      (confirmed)="close(projectName.name())"
    >
      <lv-project-name-field
        [label]="'PROJECTS.RENAME.LABEL' | translate"
        [projectName]="projectName"
        (confirmed)="close(projectName.name())"
      />
    </lv-modal>
  `,
})
export class RenameProjectDialog extends PortalOverlay<RenameProjectInput, string | undefined> {
  protected projectName!: TypedProjectName;

  override onOverlayInit(
    input: RenameProjectInput,
    close: (name: string | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    const { name, savedProjectNames } = input;
    const own = savedProjectNames.indexOf(name);
    const takenNames = savedProjectNames.filter((_, index) => index !== own);
    this.projectName = new TypedProjectName(name, takenNames);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }
}
