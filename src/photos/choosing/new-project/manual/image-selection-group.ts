import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { ElementResizeListener } from '@/core/dom/element-size';
import { PX } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { fileNameOf } from '@/core/values';
import { albumSelectionCount, imagesInDateFilter } from '@/model/album-selection';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { DatePicker } from '@/ui/controls/dates/date-picker';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { ImageAndImagePlacementPipe } from '../../../images/image-and-image-placement';
import { ImageLoadingComponent } from '../../../loading/image-loading';
import type { AlbumPhotosSelection } from '../../albums/album-photos-selection';
import { PREVIEW_SIZE, previewOf } from './group-preview';

/** Photos taken from one album, which can be narrowed to some days or left out. */
@Component({
  selector: 'lv-image-selection-group',
  imports: [
    Checkbox,
    DatePicker,
    ImageAndImagePlacementPipe,
    ImageLoadingComponent,
    LvNumberThousandDividerPipe,
    TranslatePipe,
  ],
  templateUrl: './image-selection-group.html',
  styleUrl: './group-card.css',
  host: { '[class.left-out]': '!albumImageSelections().groupSelected' },
})
@NamedLogger('ImageSelectionGroupComponent')
export class ImageSelectionGroupComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly width = signal(0);

  readonly albumImageSelections = input.required<AlbumPhotosSelection>();
  readonly groupChanged = output<AlbumPhotosSelection>();

  protected readonly previewSize = { width: PX(PREVIEW_SIZE), height: PX(PREVIEW_SIZE) };
  protected readonly name = computed(() => fileNameOf(this.albumImageSelections().album));
  protected readonly count = computed(() => albumSelectionCount(this.albumImageSelections()));
  protected readonly preview = computed(() =>
    previewOf(imagesInDateFilter(this.albumImageSelections()), this.width()),
  );

  constructor() {
    const listener = new ElementResizeListener();
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    listener.onResize(nativeElement, ({ width }) => this.width.set(width));
    inject(DestroyRef).onDestroy(() => listener.disconnect());
  }

  protected toggle(): void {
    const { groupSelected } = this.albumImageSelections();
    this.change({ groupSelected: !groupSelected });
  }

  protected setFilterStartDate(filterStartDate: Date | undefined): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.FILTER_START_DATE, {});
    this.change({ filterStartDate });
  }

  protected setFilterEndDate(filterEndDate: Date | undefined): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.FILTER_END_DATE, {});
    this.change({ filterEndDate });
  }

  private change(change: Partial<AlbumPhotosSelection>): void {
    this.groupChanged.emit({ ...this.albumImageSelections(), ...change });
  }
}
