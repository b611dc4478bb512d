import { Component, effect, inject, untracked } from '@angular/core';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ManualModeDesktop } from '../desktop/manual-mode-desktop';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeMobile } from '../mobile/manual-mode-mobile';

/** Shows the designer that fits the screen. Some products can only be designed on large ones. */
@Component({
  selector: 'lv-manual-mode',
  imports: [ManualModeDesktop, ManualModeMobile, RouterLink, TranslatePipe],
  template: `
    @if (isDesktop()) {
      @defer (on immediate) {
        <lv-manual-mode-desktop />
      }
    } @else if (isMobileOffered()) {
      @defer (on immediate) {
        <lv-manual-mode-mobile />
      }
    } @else {
      <section role="status">
        <h1>{{ 'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.TITLE' | translate }}</h1>
        <p>{{ 'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.INFO' | translate }}</p>
        <button type="button" lv-button-primary [routerLink]="dashboard">
          {{ 'PROJECTS.SCREEN_RESIZE_TOO_SMALL_DIALOG.LEAVE' | translate }}
        </button>
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      user-select: none;
    }

    section {
      display: grid;
      gap: var(--space-3);
      align-content: center;
      justify-items: center;
      height: 100dvh;
      padding: var(--space-4);
      text-align: center;
    }
  `,
})
export class ManualModeRoot {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly isMobileOffered = inject(ManualModeFeatureAvailableQuery)
    .isMobileManualModeFeatureActive;
  protected readonly dashboard = ['/', RouteNames.Dashboard];

  constructor() {
    let wasDesktop = false;
    effect(() => {
      const isDesktop = this.isDesktop();
      if (wasDesktop && !isDesktop) untracked(() => this.keepPageOpen());
      wasDesktop = isDesktop;
    });
  }

  /** Whoever turns a tablet goes on with the same page. */
  private keepPageOpen(): void {
    if (!this.isMobileOffered()) return;
    void this.router.navigate([RouteNames.MobileEdit], { relativeTo: this.route });
  }
}
