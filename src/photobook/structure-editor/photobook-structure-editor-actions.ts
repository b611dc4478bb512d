import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { isCloudImage } from '@/model/project/cloud-marks';
import type { Section } from '@/model/project/layout';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { PhotobookHistory } from '../project/photobook-history';
import { ChapterCovers } from './chapter-covers';
import { SectionDeleteDialogComponent } from './section-delete-dialog';

/** Changes the chapters of the open book, too. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PhotobookStructureEditorActions')
export class PhotobookStructureEditorActions extends StructureEditorActions {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly chapterCovers = inject(ChapterCovers);

  constructor() {
    super(inject(PhotobookHistory).sections);
  }

  addSection(index: number): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ADD_SECTION, {});
    this.change(() => this.sectionPersistor.addEmptySection(index));
  }

  /** Asks first where photos would go with it. */
  async deleteSection(section: Section): Promise<void> {
    const { byApplication, byCustomer } = this.chapterCovers.coversOf(section);
    if (section.items.length > 0) {
      const photos = section.items.map((id) => this.libraryQuery.imagesMap().get(id)?.resource);
      const consequences = {
        staysOnCover: byCustomer.length > 0,
        isOnlyInCloud: photos.some((photo) => photo && isCloudImage(photo)),
      };
      const answer = await this.portalService.openDialog(
        SectionDeleteDialogComponent,
        consequences,
      );
      if (answer !== DialogResult.Confirm) return;
    }
    this.change(() => {
      this.sectionPersistor.deleteSectionAndImages(section);
      this.chapterCovers.chooseAnew(byApplication);
    });
  }

  trackAddingImages(): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ADD_PICTURES_TO_SECTION, {});
  }

  toggleSectionSelection(id: string): void {
    this.change(() => this.sectionPersistor.toggleSectionSelection(id));
  }
}
