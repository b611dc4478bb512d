import {
  afterNextRender,
  Component,
  type ElementRef,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { DatePicker } from '@/ui/controls/dates/date-picker';
import { IconPicture, IconPlus } from '@/ui/icons/common-icons';
import { PREVIEW_SIZE } from './group-preview';

/** Where the first group will stand, and the way to it. */
@Component({
  selector: 'lv-mobile-manual-image-selection-group-placeholder',
  imports: [ButtonPrimary, DatePicker, IconPicture, IconPlus, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'PRE_SELECTION.MANUAL.YOUR_PHOTO_SELECTION' | translate }}</h2>
    </header>
    <div #photos class="photos" aria-hidden="true">
      @for (box of boxes(); track $index) {
        <span class="box"><icon-picture /></span>
      }
    </div>
    <div class="days" inert>
      <span>{{ 'PRE_SELECTION.MANUAL.SELECT_TIME_FRAME' | translate }}:</span>
      @for (day of ['FIRST_DAY', 'LAST_DAY']; track day) {
        <div class="day">
          <span aria-hidden="true">{{ 'PRE_SELECTION.MANUAL.' + day | translate }}</span>
          <lv-date-picker [onlyMonth]="false" />
        </div>
      }
    </div>
    <button type="button" lv-button-primary data-cy="add-images" (click)="clicked.emit()">
      <icon-plus />
      {{ 'PRE_SELECTION.MANUAL.ADD_IMGS' | translate }}
    </button>
  `,
  styleUrls: ['./group-card.css', './group-placeholder.css'],
})
export class GroupPlaceholder {
  private readonly photos = viewChild.required<ElementRef<HTMLElement>>('photos');

  readonly clicked = output();

  protected readonly boxes = signal<readonly undefined[]>([]);

  constructor() {
    afterNextRender(() => {
      const { clientWidth } = this.photos().nativeElement;
      this.boxes.set(Array.from({ length: Math.floor(clientWidth / PREVIEW_SIZE) }));
    });
  }
}
