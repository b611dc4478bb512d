import { Component, computed, input, linkedSignal } from '@angular/core';

@Component({
  selector: 'lv-progress-bar',
  template: `
    <div class="texts">
      <span>{{ title() }}</span>
      @if (!hidePercent()) {
        <span class="percent" [textContent]="percent() + ' %'"></span>
      }
    </div>
    <div
      class="track"
      role="progressbar"
      aria-valuemin="0"
      aria-valuemax="100"
      [attr.aria-label]="title() || percent() + ' %'"
      [attr.aria-valuenow]="progress()"
    >
      <div
        class="bar"
        [class.growing]="isGrowing()"
        [class.waiting]="progress() === 0"
        [style.translate.%]="progress() - 100"
      ></div>
    </div>
  `,
  styleUrl: './progress-bar.css',
  host: { '[class]': 'mode()', '[attr.title]': 'null' },
})
export class ProgressBar {
  readonly title = input('');
  readonly progress = input.required<number>();
  /** "light" is for dark backgrounds. */
  readonly mode = input<'blue' | 'light'>('blue');
  readonly afterCommaDigits = input(0);
  readonly hidePercent = input(false);

  /** A count that begins again does so at once. */
  protected readonly isGrowing = linkedSignal<number, boolean>({
    source: this.progress,
    computation: (progress, before) => !!before && progress >= before.source,
  });

  /** With a comma, as all our countries write it. */
  protected readonly percent = computed(() =>
    this.progress().toFixed(this.afterCommaDigits()).replace('.', ','),
  );
}
