import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { AppStoreService } from '@/platform/app-store/app-store-service';
import { IllustrationVelmoraLogo } from '@/ui/illustrations/brand-logos';

/** Leads to the app, which knows no limit. */
@Component({
  selector: 'lv-app-store-redirect',
  imports: [IllustrationVelmoraLogo, TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled (click)="openStore()">
      <lv-illustration-velmora-logo />
      <span>{{ 'IMAGE_UPLOAD.LIMIT_DIALOG.DOWNLOAD_APP' | translate }}</span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      margin-top: var(--space-5);
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--color-line);
      border-radius: var(--radius-md);
    }

    lv-illustration-velmora-logo {
      flex: none;
      width: 44px;
    }

    span {
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
export class AppStoreRedirectComponent {
  private readonly appStoreService = inject(AppStoreService);
  private readonly navigationService = inject(NavigationService);

  readonly appStoreLinkClick = output();

  protected openStore(): void {
    const address = this.appStoreService.getStoreUrlForCurrentPlatform();
    void this.navigationService.redirectToExternalUrlOutsideApp(address);
    this.appStoreLinkClick.emit();
  }
}
