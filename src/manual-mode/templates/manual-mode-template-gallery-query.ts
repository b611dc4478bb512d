import { computed, inject, Injectable, resource, signal } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import type { ProjectTemplate } from './project-template';

/** The template that was chosen for the open project, which offers its pages. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModeTemplateGalleryQuery')
export class ManualModeTemplateGalleryQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly templates = inject(OnDemandBundlesQuery).templateSignal;
  private readonly staticResourceService = inject(StaticResourceService);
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
    const template = await this.fetchProjectTemplate(bundleId);
    if (template.productKey === productKey) return template;
    this.logger.error(
      this,
      `project template ${bundleId} applied on product ${productKey} but project template is for ${template.productKey}`,
    );
    return undefined;
  }

  async fetchProjectTemplate(bundleId: string): Promise<ProjectTemplate> {
    const { templateId } = this.templates.requireBundle(signal(bundleId))().fileIds;
    return (await this.staticResourceService.getJsonResourceContent(templateId)) as ProjectTemplate;
  }
}
