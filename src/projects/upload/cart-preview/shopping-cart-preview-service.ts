import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  type PreviewImage,
  SHOPPING_CART_PREVIEW_HANDLER,
} from '../../contracts/shopping-cart-preview-handler';
import { ServiceLoader } from '../../entries/service-loader';

@Injectable({ providedIn: 'root' })
export class ShoppingCartPreviewService {
  private readonly entries = inject(SHOPPING_CART_PREVIEW_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async getPreviewImage(project: ProjectModel): Promise<PreviewImage | undefined> {
    for (const handler of await this.loader.loadAllFor(this.entries, project)) {
      const picture = await handler.getPreviewImage(project);
      if (picture) return picture;
    }
    return undefined;
  }
}
