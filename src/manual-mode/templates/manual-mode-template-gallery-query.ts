import { computed, inject, Injectable, resource } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import type { ProjectTemplate } from '../page-layouts/project-template';
import { ProjectTemplateQuery } from '../page-layouts/project-template-query';

/** The template that was chosen for the open project, which offers its pages. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModeTemplateGalleryQuery')
export class ManualModeTemplateGalleryQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly templateQuery = inject(ProjectTemplateQuery);
  private readonly logger = inject(Logger);

  private readonly chosen = computed(() => ({
    bundleId: this.featureDataQuery.projectTemplateFeature().projectTemplateBundleId,
    productKey: this.query.metadata().productKey,
  }));
  private readonly reading = resource({
    params: this.chosen,
    loader: () => this.fetchChosenProjectTemplate(),
  });

  /** Absent while it is being read. */
  readonly projectTemplate = computed(() =>
    this.reading.hasValue() ? this.reading.value() : undefined,
  );
  readonly pageTemplates = computed(() => this.projectTemplate()?.pageTemplates ?? []);

  async fetchChosenProjectTemplate(): Promise<ProjectTemplate | undefined> {
    const { bundleId, productKey } = this.chosen();
    if (bundleId === undefined) return undefined;
    const template = await this.templateQuery.fetchProjectTemplate(bundleId);
    if (template.productKey === productKey) return template;
    this.logger.error(
      this,
      `project template ${bundleId} applied on product ${productKey} but project template is for ${template.productKey}`,
    );
    return undefined;
  }
}
