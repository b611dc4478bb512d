import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type NavigationExtras, Router } from '@angular/router';
import { type RouteName, RouteNames } from '@/core/routes';
import { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';

/** The ways out of the list of chapters. Its screen provides it. */
@Injectable()
export class StructureEditorNavigation {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  async openAddImages(sectionId: string): Promise<void> {
    await this.open(RouteNames.AddImages, { queryParams: { sectionId } });
  }

  async openSectionDesign(sectionId: string): Promise<void> {
    await this.open(RouteNames.SectionDesignSettings, { queryParams: { sectionId } });
  }

  async openImageDetail(id: string): Promise<void> {
    const state = new ImageDetailNavigationState({ id, hideUnUsedImages: false });
    await this.open(RouteNames.ImageDetail, { state });
  }

  async leave(): Promise<void> {
    await this.router.navigate(['/', RouteNames.Photobook]);
  }

  private open(screen: RouteName, extras: NavigationExtras): Promise<boolean> {
    return this.router.navigate([screen], { ...extras, relativeTo: this.route });
  }
}
