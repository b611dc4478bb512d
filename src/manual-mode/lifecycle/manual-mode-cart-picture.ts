import { EnvironmentInjector, inject, Injectable, signal } from '@angular/core';
import { manualModeNodeComponents } from '@/canvas/nodes/manual-mode-node-components';
import type { PageContents } from '@/canvas/nodes/page-contents';
import { exportSizeFor, pictureBytes, renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { rotatedBoundingSize, roundSize } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import { uniqueByToMap } from '@/core/util/arrays';
import { holidayFromBackend, personalDayFromBackend } from '@/model/calendar-tables';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageBasedProjectModel, ProjectModel } from '@/model/project/stored-project';
import { isPhotoProjectResource } from '@/model/project/stored-resources';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type {
  PreviewImage,
  ShoppingCartPreviewHandler,
} from '@/projects/contracts/shopping-cart-preview-handler';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { monthsOfDocument } from '../document/mapping/calendarium-dates';
import type { ManualModeData } from '../document/state';
import { ManualModeInitializationActions } from './manual-mode-initialization-actions';

const WIDTH = 400;

/** Shows a project that is designed by hand in the cart by its first page. */
@Injectable({ providedIn: 'root' })
export class ManualModeCartPicture implements ShoppingCartPreviewHandler {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly injector = inject(EnvironmentInjector);

  async getPreviewImage(project: ProjectModel): Promise<PreviewImage | undefined> {
    if (!isPageBasedProjectModel(project)) return undefined;
    const product = await this.productDataRepository.getProduct(project.productKey);
    const document = await this.initializationActions.toDocument(project, product);
    const { selectedPage, metadata } = document.app;
    const rotation = metadata.featureData.rotatePage?.rotation ?? Degree(0);
    const size = exportSizeFor(document.nodes.get(selectedPage), WIDTH);
    const raisedPrint = this.addOnOptionsQuery.raisedPrintOptionFor(
      product,
      project.selectedAddOns,
    );
    const picture = await renderStateToImage(
      this.injector,
      {
        nodes: signal(document.nodes),
        shownNode: signal(selectedPage),
        components: manualModeNodeComponents({
          contents: contentsOf(project, document),
          raisedPrintColor: signal(raisedPrint?.color),
        }),
        tools: [fitTool({ kind: 'page', rotation: signal(rotation) })],
      },
      { size: roundSize(rotatedBoundingSize(size, Radian.fromDegree(rotation))) },
    );
    return { data: await pictureBytes(picture), mimeType: picture.mimeType };
  }
}

function contentsOf(project: PageBasedProjectModel, document: ManualModeData): PageContents {
  const photos = uniqueByToMap(project.resources.filter(isPhotoProjectResource), ({ id }) => id);
  const months = monthsOfDocument(document);
  const { holidays = [], personalDays = [] } = project.featureData.calendarium ?? {};
  const markedDays = {
    holidays: holidays.map(holidayFromBackend),
    personalDays: personalDays.map(personalDayFromBackend),
  };
  return {
    photo: (id) => {
      const photo = photos.get(id);
      return photo && photoResourceMapper.backendToAutomaticMode(photo, project.id);
    },
    monthOf: (gridId) => months?.get(gridId),
    markedDays: () => markedDays,
  };
}
