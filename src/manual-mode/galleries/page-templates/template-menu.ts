import { computed, inject, Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { IconLayout } from '@/ui/icons/design-icons';
import { type Command, command } from '../../commands/command';
import { ManualModePageQuery } from '../../document/page-query';
import type { PageTemplate } from '../../page-layouts/project-template';
import { ApplyPageTemplateAction } from '../../templates/apply-page-template-action';

/** Gives a template to all pages that it fits. */
@Injectable({ providedIn: 'root' })
export class TemplateMenu {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly applyAction = inject(ApplyPageTemplateAction);
  private readonly pageTemplate = signal<PageTemplate | undefined>(undefined);

  private readonly applyToAll = command(
    ApplyPageTemplateAction,
    {
      icon: IconLayout,
      text: this.pageQuery.applyToAllPagesTranslation,
      canRun: this.pageQuery.canApplyToAllPages(
        this.applyAction.canExecute,
        computed(() => this.pageTemplate()?.template),
      ),
    },
    () => {
      const pageTemplate = this.pageTemplate();
      assertDefined(pageTemplate);
      return { type: 'ALL', pageTemplate };
    },
  );

  /** Only one menu is open at a time. */
  commandsFor(pageTemplate: PageTemplate): readonly (readonly Command[])[] {
    this.pageTemplate.set(pageTemplate);
    return [[this.applyToAll]];
  }
}
