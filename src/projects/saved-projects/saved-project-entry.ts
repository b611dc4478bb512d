import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductAvailability } from '@/model/project/product';
import { imagePropsOfPhoto } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconMoreVertical, IconPicture } from '@/ui/icons/common-icons';
import { IconAutomaticProject, IconCloud, IconManualProject } from '@/ui/icons/project-icons';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { LvDateTime } from '@/ui/pipes/date-time';
import { ProjectActionIcon } from './project-action-icon';
import { actionsFor, type ProjectAction } from './project-actions';
import type { SavedProjectItem } from './projects-list-product-info-query';

/** Beside the button that opens the project. */
const ROW: readonly ProjectAction[] = ['extend', 'changeFormat', 'delete', 'duplicate', 'rename'];

/** One saved project in a list. */
@Component({
  selector: 'lv-saved-project-entry',
  imports: [
    IconAutomaticProject,
    IconCloud,
    IconManualProject,
    IconMoreVertical,
    IconPicture,
    IllustrationWarningFilled,
    ImageLoadingComponent,
    LvDateTime,
    ProjectActionIcon,
    Tooltip,
    TranslatePipe,
  ],
  templateUrl: './saved-project-entry.html',
  styleUrl: './saved-project-entry.css',
  host: { '[class.unavailable]': 'item().availability !== availabilities.AVAILABLE' },
})
export class SavedProjectEntry {
  readonly item = input.required<SavedProjectItem>();
  readonly actionChosen = output<ProjectAction>();
  readonly openProjectOptions = output();

  protected readonly availabilities = ProductAvailability;
  protected readonly preview = computed(() => this.item().preview);
  protected readonly picture = computed(() => {
    const { previewImage } = this.preview();
    return previewImage && imagePropsOfPhoto(previewImage);
  });
  protected readonly rowActions = computed(() => {
    const offered = actionsFor(this.item());
    return ROW.flatMap((action) => offered.filter((entry) => entry.action === action));
  });
}
