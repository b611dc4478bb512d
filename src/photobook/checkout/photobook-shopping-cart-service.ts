import { Injectable } from '@angular/core';
import type { PhotoBookProject } from '@/core/project-model/project';
import { PagedProjectShoppingCartService } from '@/projects/paged-projects/paged-project-shopping-cart-service';

@Injectable({ providedIn: 'root' })
export class PhotobookShoppingCartService extends PagedProjectShoppingCartService<PhotoBookProject> {
  protected override readonly mode = 'photobook';

  protected override titleOf({ layoutSettings }: PhotoBookProject): string | undefined {
    return layoutSettings.layoutSettings?.title;
  }
}
