import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { UserSupportPage } from '@/core/user-support';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { analysisKindOf } from './analysis-kind';

/** Why the application should stay open while photos are analysed. */
@Component({
  selector: 'lv-native-image-analysis-foreground-details',
  imports: [Navbar, TakesLostFocus, TranslatePipe],
  template: `
    <lv-navbar
      [navbarMode]="NavbarMode.MENU"
      [navbarTitle]="'ANALYSIS.APP_FOREGROUND.MORE_TITLE' | translate"
      (back)="goBack()"
    />
    <main lvTakesLostFocus>
      <h2>{{ 'ANALYSIS.APP_FOREGROUND.MORE' | translate }}</h2>
      <p>{{ kind.foregroundDetails | translate }}</p>
    </main>
  `,
  styles: `
    main {
      max-width: 40rem;
      margin: 0 auto;
      padding: var(--space-8) var(--space-5);
    }

    p {
      margin-top: var(--space-4);
      white-space: pre-line;
    }
  `,
})
export class NativeImageAnalysisForegroundDetailsComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  protected readonly NavbarMode = NavbarMode;
  protected readonly kind = analysisKindOf(inject(SelectedProductQuery).requireSelectedProduct());

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.goBack());
  }

  protected goBack(): void {
    const queryParams = { userSupportPage: UserSupportPage.FOREGROUND_INFORMATION };
    void this.router.navigate(['..'], { relativeTo: this.route, queryParams });
  }
}
