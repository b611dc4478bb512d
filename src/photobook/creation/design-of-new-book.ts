import { inject, Injectable } from '@angular/core';
import { withSpreadsForFewPhotos } from '@/analysis/layout/spreads-for-few-photos';
import type { PlaceablePhoto } from '@/core/project-model/library';
import type { AddOnOption, PhotoBookProject } from '@/core/project-model/project';
import { listToMapById } from '@/core/util/collections';
import { isDefined } from '@/core/values';
import { suggestBackCoverPhoto, suggestFrontCoverPhoto } from '@/photos/cover/cover-candidates';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { type BookContent, findBestStyle } from '../design-settings/best-style';
import {
  type BookDesignSettings,
  bookDesignSettingsEqual,
  toProjectLayout,
  toProjectLayoutSettings,
} from '../design-settings/book-design-settings';
import { computeCoverUpdate, withCovers } from '../design-settings/cover-update';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsQuery } from '../design-settings/project-design-settings-query';

const NO_COVERS = { frontCoverResourceIds: [], backCoverResourceIds: [] };

/** What the customer has designed during the analysis, and else what suits the photos. */
@Injectable({ providedIn: 'root' })
export class DesignOfNewBook {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly editedDesignQuery = inject(ProjectDesignSettingsQuery);
  private readonly persistedDesignActions = inject(PhotobookPersistedDesignSettingsActions);
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);

  designFor(content: BookContent): Pick<PhotoBookProject, 'library' | 'layoutSettings'> {
    const settings = this.settingsFor(content);
    const photos = withSpreads(content, settings);
    const { coverPhotos } = this.editedDesignQuery.getValue();
    const coverUpdate = computeCoverUpdate([...photos, ...coverPhotos], settings, {
      ...settings,
      ...NO_COVERS,
    });
    return {
      library: withCovers(photos, coverUpdate),
      layoutSettings: toProjectLayout(coverUpdate.newSettings, content.product),
    };
  }

  /** As with the design, nobody waits for the customer to confirm them. */
  addOnsFor(configured: readonly AddOnOption[]): readonly AddOnOption[] {
    const { analysisMode } = this.editedDesignQuery.getValue();
    const chosen = analysisMode ? this.temporaryAddOnsQuery.getValue().selectedAddOns : undefined;
    return chosen ?? configured;
  }

  private settingsFor(content: BookContent): BookDesignSettings {
    const { photos } = content;
    const chosen = this.chosenSettings();
    const settings = chosen ?? this.suggestedSettings(content);
    const frontCover = this.findPhotos(settings.frontCoverResourceIds, photos);
    const backCover = this.findPhotos(settings.backCoverResourceIds, photos);
    return {
      ...settings,
      frontCoverResourceIds: frontCover ?? [suggestFrontCoverPhoto(photos)].filter(isDefined),
      backCoverResourceIds: backCover ?? [suggestBackCoverPhoto(photos)].filter(isDefined),
    };
  }

  private chosenSettings(): BookDesignSettings | undefined {
    if (!this.editedDesignQuery.getValue().analysisMode) return undefined;
    const settings = this.editedDesignQuery.settingsInProgress();
    const defaults = this.persistedDesignActions.defaultSettings();
    return bookDesignSettingsEqual(settings, defaults) ? undefined : settings;
  }

  private suggestedSettings(content: BookContent): BookDesignSettings {
    const defaults = this.persistedDesignActions.defaultSettings();
    const styles = this.designSettingsQuery.getValue().predefinedStyles.map(({ style }) => style);
    return { ...defaults, style: findBestStyle(styles, defaults, content) };
  }

  /** They were chosen from the gallery, before its photos became entries of a library. */
  private findPhotos(
    ids: readonly string[],
    library: readonly PlaceablePhoto[],
  ): readonly string[] | undefined {
    const others = listToMapById(this.editedDesignQuery.getValue().coverPhotos);
    const found = ids.map((id) => libraryEntryOfResource(id, library) ?? others.get(id));
    const known = found.filter(isDefined).map(({ id }) => id);
    return known.length > 0 ? known : undefined;
  }
}

export function libraryEntryOfResource(
  resourceId: string,
  library: readonly PlaceablePhoto[],
): PlaceablePhoto | undefined {
  return library.find(({ resource }) => resource.id === resourceId);
}

function withSpreads(
  { product, photos, sections }: BookContent,
  settings: BookDesignSettings,
): PlaceablePhoto[] {
  const images = withSpreadsForFewPhotos({
    product,
    sections,
    layoutSettings: toProjectLayoutSettings(settings, product),
    images: photos.filter(({ selected }) => selected),
  });
  const known = listToMapById(images);
  return photos.map((photo) => known.get(photo.id) ?? photo);
}
