import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { type RouteName, RouteNames } from '@/core/routes';
import { ImageDetailNavigationState } from '../image-detail/image-detail-contracts';

/** The ways out of the list of sections. Their screen provides it. */
@Injectable()
export class StructureEditorNavigation {
  private readonly router = inject(Router);
  private readonly relativeTo = inject(ActivatedRoute);

  async open(screen: RouteName, queryParams: Params): Promise<void> {
    await this.router.navigate([screen], { relativeTo: this.relativeTo, queryParams });
  }

  async openImageDetail(id: string): Promise<void> {
    const state = new ImageDetailNavigationState({ id, hideUnUsedImages: false });
    await this.router.navigate([RouteNames.ImageDetail], { relativeTo: this.relativeTo, state });
  }

  /** Back to the overview of the project. */
  async leave(): Promise<void> {
    await this.router.navigate(['..'], { relativeTo: this.relativeTo });
  }

  /** Takes parameters out of the address of the list itself. */
  async forget(parameters: readonly string[]): Promise<void> {
    await this.router.navigate([], {
      relativeTo: this.relativeTo,
      queryParams: Object.fromEntries(parameters.map((name) => [name, null])),
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }
}
