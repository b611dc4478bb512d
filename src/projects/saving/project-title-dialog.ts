import { Component, computed, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PROJECT_NAME_MAX_LENGTH } from '@/core/project-model/project-kinds';
import { InputTextComponent } from '@/ui/controls/text-fields/input-text';
import { Modal } from '@/ui/dialogs/modal';
import { IsDisplay } from '@/ui/display/is-display';
import { IconCheckmark } from '@/ui/icons/common-icons';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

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
  imports: [IconCheckmark, InputTextComponent, IsDisplay, Modal, TranslatePipe],
  templateUrl: './project-title-dialog.html',
  styleUrl: './project-title-dialog.css',
})
export class ProjectTitleDialogComponent extends PortalOverlay<
  ProjectTitleInput,
  string | undefined
> {
  protected readonly maxLength = PROJECT_NAME_MAX_LENGTH;
  protected readonly cloudHints = CLOUD_HINTS;
  protected readonly typedTitle = signal<string | undefined>(undefined);
  protected readonly title = computed(() =>
    (this.typedTitle() ?? this.overlayInputData.title).trim(),
  );
  protected readonly isEmpty = computed(() => this.title() === '');
  protected readonly isAlreadyUsed = computed(() => {
    const { title, savedProjectNames } = this.overlayInputData;
    return this.title() !== title && savedProjectNames.includes(this.title());
  });
  protected readonly isValid = computed(() => !this.isEmpty() && !this.isAlreadyUsed());

  override onDeviceBack(): void {
    this.close(undefined);
  }
}
