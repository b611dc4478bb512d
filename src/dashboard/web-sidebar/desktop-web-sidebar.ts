import { Component, computed, inject, input, model } from '@angular/core';
import { output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router, type UrlTree } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { ManualModeSwitch } from '@/projects/overview/manual-mode-switch';
import { IconCalendar } from '@/ui/icons/common-icons';
import { IconLayout, IconPaintingPalette } from '@/ui/icons/design-icons';
import { IconBookPreview, IconEnterManualMode } from '@/ui/icons/project-icons';
import { IllustrationVelmoraBanner } from '@/ui/illustrations/brand-logos';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { DesktopWebSidebarSecondary } from './desktop-web-sidebar-secondary';
import { type DesktopWebSidebarLink, SidebarLinkIcon, sidebarSignatures } from './sidebar-links';

/** The column beside the screens of the automatic design mode on large displays. */
@Component({
  selector: 'lv-desktop-web-sidebar',
  imports: [
    DesktopWebSidebarSecondary,
    IconBookPreview,
    IconCalendar,
    IconEnterManualMode,
    IconLayout,
    IconPaintingPalette,
    IllustrationVelmoraBanner,
    TranslatePipe,
  ],
  templateUrl: './desktop-web-sidebar.html',
  styleUrl: './desktop-web-sidebar.css',
  host: {
    '[class.compact]': '!showMainMenuLinks()',
    '[class.responsive-labels]': 'responsiveLabels()',
  },
})
export class DesktopWebSidebar {
  private readonly router = inject(Router);
  private readonly hostingRoute = inject(ActivatedRoute);
  private readonly manualModeSwitch = inject(ManualModeSwitch);
  private readonly lastNavigation = toSignal(
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
  );

  readonly sidebarMode = input(SidebarMode.PHOTOBOOK_OVERVIEW);
  readonly showMainMenuLinks = input(true);
  readonly secondMenuOpen = model(false);
  /** In a narrow window only the menu's icon remains. */
  readonly responsiveLabels = input(false);
  readonly beforeNavigate = output();
  /** The host converts the project. */
  readonly switchToManualMode = output();

  protected readonly SidebarLinkIcon = SidebarLinkIcon;
  protected readonly signature = computed(() => sidebarSignatures[this.sidebarMode()]);
  protected readonly activeLink = computed(() => {
    this.lastNavigation();
    const here = this.router.createUrlTree(['.'], {
      relativeTo: this.hostingRoute,
      queryParamsHandling: 'preserve',
    });
    const address = this.router.serializeUrl(here);
    return this.signature().links.find(
      (link) => this.router.serializeUrl(this.targetOf(link)) === address,
    );
  });
  protected readonly canSwitchToManualMode = computed(
    () => this.activeLink()?.showManualModeButton === true && this.manualModeSwitch.isOffered(),
  );

  protected async linkClicked(link: DesktopWebSidebarLink): Promise<void> {
    this.beforeNavigate.emit();
    // A section of the same screen is shown again, though the address stays.
    await this.router.navigateByUrl(this.targetOf(link), { onSameUrlNavigation: 'reload' });
  }

  private targetOf({ route, relative, params, paramHandling }: DesktopWebSidebarLink): UrlTree {
    return this.router.createUrlTree([...route], {
      relativeTo: relative ? this.hostingRoute : null,
      queryParams: { ...params },
      queryParamsHandling: paramHandling ?? null,
    });
  }
}
