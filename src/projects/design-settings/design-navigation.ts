import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { type RouteName, SECTION_QUERY_PARAM } from '@/core/routes';
import type { SectionSettingKey } from './design-sections';

/** The ways between the screens of a design. The address says which part the customer is at. */
@Injectable()
export class DesignNavigation {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  async showSection(section: SectionSettingKey): Promise<void> {
    await this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { [SECTION_QUERY_PARAM]: section },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }

  /** The way back leads to the section from which the screen was opened. */
  async open(screen: RouteName, section: SectionSettingKey, queryParams?: Params): Promise<void> {
    await this.showSection(section);
    await this.router.navigate([screen], {
      relativeTo: this.route,
      queryParams,
      queryParamsHandling: 'merge',
    });
  }
}
