import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import {
  IconAnchorLeft,
  IconAnchorLeftDouble,
  IconAnchorRight,
  IconAnchorRightDouble,
} from '@/ui/icons/arrow-icons';
import { bleedStepOf, type FtusStep } from '@/ui/user-support/ftus-step';
import { ManualModeQuery } from '../document/query';

/** Leads through the pages, and to why their edges are trimmed. */
@Component({
  selector: 'lv-manual-mode-page-control',
  imports: [
    IconAnchorLeft,
    IconAnchorLeftDouble,
    IconAnchorRight,
    IconAnchorRightDouble,
    Tooltip,
    TranslatePipe,
  ],
  templateUrl: './page-control.html',
  styleUrl: './page-control.css',
})
export class PageControl {
  private readonly query = inject(ManualModeQuery);

  readonly isOnFirstPage = input.required<boolean>();
  readonly isOnLastPage = input.required<boolean>();
  readonly showsBleedInfo = input(true);
  readonly firstPage = output();
  readonly previousPage = output();
  readonly nextPage = output();
  readonly lastPage = output();
  readonly explainBleed = output<FtusStep>();

  protected readonly hasMultiplePages = computed(
    () => !this.isOnFirstPage() || !this.isOnLastPage(),
  );
  protected readonly bleedStep = computed(() =>
    this.showsBleedInfo() ? bleedStepOf(this.query.selectedProduct()) : undefined,
  );
}
