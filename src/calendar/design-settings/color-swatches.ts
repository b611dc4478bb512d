import { Component, computed, input } from '@angular/core';
import type { CalendarColorSettings } from './calendar-design-settings';

/** All colours of a calendar side by side, those of its pages first. */
@Component({
  selector: 'lv-color-swatches',
  template: `
    @for (color of swatches(); track $index) {
      <span [style.background]="color"></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 4px;
    }

    span {
      flex: 1;
      max-width: 24px;
      aspect-ratio: 1;
      border: 1px solid var(--color-line);
      border-radius: 2px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class ColorSwatches {
  readonly colors = input.required<CalendarColorSettings>();

  protected readonly swatches = computed(() => {
    const { project, calendarium } = this.colors();
    return [
      project.backgroundColor,
      project.frameColor,
      project.fontColor,
      calendarium.backgroundColor,
      calendarium.fontColor,
      calendarium.weekendColor,
      calendarium.holidayColor,
      calendarium.personalDayColor,
    ];
  });
}
