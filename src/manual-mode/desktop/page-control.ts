import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import {
  IconAnchorLeft,
  IconAnchorLeftDouble,
  IconAnchorRight,
  IconAnchorRightDouble,
} from '@/ui/icons/arrow-icons';
import { bleedStepOf } from '@/ui/user-support/ftus-step';
import { ManualModePageChangeActions } from '../model/manual-mode-page-change';
import { ManualModePageQuery } from '../model/manual-mode-page-query';
import { ManualModeQuery } from '../model/manual-mode-query';

/** Leads through the pages, and to why their edges are trimmed. */
@Component({
  selector: 'lv-manual-mode-page-control',
  imports: [
    IconAnchorLeft,
    IconAnchorLeftDouble,
    IconAnchorRight,
    IconAnchorRightDouble,
    RouterLink,
    Tooltip,
    TranslatePipe,
  ],
  templateUrl: './page-control.html',
  styleUrl: './page-control.css',
})
export class PageControl {
  private readonly query = inject(ManualModeQuery);

  protected readonly pageQuery = inject(ManualModePageQuery);
  protected readonly pageChange = inject(ManualModePageChangeActions);
  protected readonly bleedInfo = ['/', RouteNames.ManualMode, RouteNames.BleedInfo];
  protected readonly bleedStep = computed(() => bleedStepOf(this.query.selectedProduct()));
}
