import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { AnalysisQuery } from '../run/analysis-store';

/** Follows the analysis on each of its screens. */
@Component({
  selector: 'lv-analysis-progress',
  imports: [LvNumberThousandDividerPipe, ProgressBar, TranslatePipe],
  template: `
    @let numbers =
      {
        cur_nof_images: analyzed() | lvNumberThousandDivider,
        nof_images: total() | lvNumberThousandDivider,
      };
    <lv-progress-bar mode="light" [progress]="progress()" [title]="title() | translate: numbers" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-5) var(--space-4);
      background: var(--color-dark);
    }
  `,
})
export class AnalysisProgressComponent {
  private readonly analysisQuery = inject(AnalysisQuery);

  protected readonly total = this.analysisQuery.total;
  protected readonly progress = this.analysisQuery.progress;
  protected readonly analyzed = computed(() => this.analysisQuery.analyzedPhotos().length);
  protected readonly title = computed(() =>
    this.analyzed() === this.total()
      ? 'ANALYSIS.ANALYSIS_PROGRESS_FINISHED'
      : 'ANALYSIS.ANALYSIS_PROGRESS',
  );
}
