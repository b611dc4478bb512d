import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { RouteNames } from '@/core/routes';
import { designColorsEqual } from '@/model/design-settings';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { DesignNavigation } from '@/projects/design-settings/design-navigation';
import {
  EditedDesignActions,
  EditedDesignQuery,
  OwnDesign,
} from '@/projects/design-settings/edited-design';
import { OwnDesignTile } from '@/projects/design-settings/own-design-tile';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { ColorPreviewComponent } from './color-preview';

/** Chooses the colours of the book or of a chapter. */
@Component({
  selector: 'lv-design-settings-color',
  imports: [ColorPreviewComponent, OwnDesignTile, SelectableTile, TranslatePipe],
  template: `
    <lv-own-design-tile
      [isMade]="!!ownColor()"
      [invitation]="'COLORS.MY_COLORS.NAME' | translate"
      [noPadding]="true"
      [selected]="!!color().isCustom"
      (chosen)="chooseOwn()"
      (edit)="editOwn()"
    >
      @if (ownColor(); as colors) {
        <lv-color-preview
          [colors]="colors"
          [previewImage]="previewImage()"
          [title]="'COLORS.MY_COLORS.TITLE' | translate"
        />
      }
    </lv-own-design-tile>
    @for (offer of offers(); track $index) {
      <lv-selectable-tile
        [label]="offer.languageTag && (offer.languageTag | translate)"
        [noPadding]="true"
        [selected]="offer.selected"
        (clicked)="actions.setColor(offer.colors)"
      >
        <lv-color-preview
          [colors]="offer.colors"
          [previewImage]="previewImage()"
          [title]="'COLORS.PREVIEW_TEXT' | translate"
        />
      </lv-selectable-tile>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(160px, 50% - 5px), 1fr));
      gap: 10px;
    }
  `,
})
@NamedLogger('DesignSettingsColorComponent')
export class DesignSettingsColorComponent {
  private readonly query = inject(EditedDesignQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly navigation = inject(DesignNavigation);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly ownDesign = inject(OwnDesign);

  protected readonly actions = inject(EditedDesignActions);
  protected readonly ownColor = computed(() => this.ownDesign.withColor()?.color);
  protected readonly previewImage = this.query.previewImage;
  protected readonly color = computed(() => this.query.state().settings.color);
  protected readonly offers = computed(() => {
    const chosen = this.color();
    return this.designSettingsQuery.state().predefinedColorCombinations.map((offer) => ({
      ...offer,
      selected: !chosen.isCustom && designColorsEqual(offer.colors, chosen),
    }));
  });

  protected chooseOwn(): void {
    const color = this.ownColor();
    if (color) this.actions.setColor(color);
  }

  protected async editOwn(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CUSTOM_COLOR, {});
    await this.navigation.open(RouteNames.CustomColors, 'Color');
  }
}
