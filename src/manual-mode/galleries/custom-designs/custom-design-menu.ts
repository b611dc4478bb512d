import { computed, inject, Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';

import { IconCustomDesign } from '@/ui/icons/design-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { command, type CommandGroups } from '../../commands/command';
import { ApplyCustomDesignAction } from '../../custom-designs/apply-custom-design-action';
import { DeleteCustomDesignAction } from '../../custom-designs/custom-design-file-actions';
import type { CustomDesignEntry } from '../../custom-designs/manual-mode-custom-designs';
import { ManualModePageQuery } from '../../document/page-query';

/** What customers do with one of their designs beside using it for the shown page. */
@Injectable({ providedIn: 'root' })
export class CustomDesignMenu {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly entry = signal<CustomDesignEntry | undefined>(undefined);

  private readonly applyToAll = command(
    ApplyCustomDesignAction,
    {
      icon: IconCustomDesign,
      text: this.pageQuery.applyToAllPagesTranslation,
      canRun: this.pageQuery.canApplyToAllPages(
        inject(ApplyCustomDesignAction).canExecute,
        computed(() => this.entry()?.customDesign.layout),
      ),
    },
    () => ({
      type: 'ALL',
      customDesign: this.chosen().customDesign,
      layoutDistinction: 'Full',
    }),
  );
  private readonly remove = command(
    DeleteCustomDesignAction,
    { icon: IconRemove, text: 'COMMON.DELETE' },
    () => this.chosen(),
  );

  /** Only one menu is open at a time. */
  commandsFor(entry: CustomDesignEntry): CommandGroups {
    this.entry.set(entry);
    return [[this.applyToAll], [this.remove]];
  }

  private chosen(): CustomDesignEntry {
    const entry = this.entry();
    assertDefined(entry);
    return entry;
  }
}
