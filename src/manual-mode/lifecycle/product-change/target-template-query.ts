import { inject, Injectable, signal } from '@angular/core';
import { isConnectionFailure } from '@/backend/http/backend-failure';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { findAsync } from '@/core/util/collections';
import { haveSameConversionKey } from '@/model/project/conversion-key';
import type { ProductData } from '@/products/catalogue/product-data';
import { ON_DEMAND_RESOURCE_DOWNLOAD_ACTION } from '@/resources/on-demand-download/download-tokens';
import { OnDemandBundlesAdditionalDownloadQuery } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import {
  OnDemandBundlesQuery,
  OnDemandBundleStatus,
} from '@/resources/on-demand/on-demand-bundles-query';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import type { ProjectTemplate } from '../../page-layouts/project-template';
import { ProjectTemplateQuery } from '../../page-layouts/project-template-query';

export interface TargetTemplate {
  readonly status: DialogOutcome;
  readonly templateId?: string | undefined;
}

/** Finds the template that stands for the chosen one on another product. */
@Injectable({ providedIn: 'root' })
export class TargetTemplateQuery {
  private readonly templateQuery = inject(ProjectTemplateQuery);
  private readonly downloadQuery = inject(OnDemandBundlesAdditionalDownloadQuery);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly network = inject(NetworkConnectionApi);
  private readonly downloadAction = inject(ON_DEMAND_RESOURCE_DOWNLOAD_ACTION);

  /** Without a connection the format changes all the same, with a template that the device has. */
  async findAndDownload(bundleId: string, { key }: ProductData): Promise<TargetTemplate> {
    const chosen = await this.templateQuery.fetchProjectTemplate(bundleId);
    const templateId = await this.findOnDevice(chosen, key);
    const isAnswered = templateId !== undefined || !this.network.hasInternetConnection();
    if (isAnswered) return { status: DialogOutcome.Success, templateId };
    try {
      return await this.findInShop(chosen, key);
    } catch (error) {
      if (!isConnectionFailure(error)) throw error;
      return { status: DialogOutcome.Success };
    }
  }

  private async findOnDevice(
    chosen: ProjectTemplate,
    productKey: string,
  ): Promise<string | undefined> {
    const { templateSignal } = this.bundlesQuery;
    const bundles = templateSignal.downloadedBundles(signal(undefined), signal(productKey))();
    return findAsync(
      bundles.map(({ bundleId }) => bundleId),
      async (id) => {
        const template = await this.templateQuery.fetchProjectTemplate(id).catch(() => undefined);
        return template !== undefined && haveSameConversionKey(template, chosen);
      },
    );
  }

  private async findInShop(chosen: ProjectTemplate, productKey: string): Promise<TargetTemplate> {
    const information = await this.downloadQuery.fetchCurrentDownloadInformation(
      'Template',
      undefined,
      productKey,
    );
    const { availableBundles, onlineFiles } = information;
    const offered = await Promise.all(
      [...availableBundles.values()].map(async ({ id, filesIds }) => {
        const file = filesIds
          .map((fileId) => onlineFiles.get(fileId))
          .find((each) => each?.type === 'TemplateJSON');
        return { id, template: file && (await readTemplate(file.url)) };
      }),
    );
    const templateId = offered.find(
      ({ template }) => template && haveSameConversionKey(template, chosen),
    )?.id;
    if (templateId === undefined || this.isOnDevice(templateId)) {
      return { status: DialogOutcome.Success, templateId };
    }
    const wanted = new Set([templateId]);
    const status = await this.downloadAction.openDownloadDialog('Template', wanted, information);
    return { status, templateId };
  }

  private isOnDevice(bundleId: string): boolean {
    return this.bundlesQuery.bundleStatusOf(bundleId).value !== OnDemandBundleStatus.NotDownloaded;
  }
}

/** One that cannot be read is not offered. */
async function readTemplate(url: string): Promise<ProjectTemplate | undefined> {
  try {
    const response = await fetch(url);
    return response.ok ? ((await response.json()) as ProjectTemplate) : undefined;
  } catch {
    return undefined;
  }
}
