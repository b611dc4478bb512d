import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalendarSettingKind, calendarSettingKindOf } from '@/model/calendar-tables';
import { colorSettingLabel } from '@/rendering/calendar-grids/calendar-settings';
import type { CalendariumTextSettings } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';

export type TextOrSetting = CalendariumTextSettings['textColor'];

/** Leaves a colour or font to the customers: each button stands for something they can set. */
@Component({
  selector: 'lv-calendarium-setting-slots',
  imports: [TranslatePipe],
  template: `
    @for (slot of slots(); track slot.id) {
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-pressed]="slot.id === selectedId()"
        (click)="valueChange.emit({ id: slot.id })"
      >
        {{ slot.label ? (slot.label | translate) : '[CUSTOM] ' + slot.default }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    button {
      min-height: 36px;
      padding-inline: var(--space-3);
      border: 1px solid var(--color-line);
      border-radius: var(--radius-round);

      &:hover {
        background: var(--color-hover);
      }

      &[aria-pressed='true'] {
        border-color: var(--color-primary);
        background: var(--color-primary-soft);
        color: var(--color-primary);
      }
    }
  `,
})
export class SettingSlots {
  private readonly query = inject(ComponentGroupEditorQuery);

  readonly kind = input.required<CalendarSettingKind>();
  readonly value = input<TextOrSetting>();
  readonly valueChange = output<TextOrSetting>();

  protected readonly slots = computed(() =>
    this.query
      .settings()
      .filter((slot) => calendarSettingKindOf(slot) === this.kind())
      .map((slot) => ({ ...slot, label: colorSettingLabel(slot.id) })),
  );
  protected readonly selectedId = computed(() => {
    const value = this.value();
    return typeof value === 'object' ? value.id : undefined;
  });
}
