import { inject, Injectable } from '@angular/core';
import { ProjectOpenException } from '@/core/errors';
import { isBookOrCalendarModel } from '@/model/project/project-guards';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { ProjectToBackendMapperService } from '@/projects/mapping/project-to-backend-mapper-service';
import type { PagedProject } from '@/projects/paged-projects/paged-project-query';
import { toPageBasedModel } from './page-based-model';
import { customColorsOf, withColoredBackgrounds } from './page-colors';
import { withUprightFrames } from './upright-frames';

/** Turns a book or calendar of the automatic mode into one that is designed by hand. */
@Injectable({ providedIn: 'root' })
export class AutomaticProjectConversion {
  private readonly automaticModeMapper = inject(ProjectToBackendMapperService);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly predefinedColors = inject(PredefinedColors);

  async convert(project: PagedProject, product: ProductData): Promise<PageBasedProjectModel> {
    const upright = withUprightFrames(project);
    const stored = await this.automaticModeMapper.mapFrontendToBackendModel(upright);
    if (!isBookOrCalendarModel(stored)) {
      throw new ProjectOpenException(`Cannot use project of type ${stored.type} in manual mode.`);
    }
    const { selectedAddOns } = project;
    const hasRaisedPrint = this.addOnOptionsQuery.hasRaisedPrintOption(product, selectedAddOns);
    const converted = toPageBasedModel(stored, hasRaisedPrint, product.allowedFeatures);
    const colored = withColoredBackgrounds(converted, product);
    await this.predefinedColors.load();
    return { ...colored, customColors: customColorsOf(colored, this.predefinedColors.colors()) };
  }
}
