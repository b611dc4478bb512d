import { inject, Injectable } from '@angular/core';
import { withSpreadsForFewPhotos } from '@/analysis/layout/spreads-for-few-photos';
import { isDefined } from '@/core/values';
import type { PhotoBookProject } from '@/model/project/project';
import { coverPlaceOf, suggestCoverPhoto } from '@/photos/cover/cover-candidates';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { DesignOfNewProject } from '@/projects/design-settings/design-of-new-project';
import { type BookContent, findBestStyle } from '../design-settings/best-style';
import {
  type BookDesignSettings,
  toProjectLayout,
  toProjectLayoutSettings,
} from '../design-settings/book-design-settings';
import { computeCoverUpdate, withCovers } from '../design-settings/cover-update';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsQuery } from '../design-settings/project-design-settings-query';

const NO_COVERS = { frontCoverResourceIds: [], backCoverResourceIds: [] };

@Injectable({ providedIn: 'root' })
export class DesignOfNewBook extends DesignOfNewProject<BookDesignSettings> {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly persistedDesignActions = inject(PhotobookPersistedDesignSettingsActions);

  protected override readonly editedDesignQuery = inject(ProjectDesignSettingsQuery);

  designFor(content: BookContent): Pick<PhotoBookProject, 'library' | 'layoutSettings'> {
    const settings = this.settingsFor(content);
    const { product, sections } = content;
    const layoutSettings = toProjectLayoutSettings(settings, product);
    const photos = withSpreadsForFewPhotos(content.photos, { product, sections, layoutSettings });
    const coverUpdate = computeCoverUpdate(
      [...photos, ...this.editedDesignQuery.coverPhotos()],
      settings,
      { ...settings, ...NO_COVERS },
    );
    return {
      library: withCovers(photos, coverUpdate),
      layoutSettings: toProjectLayout(coverUpdate.newSettings, product),
    };
  }

  private settingsFor(content: BookContent): BookDesignSettings {
    const { photos, product } = content;
    const cover = coverPlaceOf(product);
    const settings = this.withSuitingStyle(
      this.editedDesignQuery.settingsOfAnalysis() ?? this.persistedDesignActions.defaultSettings(),
      content,
    );
    const frontCover = this.coverIdIn(photos, settings.frontCoverResourceIds[0]);
    const backCover = this.coverIdIn(photos, settings.backCoverResourceIds[0]);
    return {
      ...settings,
      frontCoverResourceIds: [frontCover ?? suggestCoverPhoto('front', photos, cover)].filter(
        isDefined,
      ),
      backCoverResourceIds: [backCover ?? suggestCoverPhoto('back', photos, cover)].filter(
        isDefined,
      ),
    };
  }

  /** Whatever else was designed, the photos should fill the pages that are paid for. */
  private withSuitingStyle(settings: BookDesignSettings, content: BookContent): BookDesignSettings {
    if (this.editedDesignQuery.hasChosenStyle()) return settings;
    const styles = this.designSettingsQuery.getValue().predefinedStyles.map(({ style }) => style);
    return { ...settings, style: findBestStyle(styles, settings, content) };
  }
}
