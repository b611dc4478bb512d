import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isSameDay } from 'date-fns';
import type { PhotoGroup } from '@/analysis/groups/photo-group';
import type { LoadedPhoto } from '@/model/project/photo';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { LvCountryName } from '@/ui/pipes/country-name';
import { LvDate } from '@/ui/pipes/date-time';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { ImageAndImagePlacementPipe } from '../../../images/image-and-image-placement';
import { ImageLoadingComponent } from '../../../loading/image-loading';

/** A journey, a feast or a year, to be taken whole. */
@Component({
  selector: 'lv-highlight',
  imports: [
    Checkbox,
    ImageAndImagePlacementPipe,
    ImageLoadingComponent,
    LvCountryName,
    LvDate,
    LvNumberThousandDividerPipe,
    TranslatePipe,
  ],
  template: `
    @let group = photoGroup();
    <button
      type="button"
      role="checkbox"
      lv-button-unstyled
      [class.selected]="isSelected()"
      [attr.aria-checked]="isSelected()"
      (click)="selected.emit()"
    >
      @if (previewImage(); as photo) {
        <lv-image-loading [imageProps]="photo | imageAndImagePlacement" [borderSize]="0" />
      }
      <span class="words">
        @if (group.country; as country) {
          <strong>{{ group.countryName || (country | lvCountryName) }}</strong>
        }
        <span>
          {{ group.startDate | lvDate }}{{ isOneDay() ? '' : ' – ' + (group.endDate | lvDate) }},
          {{
            'PRE_SELECTION.MANUAL.NOF_FILTERED_IMGS'
              | translate: { nof_images: group.imageMetadata.length | lvNumberThousandDivider }
          }}
        </span>
      </span>
      <lv-checkbox [thin]="true" [checked]="isSelected()" />
    </button>
  `,
  styleUrl: './highlight.css',
})
export class HighlightComponent {
  readonly photoGroup = input.required<PhotoGroup>();
  readonly previewImage = input<LoadedPhoto>();
  readonly isSelected = input(false, { transform: booleanAttribute });
  readonly selected = output();

  protected readonly isOneDay = computed(() => {
    const { startDate, endDate } = this.photoGroup();
    return isSameDay(startDate, endDate);
  });
}
