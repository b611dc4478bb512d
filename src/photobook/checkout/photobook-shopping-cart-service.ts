import { inject, Injectable } from '@angular/core';
import type { PhotoBookProject } from '@/model/project/project';
import { PagedProjectShoppingCartService } from '@/projects/paged-projects/paged-project-shopping-cart-service';
import { OverviewWarningService } from '../overview/overview-warning-service';
import { RoomForPhotos } from '../overview/room-for-photos';

@Injectable({ providedIn: 'root' })
export class PhotobookShoppingCartService extends PagedProjectShoppingCartService<PhotoBookProject> {
  private readonly overviewWarningService = inject(OverviewWarningService);
  private readonly roomForPhotos = inject(RoomForPhotos);

  protected override readonly mode = 'photobook';

  protected override titleOf({ layoutSettings }: PhotoBookProject): string | undefined {
    return layoutSettings.layoutSettings?.title;
  }

  protected override countUnplacedPhotos(): number {
    return this.overviewWarningService.imagesNotInBookCount();
  }

  protected override showUnplacedPhotos(): Promise<void> {
    return this.roomForPhotos.find();
  }
}
