import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { shallowEqual } from '@/core/util/equality';
import { designColorsEqual } from '@/model/design-settings';
import { DesignNavigation } from '@/projects/design-settings/design-navigation';
import { OwnDesign } from '@/projects/design-settings/edited-design';
import { OwnDesignTile } from '@/projects/design-settings/own-design-tile';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { CalendarPredefinedDesignSettingsQuery } from '../predefined-designs/calendar-predefined-design-settings';
import { type CalendarDesignSettings, calendarColorsOf } from './calendar-design-settings';
import { ColorSwatches } from './color-swatches';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** Chooses the colours of the pages and of the grids on them. */
@Component({
  selector: 'lv-calendar-color-selection',
  imports: [ColorSwatches, OwnDesignTile, SelectableTile, TranslatePipe],
  template: `
    <p>{{ 'CALENDAR.DESIGN.COLORS.PREVIEW_INFO' | translate }}</p>
    <div class="tiles">
      <lv-own-design-tile
        [invitation]="'CALENDAR.DESIGN.COLORS.MY_COLORS.NAME' | translate"
        [isMade]="!!own()"
        [selected]="!!colors().project.isCustom"
        (chosen)="chooseOwn()"
        (edit)="navigation.open(editor, 'Color')"
      >
        @if (own(); as own) {
          <lv-color-swatches [colors]="own" />
          <h3>{{ 'CALENDAR.DESIGN.COLORS.MY_COLORS.TITLE' | translate }}</h3>
          <p>{{ 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENTS' | translate }}</p>
        }
      </lv-own-design-tile>
      @for (offer of offers(); track $index) {
        <lv-selectable-tile
          [label]="offer.languageTag && (offer.languageTag | translate)"
          [selected]="offer.selected"
          (clicked)="actions.setColors(offer.colors)"
        >
          <lv-color-swatches [colors]="offer.colors" />
          @if (offer.previewImage) {
            <img alt="" [src]="offer.previewImage" />
          }
        </lv-selectable-tile>
      }
    </div>
  `,
  styleUrl: './design-tiles.css',
})
export class CalendarColorSelection {
  private readonly predefinedQuery = inject(CalendarPredefinedDesignSettingsQuery);
  private readonly query = inject(EditedCalendarDesignQuery);
  private readonly ownDesign = inject<OwnDesign<CalendarDesignSettings>>(OwnDesign);

  protected readonly actions = inject(EditedCalendarDesignActions);
  protected readonly navigation = inject(DesignNavigation);
  protected readonly editor = RouteNames.CustomColors;
  protected readonly colors = computed(() => calendarColorsOf(this.query.settings()));
  protected readonly own = computed(() => {
    const design = this.ownDesign.withColor();
    return design && calendarColorsOf(design);
  });
  protected readonly offers = computed(() => {
    const { project, calendarium } = this.colors();
    return this.predefinedQuery.state().colors.map((offer) => ({
      ...offer,
      selected:
        !project.isCustom &&
        designColorsEqual(offer.colors.project, project) &&
        shallowEqual(offer.colors.calendarium, calendarium),
    }));
  });

  protected chooseOwn(): void {
    const own = this.own();
    if (own) this.actions.setColors(own);
  }
}
