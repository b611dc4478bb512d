import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { RouteNames } from '@/core/routes';
import { designFontFamily, designSettingsEqual } from '@/model/design-settings';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { DesignNavigation } from '@/projects/design-settings/design-navigation';
import {
  EditedDesignActions,
  EditedDesignQuery,
  OwnDesign,
} from '@/projects/design-settings/edited-design';
import { OwnDesignTile } from '@/projects/design-settings/own-design-tile';
import { StylePreviewComponent } from '@/projects/design-settings/style-preview';
import { StylePreviewVisualComponent } from '@/projects/design-settings/style-preview-visual';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';

/** Chooses the style of the book or of a chapter. */
@Component({
  selector: 'lv-design-settings-style',
  imports: [
    OwnDesignTile,
    SelectableTile,
    StylePreviewComponent,
    StylePreviewVisualComponent,
    TranslatePipe,
  ],
  templateUrl: './design-settings-style.html',
  styleUrl: './design-settings-style.css',
})
@NamedLogger('DesignSettingsStyleComponent')
export class DesignSettingsStyleComponent {
  private readonly query = inject(EditedDesignQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly navigation = inject(DesignNavigation);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly ownDesign = inject(OwnDesign);

  protected readonly actions = inject(EditedDesignActions);
  protected readonly ownStyle = computed(() => this.ownDesign.withStyle()?.style);
  protected readonly style = computed(() => this.query.state().settings.style);
  protected readonly offers = computed(() => {
    const chosen = this.style();
    return this.designSettingsQuery.state().predefinedStyles.map(({ style, languageTag }) => ({
      style,
      languageTag,
      selected: !chosen.isCustom && designSettingsEqual(style, chosen),
    }));
  });

  protected readonly fontFamilyOf = designFontFamily;

  protected chooseOwn(): void {
    const style = this.ownStyle();
    if (style) this.actions.setStyle(style);
  }

  protected async editOwn(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CUSTOM_STYLE, {});
    await this.navigation.open(RouteNames.CustomStyle, 'Style');
  }
}
