import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { clamp } from '@/core/geometry/geometry';
import { RepeatingButton } from '../../directives/repeating-button';
import { IsDisplayService } from '../../display/is-display-service';
import { IconAddCircle, IconSubtractCircle } from '../../icons/common-icons';
import { SpokenNotice } from '../../toast/spoken-notice';
import { SteppedValue } from './stepped-value';

@Component({
  selector: 'lv-input-count',
  imports: [IconAddCircle, IconSubtractCircle, RepeatingButton, TranslatePipe],
  template: `
    <button
      type="button"
      data-cy="decrease-count-button"
      lvRepeatingButton
      [disabled]="disabled() || displayValue() === min()"
      [attr.aria-label]="('CONTROLS.LESS' | translate) + ofWhat()"
      (tick)="step(-1)"
    >
      @if (isMobile()) {
        -
      } @else {
        <icon-subtract-circle />
      }
    </button>
    <button type="button" class="count" [disabled]="disabled()" (click)="valueClicked.emit()">
      @if (subject()) {
        <span class="visually-hidden">{{ subject() }}: </span>
      }
      <span [textContent]="hideValue() ? '-' : displayValue()"></span>
    </button>
    <button
      type="button"
      data-cy="increase-count-button"
      lvRepeatingButton
      [disabled]="disabled() || displayValue() === max()"
      [attr.aria-label]="('CONTROLS.MORE' | translate) + ofWhat()"
      (tick)="step(1)"
    >
      @if (isMobile()) {
        +
      } @else {
        <icon-add-circle />
      }
    </button>
  `,
  styleUrl: './input-count.css',
  host: { '[class.mobile]': 'isMobile()' },
})
export class InputCount {
  readonly min = input(0);
  readonly max = input(Number.MAX_SAFE_INTEGER);
  readonly disabled = input(false);
  readonly appearance = input<'responsive' | 'mobile' | 'desktop'>('responsive');
  readonly hideValue = input(false);
  /** What is counted, where several of these stand on a screen. */
  readonly subject = input('');
  readonly value = input.required<number>();
  readonly valueChange = output<number>();
  readonly valueClicked = output();

  private readonly spokenNotice = inject(SpokenNotice);
  private readonly count = new SteppedValue(this.value);
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly isMobile = computed(() =>
    this.appearance() === 'responsive' ? !this.isDesktop() : this.appearance() === 'mobile',
  );
  protected readonly ofWhat = computed(() => this.subject() && `: ${this.subject()}`);
  protected readonly displayValue = computed(() => (this.disabled() ? 0 : this.value()));

  protected step(step: -1 | 1): void {
    const wanted = clamp(this.count.get() + step, this.min(), this.max());
    if (wanted === this.count.get()) return;
    this.count.set(wanted);
    this.valueChange.emit(wanted);
    // Where one of these counts for all others, each would speak if it told its changes by itself.
    this.spokenNotice.tell(String(wanted));
  }
}
