import { inject, Injectable, signal } from '@angular/core';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { ProjectTemplate } from './project-template';

/** Reads the templates that the device has. */
@Injectable({ providedIn: 'root' })
export class ProjectTemplateQuery {
  private readonly templates = inject(OnDemandBundlesQuery).templateSignal;
  private readonly staticResourceService = inject(StaticResourceService);

  async fetchProjectTemplate(bundleId: string): Promise<ProjectTemplate> {
    const { templateId } = this.templates.requireBundle(signal(bundleId))().fileIds;
    return (await this.staticResourceService.getJsonResourceContent(templateId)) as ProjectTemplate;
  }
}
