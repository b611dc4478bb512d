import { inject, Injectable } from '@angular/core';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { PortalService } from '@/ui/portal/portal-service';
import type { ProjectModelMigrator, VersionedProjectModel } from '../contracts/project-migrator';
import { FontMigrationDialog, LineHeightWarning } from './migration-messages';
import { migratedTo } from './migrator-to';
import { changeResources, type OldProject, type OldResource } from './old-project';

interface OldRichText extends OldResource {
  readonly content: string;
}

const RICH_TEXT = 'richTextProjectResource';

const loadRichText = () => import('@/canvas/rich-text/document/rich-text');

/** Says that fonts of a computer are no longer offered. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV17 implements ProjectModelMigrator {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly portalService = inject(PortalService);

  async applyMigration(project: VersionedProjectModel) {
    const texts = richTextsOf(project);
    if (texts.length > 0 && (await this.usesLocalFont(texts))) {
      await this.portalService.openDialog(FontMigrationDialog);
    }
    return migratedTo(17, project);
  }

  private async usesLocalFont(texts: readonly OldRichText[]): Promise<boolean> {
    const { collectFontsAndSizes, parseRichText } = await loadRichText();
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const localFonts = this.fontMetadataQuery.fonts().filter(({ localFont }) => localFont);
    return texts.some(({ content }) => {
      const { fontFamilies } = collectFontsAndSizes(parseRichText(content));
      return localFonts.some(({ name }) => fontFamilies.has(name));
    });
  }
}

/** Writes into each text the line height that it was shown with. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV21 implements ProjectModelMigrator {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly portalService = inject(PortalService);

  async applyMigration(project: VersionedProjectModel) {
    const texts = richTextsOf(project);
    if (texts.length === 0) return migratedTo(21, project);
    const richText = await loadRichText();
    const { parseRichText, richTextToHtml, composeNodeNormalizers, fillLineHeights } = richText;
    if (!texts.every(({ content }) => richText.isRichTextEmpty(content))) {
      await this.portalService.openDialog(LineHeightWarning);
    }
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const fonts = this.fontMetadataQuery.fontNameToMetadataMap().values();
    const normalize = composeNodeNormalizers(fillLineHeights(fonts));
    const changes = changeResources(
      project as unknown as OldProject,
      RICH_TEXT,
      (text: OldRichText) => ({
        ...text,
        content: richTextToHtml(normalize(parseRichText(text.content))),
      }),
    );
    return migratedTo(21, project, changes);
  }
}

function richTextsOf(project: VersionedProjectModel): readonly OldRichText[] {
  const { resources } = project as unknown as OldProject;
  return resources.filter((resource): resource is OldRichText => resource.type === RICH_TEXT);
}
