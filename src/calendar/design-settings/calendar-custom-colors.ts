import { Component, computed, inject } from '@angular/core';
import { BackFromComposing } from '@/projects/design-settings/back-from-composing';
import {
  ColorEditor,
  type EditableColorGroup,
  type EditedColor,
} from '@/projects/design-settings/color-editor';
import { withComposed } from '@/projects/design-settings/edited-design';
import { CALENDARIUM_COLOR_LABELS } from '@/rendering/calendar-grids/calendar-settings';
import { type CalendarColorSettings, calendarColorsOf } from './calendar-design-settings';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';
import { MonthPreview } from './month-preview';

const PAGE_COLORS: readonly (readonly [keyof CalendarColorSettings['project'], string])[] = [
  ['backgroundColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.BACKGROUND'],
  ['frameColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.FRAME'],
  ['fontColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.FONT'],
];

/** Own colours for the pages of a calendar and the grids on them. */
@Component({
  selector: 'lv-calendar-custom-colors',
  imports: [ColorEditor, MonthPreview],
  template: `
    <lv-color-editor
      description="CALENDAR.DESIGN.COLORS.MY_COLORS.DESCRIPTION"
      heading="CALENDAR.DESIGN.COLORS.MY_COLORS.TITLE"
      [groups]="groups()"
      (colorChange)="change($event)"
      (confirm)="back.confirm()"
      (lvCancel)="back.cancel()"
    >
      <lv-month-preview [designSettings]="design()" />
    </lv-color-editor>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    lv-month-preview {
      width: 100%;
      height: 40dvh;
    }

    @media (orientation: landscape) and (height <= 500px) {
      lv-month-preview {
        height: 70dvh;
      }
    }

    @media (width >= 1024px) {
      lv-month-preview {
        height: 100%;
      }
    }
  `,
  providers: [BackFromComposing],
})
export class CalendarCustomColors {
  private readonly query = inject(EditedCalendarDesignQuery);
  private readonly actions = inject(EditedCalendarDesignActions);

  protected readonly back = inject(BackFromComposing);
  protected readonly design = computed(() => withComposed(this.query.state()));
  private readonly colors = computed(() => calendarColorsOf(this.design()));
  protected readonly groups = computed((): readonly EditableColorGroup[] => {
    const { project, calendarium } = this.colors();
    return [
      {
        label: 'CALENDAR.DESIGN.COLORS.MY_COLORS.SECTION.CALENDAR',
        colors: PAGE_COLORS.map(([name, label]) => ({
          key: `project.${name}`,
          label,
          value: String(project[name]),
        })),
      },
      {
        label: 'CALENDAR.DESIGN.COLORS.MY_COLORS.SECTION.CALENDARIUM',
        colors: CALENDARIUM_COLOR_LABELS.map(([name, label]) => ({
          key: `calendarium.${name}`,
          label,
          value: calendarium[name],
        })),
      },
    ];
  });

  protected change({ key, value }: EditedColor): void {
    const [group = '', name = ''] = key.split('.');
    const colors = this.colors();
    const changed = { ...colors[group as keyof CalendarColorSettings], [name]: value };
    this.actions.composeColors({ ...colors, [group]: changed });
  }
}
