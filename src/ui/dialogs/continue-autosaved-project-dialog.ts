import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { Component, inject, type Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Size } from '@/core/geometry/geometry';
import { placementForPhoto } from '@/model/image-placement';
import { IsDisplayService } from '../display/is-display-service';
import { IconAutomaticProject, IconCloud, IconManualProject } from '../icons/project-icons';
import { LvDateTime } from '../pipes/date-time';
import type { DialogResult } from './dialog-result';
import { QuestionDialog } from './text-dialog';
import { TextModal } from './text-modal';

export interface ContinueAutosavedProjectInput {
  readonly projectName?: string;
  readonly productDisplayInfo: string;
  readonly lastModifiedDate?: Date | number;
  readonly isManualMode: boolean;
  readonly isCloudProject: boolean;
  /** Whether it was on its way into the cart. */
  readonly isOrderUnderWay?: boolean;
  readonly previewImage?: Photo;
  /** Draws it with the inputs `imageProps`, `placeholder` and `borderSize`. */
  readonly photoComponent?: Type<unknown>;
}

interface Photo {
  readonly exif: Size;
}

const previewPropsOf = (image: Photo) => ({
  image,
  imagePlacement: placementForPhoto(image),
  filters: [],
});

const UNSAVED_WORK = {
  title: 'PROJECTS.AUTOSAVE.TITLE',
  cancel: 'PROJECTS.AUTOSAVE.CANCEL',
  confirm: 'PROJECTS.AUTOSAVE.CONFIRM',
};
const ORDER_UNDER_WAY = {
  title: 'SHOPPING_CART.UNDER_WAY.TITLE',
  cancel: 'SHOPPING_CART.UNDER_WAY.LATER',
  confirm: 'SHOPPING_CART.ADD_TO',
};

/** The last session ended with unsaved work or during an order; its customer may go on with it. */
@Component({
  selector: 'lv-continue-autosaved-project-dialog',
  imports: [
    IconAutomaticProject,
    IconCloud,
    IconManualProject,
    NgComponentOutlet,
    NgTemplateOutlet,
    TextModal,
    TranslatePipe,
  ],
  templateUrl: './continue-autosaved-project-dialog.html',
  styleUrl: './continue-autosaved-project-dialog.css',
})
export class ContinueAutosavedProjectDialog extends QuestionDialog<ContinueAutosavedProjectInput> {
  protected content = UNSAVED_WORK;
  protected text = 'PROJECTS.AUTOSAVE.DESCRIPTION';
  private readonly dateTime = inject(LvDateTime);
  protected readonly isCompact = !inject(IsDisplayService).isDesktop;
  protected previewProps: ReturnType<typeof previewPropsOf> | undefined;

  override onOverlayInit(
    input: ContinueAutosavedProjectInput,
    close: (result: DialogResult) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    if (input.isOrderUnderWay) {
      this.content = ORDER_UNDER_WAY;
      this.text = 'SHOPPING_CART.UNDER_WAY.DESCRIPTION';
    }
    this.previewProps = input.previewImage && previewPropsOf(input.previewImage);
  }

  /** To begin anew costs the work that was not saved. */
  override onEscape(): void {}

  protected changeTime(): string | undefined {
    const { lastModifiedDate } = this.overlayInputData;
    return this.dateTime.transform(lastModifiedDate);
  }
}
