import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlaceablePhoto } from '@/model/project/library';
import { compareByDateTaken } from '@/model/project/photo';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { SimilarImagesComponent } from './similar-images';
import { withGroupId } from './similar-photos-service';

export interface SimilarImagesInput {
  readonly similarImages: readonly PlaceablePhoto[];
  /** The photo whose details were open. */
  readonly originalImageId: string;
  /** The largest group id of the project's library. */
  readonly maxGroupId: number;
}

export interface SimilarImagesResult {
  readonly updatedSimilarImages: readonly PlaceablePhoto[];
  /** Without changes the photos are to be left as they are. */
  readonly hasChanges: boolean;
}

/** Lets the customer pick several photos out of a group of similar ones. */
@Component({
  selector: 'lv-similar-images-overlay',
  imports: [
    IsDisplay,
    Navbar,
    NavbarDesktopBack,
    PageStickySections,
    SimilarImagesComponent,
    TakesLostFocus,
    TranslatePipe,
  ],
  template: `
    @let title = 'IMAGE.SIMILAR.TITLE' | translate: { nof_similar: similarImages().length };
    <lv-page-sticky-sections>
      <div lv-page-sticky-header>
        <lv-navbar-desktop-back
          *lvIsDisplay="'desktop'; else mobile"
          [boxShadow]="true"
          (back)="onNavigationBack()"
        >
          <h1>{{ title }}</h1>
        </lv-navbar-desktop-back>
        <ng-template #mobile>
          <lv-navbar
            [navbarMode]="NavbarMode.MENU"
            [navbarTitle]="title"
            (back)="onNavigationBack()"
          />
        </ng-template>
      </div>
      <lv-similar-images
        lv-page-content
        lvTakesLostFocus
        [similarImages]="similarImages()"
        (similarImagesChange)="handleSimilarImagesChange($event)"
      />
    </lv-page-sticky-sections>
  `,
  styles: `
    :host {
      position: fixed;
      z-index: var(--layer-dialog);
      inset: 0;
      background: var(--color-paper);
    }

    h1 {
      align-self: center;
      padding: 0 var(--space-6);
      font-size: var(--text-xl);
    }
  `,
})
export class SimilarImagesOverlayComponent extends PortalOverlay<
  SimilarImagesInput,
  SimilarImagesResult
> {
  private hasChanges = false;

  protected readonly NavbarMode = NavbarMode;
  protected readonly similarImages = signal<readonly PlaceablePhoto[]>([]);

  override onOverlayInit(
    input: SimilarImagesInput,
    close: (result: SimilarImagesResult) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.similarImages.set(
      input.similarImages.toSorted((a, b) => compareByDateTaken(a.resource, b.resource)),
    );
  }

  override onDeviceBack(): void {
    this.onNavigationBack();
  }

  protected onNavigationBack(): void {
    this.close({ updatedSimilarImages: this.withOwnGroups(), hasChanges: this.hasChanges });
  }

  protected handleSimilarImagesChange(similarImages: readonly PlaceablePhoto[]): void {
    this.similarImages.set(similarImages);
    this.hasChanges = true;
  }

  /** Each photo that was picked out of the group no longer hides behind the others. */
  private withOwnGroups(): PlaceablePhoto[] {
    const { originalImageId, maxGroupId } = this.overlayInputData;
    let groupId = maxGroupId;
    return this.similarImages().map((photo) =>
      photo.selected && photo.id !== originalImageId ? withGroupId(photo, ++groupId) : photo,
    );
  }
}
