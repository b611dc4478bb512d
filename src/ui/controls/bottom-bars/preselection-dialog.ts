import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { LvNumberThousandDividerPipe } from '../../pipes/number-thousand-divider';
import { ButtonPrimary, ButtonSecondary } from '../buttons/buttons';
import { ProductConfigSpecialBottomBar } from './special-bottom-bar';

/** The way on from the image selection, with or without sorting out; a warning never blocks it. */
@NamedLogger('PreselectionDialog')
@Component({
  selector: 'lv-preselection-dialog',
  imports: [
    ButtonPrimary,
    ButtonSecondary,
    LvNumberThousandDividerPipe,
    ProductConfigSpecialBottomBar,
    TranslatePipe,
  ],
  templateUrl: './preselection-dialog.html',
  styleUrl: './preselection-dialog.css',
})
export class PreselectionDialog {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly numberThousandDivider = inject(LvNumberThousandDividerPipe);

  readonly showAIOption = input(true);
  readonly isManualSelection = input(false);
  readonly minNumberOfPreselectedImages = input<number>();
  readonly maxNumberOfPreselectedImages = input<number>();
  readonly numberOfPreselectedImages = input<number>();
  readonly continueWithAi = output();
  readonly continueWithoutAi = output();

  protected readonly count = computed(() => this.numberOfPreselectedImages() ?? 0);
  protected readonly isTooFew = computed(
    () => this.count() < (this.minNumberOfPreselectedImages() ?? -Infinity),
  );
  protected readonly isTooMany = computed(
    () => this.count() > (this.maxNumberOfPreselectedImages() ?? Infinity),
  );
  /** Absent for products that take any number. */
  protected readonly recommendedRange = computed(() => {
    const minimum = this.minNumberOfPreselectedImages() ?? 0;
    const maximum = this.maxNumberOfPreselectedImages() ?? Infinity;
    return minimum > 0 && maximum < Infinity
      ? {
          minimum: this.numberThousandDivider.transform(minimum),
          maximum: this.numberThousandDivider.transform(maximum),
        }
      : undefined;
  });

  protected proceedWithAi(): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SORT_OUT, {});
    this.continueWithAi.emit();
  }

  protected proceedWithoutAi(): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.DO_NOT_SORT_OUT, {});
    this.continueWithoutAi.emit();
  }
}
