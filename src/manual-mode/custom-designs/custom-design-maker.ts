import { inject, Injectable } from '@angular/core';
import { isCoverPage, type PageOrHalf } from '@/canvas/document/page-nodes';
import type { RenderedImage } from '@/canvas/scene/scene-picture';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { CUSTOM_DESIGN_MODEL_VERSION } from '@/model/project/project-kinds';
import {
  bundleRelevantPartsOfCustomDesign,
  ProjectOnDemandFileVersionQuery,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { DesignPictures } from '../exports/design-pictures';
import { DocumentForDesigns } from '../exports/document-for-designs';
import { PageToLayoutQuery } from '../exports/page-to-layout';
import {
  coversPerProductVariant,
  type PageOfDocument,
} from '../exports/states-per-product-variant';
import { PageDesignKind } from '../page-layouts/page-design';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import type { CustomDesign, CustomDesignContainer } from './custom-design';
import { withHalfOnBothSides } from './half-page-design';
import { ManualModeCustomDesignsPersistor } from './manual-mode-custom-designs';

/** Makes designs of the shown page and gives them to the host, together with their pictures. */
@Injectable({ providedIn: 'root' })
export class CustomDesignMaker {
  private readonly api = inject(CustomDesignApi);
  private readonly versionApi = inject(VersionApi);
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly documents = inject(DocumentForDesigns);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly pageToLayoutQuery = inject(PageToLayoutQuery);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly pictures = inject(DesignPictures);
  private readonly persistor = inject(ManualModeCustomDesignsPersistor);

  /** Answers false when the host has kept nothing. */
  async save(side: PageOrHalf): Promise<boolean> {
    const designs: CustomDesign[] = [];
    const screenshots = new Map<string, RenderedImage>();
    for (const part of await this.pagesToSave(side)) {
      const previewFileName = `${designs.length}.webp`;
      const { nodes } = part.document;
      const screenshot = await this.pictures.drawCustomDesign(nodes, part.page.id);
      screenshots.set(previewFileName, screenshot);
      designs.push(await this.designOf(part, side, previewFileName));
    }
    const customDesignContainer: CustomDesignContainer = {
      designs,
      clientVersion: this.versionApi.appVersion.toString(),
      modelVersion: CUSTOM_DESIGN_MODEL_VERSION,
    };
    const name = baseFileNameOf(customDesignContainer);
    const stored = await this.api.saveCustomDesign(customDesignContainer, screenshots, name);
    if (stored) this.persistor.addCustomDesigns([{ path: stored.path, customDesignContainer }]);
    return stored !== undefined;
  }

  /** A cover is saved as it is for each number of pages. */
  private async pagesToSave(side: PageOrHalf): Promise<readonly PageOfDocument[]> {
    const document = await this.documents.read();
    const page = this.pageQuery.selectedPageNode();
    if (isCoverPage(page)) {
      const product = this.query.selectedProduct();
      const context = await this.contextQuery.contextFor(document.nodes, product);
      return coversPerProductVariant(document, context);
    }
    if (side === 'Full') return [{ document, page }];
    const nodes = withHalfOnBothSides(document.nodes, page.id, side);
    return [{ document: { ...document, nodes }, page }];
  }

  private async designOf(
    { document, page }: PageOfDocument,
    side: PageOrHalf,
    previewFileName: string,
  ): Promise<CustomDesign> {
    const kind = PageDesignKind.CustomDesign;
    const product = this.query.selectedProduct();
    const whole = await this.pageToLayoutQuery.pageToLayout(document, page, product, kind);
    const layout = { ...whole, singlePageLayout: side !== 'Full' };
    const parts = bundleRelevantPartsOfCustomDesign({ layout });
    const usedBundlesWithVersion = this.fileVersionQuery.getDownloadedFileVersions(parts);
    return { layout, previewFileName, usedBundlesWithVersion };
  }
}

function baseFileNameOf({ designs: [first] }: CustomDesignContainer): string {
  const { productKey = '', contentLayoutIds = [] } = first?.layout ?? {};
  return [productKey.replaceAll('_', '-'), ...contentLayoutIds.slice(0, 1)].join('-');
}
