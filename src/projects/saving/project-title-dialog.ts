import { Component, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forgetsSites } from '@/core/dom/webkit';
import { UserSupportFlags } from '@/core/user-support';
import { Modal } from '@/ui/dialogs/modal';
import { IsDisplay } from '@/ui/display/is-display';
import { IconCheckmark } from '@/ui/icons/common-icons';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';
import { ProjectNameField } from './project-name-field';
import { TypedProjectName } from './typed-project-name';

export interface ProjectTitleInput {
  /** The proposed name; it is never counted as taken. */
  readonly title: string;
  readonly isCloudSave: boolean;
  readonly savedProjectNames: readonly string[];
}

const CLOUD_HINTS = [
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT1',
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT2',
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT3',
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT4',
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT5',
];

/** Asks for a project's name, and closes without one when the customer steps back. */
@Component({
  selector: 'lv-project-title-dialog',
  imports: [IconCheckmark, IsDisplay, Modal, OneTimeHint, ProjectNameField, TranslatePipe],
  templateUrl: './project-title-dialog.html',
  styleUrl: './project-title-dialog.css',
})
export class ProjectTitleDialogComponent extends PortalOverlay<
  ProjectTitleInput,
  string | undefined
> {
  protected readonly cloudHints = CLOUD_HINTS;
  protected readonly storageHint = UserSupportFlags.DEVICE_STORAGE;
  protected readonly isKeptForDays = signal(false);
  private readonly hint = viewChild(OneTimeHint);
  protected projectName!: TypedProjectName;

  override onOverlayInit(
    input: ProjectTitleInput,
    close: (name: string | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    const { title, savedProjectNames } = input;
    const takenNames = savedProjectNames.filter((name) => name !== title);
    this.projectName = new TypedProjectName(title, takenNames);
    if (!input.isCloudSave) void forgetsSites().then((forgets) => this.isKeptForDays.set(forgets));
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }

  protected save(): void {
    // Whoever saves beside the hint has seen it.
    void this.hint()?.dismiss();
    this.close(this.projectName.name());
  }
}
