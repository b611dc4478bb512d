import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isAlbumSelectionEmpty } from '@/model/album-selection';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { LeaveSelectionAction, whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { AlbumPhotosSelection } from '../../albums/album-photos-selection';
import type { AlbumSelectionProps } from '../../albums/album-selection-props';
import { MobileAlbumSelectionComponent } from '../../albums/mobile-album-selection';

export interface AlbumSelectionResult {
  /** One entry for each album; absent when the customer left without a choice. */
  readonly data: readonly AlbumPhotosSelection[] | undefined;
}

/** The albums over the whole screen. Photos chosen inside one of them end the choice. */
@Component({
  selector: 'lv-album-selection-page',
  imports: [
    MobileAlbumSelectionComponent,
    Navbar,
    PageStickySections,
    TakesLostFocus,
    TranslatePipe,
  ],
  template: `
    <lv-page-sticky-sections>
      <lv-navbar
        lv-page-sticky-header
        [navbarMode]="navbarMode()"
        [navbarTitle]="overlayInputData.mode.titleKey | translate"
        (back)="leave()"
        (lvCancel)="leave()"
        (confirm)="confirm()"
      />
      <lv-mobile-album-selection
        lv-page-content
        lvTakesLostFocus
        [albumSelectionProps]="overlayInputData"
        (albumsImageSelectionsChanged)="selections.set($event)"
        (albumImageSelectionClosed)="selections.set($event); confirm()"
        (confirmed)="confirm()"
      />
    </lv-page-sticky-sections>
  `,
  styleUrl: '../../albums/selection-overlay.css',
})
export class AlbumSelectionPageComponent extends PortalOverlay<
  AlbumSelectionProps,
  AlbumSelectionResult
> {
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);

  protected readonly selections = signal<readonly AlbumPhotosSelection[]>([]);
  private readonly hasChosen = computed(() => !this.selections().every(isAlbumSelectionEmpty));
  protected readonly navbarMode = computed(() =>
    this.hasChosen() ? NavbarMode.CANCEL_CONFIRM : NavbarMode.MENU,
  );

  constructor() {
    super();
    whenScreenIsLeft(() => this.close({ data: undefined }));
  }

  override onDeviceBack(): void {
    void this.leave();
  }

  protected confirm(): void {
    this.close({ data: this.selections() });
  }

  protected async leave(): Promise<void> {
    const discard = () => this.close({ data: undefined });
    if (!this.hasChosen()) return discard();
    await this.leaveSelectionAction.leave({ apply: () => this.confirm(), discard });
  }
}
