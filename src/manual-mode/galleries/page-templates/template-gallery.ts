import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { arraysEqual } from '@/core/util/arrays';
import { ProjectTemplateSelection } from '@/products/design-mode/manual-mode-start';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { IconInfo } from '@/ui/icons/common-icons';
import { UserActionRunner } from '../../actions/user-action-runner';
import { CommandMenuService } from '../../commands/command-menu';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { layoutContents } from '../../page-layouts/layout-contents';
import { IMAGE_RANGES, isInImageRange } from '../../page-layouts/layout-filters';
import type { PageTemplate } from '../../page-layouts/project-template';
import { ApplyPageTemplateAction } from '../../templates/apply-page-template-action';
import { ApplyProjectTemplateAction } from '../../templates/apply-project-template-action';
import { ManualModeTemplateGalleryQuery } from '../../templates/manual-mode-template-gallery-query';
import { Gallery } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { ImageRangeChoice } from '../page-layouts/image-range-choice';
import { LayoutTile } from '../page-layouts/layout-tile';
import { TemplateMenu } from './template-menu';

const EVENT = { source: AnalyticsEventSource.SIDEBAR };

/** The pages of the template that the project has. Only large screens have templates. */
@Component({
  selector: 'lv-sidebar-page-templates',
  imports: [Gallery, GalleryTile, IconInfo, ImageRangeChoice, LayoutTile, TranslatePipe],
  templateUrl: './template-gallery.html',
  styleUrls: ['../design-gallery.css', './template-gallery.css'],
})
export class TemplateGallery {
  private readonly runner = inject(UserActionRunner);
  private readonly applyPageTemplateAction = inject(ApplyPageTemplateAction);
  private readonly applyProjectTemplateAction = inject(ApplyProjectTemplateAction);
  private readonly templateSelection = inject(ProjectTemplateSelection, { optional: true });
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly templateQuery = inject(ManualModeTemplateGalleryQuery);
  private readonly menuService = inject(CommandMenuService);
  private readonly menu = inject(TemplateMenu);

  protected readonly sidebarTab = SidebarTab.PAGE_TEMPLATES;
  protected readonly projectTemplate = this.templateQuery.projectTemplate;
  protected readonly aspectRatio = this.pageQuery.selectedPageAspectRatio;
  protected readonly range = signal(IMAGE_RANGES[0]);
  protected readonly templates = computed(
    () => {
      const { contentLayout } = this.pageQuery.selectedPageNode().custom.contentArea;
      return this.templateQuery
        .pageTemplates()
        .filter(
          ({ template }) =>
            template.contentLayoutIds.includes(contentLayout) &&
            isInImageRange(template, this.range()),
        );
    },
    { equal: arraysEqual },
  );
  protected readonly contents = computed(() =>
    layoutContents(this.templates().map(({ template }) => template)),
  );
  protected readonly canChooseTemplate = computed(
    () => this.templateSelection !== null && this.applyPageTemplateAction.canExecute(),
  );

  protected readonly keyOf = ({ previewFileId }: PageTemplate): string => previewFileId;

  protected async apply(pageTemplate: PageTemplate): Promise<void> {
    await this.runner.run(this.applyPageTemplateAction, EVENT, { type: 'SELECTED', pageTemplate });
  }

  protected openMenu(pageTemplate: PageTemplate, event: MouseEvent): void {
    this.menuService.open(event, this.menu.commandsFor(pageTemplate));
  }

  protected async chooseTemplate(): Promise<void> {
    const product = this.query.selectedProduct();
    const chosen = await this.templateSelection?.openTemplateSelectionDialog(product);
    if (chosen?.templateId === undefined) return;
    await this.runner.run(this.applyProjectTemplateAction, EVENT, chosen.templateId);
  }
}
