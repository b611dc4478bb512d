import { Component, effect, inject, untracked } from '@angular/core';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { LatePart } from '@/ui/late-part/late-part';
import { ManualModeFeatureAvailableQuery } from '../document/features';

/** Shows the designer that fits the screen. Some products can only be designed on large ones. */
@Component({
  selector: 'lv-manual-mode',
  imports: [LatePart, RouterLink, TranslatePipe],
  template: `
    @if (isDesktop()) {
      <lv-late-part [load]="loadDesktop" />
    } @else if (isMobileOffered()) {
      <lv-late-part [load]="loadMobile" />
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
      -webkit-touch-callout: none;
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

  protected readonly loadDesktop = async () =>
    (await import('../desktop/manual-mode-desktop')).ManualModeDesktop;
  protected readonly loadMobile = async () =>
    (await import('../mobile/manual-mode-mobile')).ManualModeMobile;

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
