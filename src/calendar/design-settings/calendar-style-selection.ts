import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { designFontFamily, designSettingsEqual } from '@/model/design-settings';
import { DesignNavigation } from '@/projects/design-settings/design-navigation';
import { OwnDesign } from '@/projects/design-settings/edited-design';
import { OwnDesignTile } from '@/projects/design-settings/own-design-tile';
import { StylePreviewComponent } from '@/projects/design-settings/style-preview';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { CalendarPredefinedDesignSettingsQuery } from '../predefined-designs/calendar-predefined-design-settings';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** Chooses the font of a calendar and how its photos lie on the pages. */
@Component({
  selector: 'lv-calendar-style-selection',
  imports: [OwnDesignTile, SelectableTile, StylePreviewComponent, TranslatePipe],
  template: `
    <div class="tiles">
      <lv-own-design-tile
        [invitation]="'CALENDAR.DESIGN.STYLES.MY_STYLE.NAME' | translate"
        [isMade]="!!own()"
        [selected]="!!style().isCustom"
        (chosen)="chooseOwn()"
        (edit)="navigation.open(editor, 'Style')"
      >
        @if (own(); as own) {
          <h3 [style.font-family]="fontFamilyOf(own.font)">
            {{ 'CALENDAR.DESIGN.STYLES.MY_STYLE.TITLE' | translate }}
          </h3>
          <lv-style-preview [hasPicturesPerPage]="false" [style]="own" />
        }
      </lv-own-design-tile>
      @for (offer of offers(); track $index) {
        <lv-selectable-tile [selected]="offer.selected" (clicked)="actions.setStyle(offer.style)">
          <lv-style-preview [hasPicturesPerPage]="false" [style]="offer.style" />
          @if (offer.previewImage) {
            <img alt="" [class.grey]="!offer.selected" [src]="offer.previewImage" />
          }
        </lv-selectable-tile>
      }
    </div>
  `,
  styleUrl: './design-tiles.css',
})
export class CalendarStyleSelection {
  private readonly predefinedQuery = inject(CalendarPredefinedDesignSettingsQuery);
  private readonly query = inject(EditedCalendarDesignQuery);
  private readonly ownDesign = inject(OwnDesign);

  protected readonly actions = inject(EditedCalendarDesignActions);
  protected readonly navigation = inject(DesignNavigation);
  protected readonly editor = RouteNames.CustomStyle;
  protected readonly style = computed(() => this.query.settings().style);
  protected readonly own = computed(() => this.ownDesign.withStyle()?.style);
  protected readonly offers = computed(() => {
    const chosen = this.style();
    return this.predefinedQuery.state().styles.map((offer) => ({
      ...offer,
      selected: !chosen.isCustom && designSettingsEqual(offer.style, chosen),
    }));
  });

  protected readonly fontFamilyOf = designFontFamily;

  protected chooseOwn(): void {
    const own = this.own();
    if (own) this.actions.setStyle(own);
  }
}
