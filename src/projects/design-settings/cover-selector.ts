import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlaceablePhoto } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { IconPlus } from '@/ui/icons/common-icons';
import { EditCorner } from './edit-corner';

/** Chooses the photo of a cover among a few that suit it. */
@Component({
  selector: 'lv-cover-selector',
  imports: [EditCorner, IconPlus, ImageLoadingComponent, TranslatePipe],
  templateUrl: './cover-selector.html',
  styleUrl: './cover-selector.css',
  host: { role: 'group', '[attr.aria-label]': 'title()' },
})
export class CoverSelectorComponent {
  /** Already translated; absent where there is only one cover. */
  readonly title = input<string>();
  readonly candidates = input.required<readonly PlaceablePhoto[]>();
  readonly selectedId = input<string>();
  /** Before there is a project, the candidates are all there is to choose from. */
  readonly analysisMode = input(false);
  /** Nothing for a cover without a photo. */
  readonly selectedIdChange = output<string | undefined>();
  readonly selectOther = output();
  readonly edit = output<PlaceablePhoto>();

  protected readonly imagePropsOf = imagePropsOf;
}
