import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import {
  CustomDesignApi,
  type CustomDesignPreview,
} from '@/core/platform-services/custom-design-api';
import { rememberByObject } from '@/core/util/remember';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { IconFolder } from '@/ui/icons/project-icons';
import { UserActionRunner } from '../../actions/user-action-runner';
import { command, offeredGroups } from '../../commands/command';
import { CommandButton } from '../../commands/command-button';
import { CommandMenuService } from '../../commands/command-menu';
import { CustomDesignCommands } from '../../commands/custom-design-commands';
import { ApplyCustomDesignAction } from '../../custom-designs/apply-custom-design-action';
import { LoadCustomDesignsAction } from '../../custom-designs/custom-design-file-actions';
import { ImportCustomDesignAction } from '../../custom-designs/import-custom-design-action';
import {
  type CustomDesignEntry,
  ManualModeCustomDesignsQuery,
} from '../../custom-designs/manual-mode-custom-designs';
import { ManualModePageQuery } from '../../document/page-query';
import type { ApplyPageLayoutArgs } from '../../page-layouts/apply-page-layout-action';
import type { PageDesign } from '../../page-layouts/page-design';
import type { OfferedLayout } from '../page-layouts/arrange-lines';
import { LayoutChoice } from '../page-layouts/layout-choice';
import type { LayoutMenuRequest } from '../page-layouts/layout-list';
import { CustomDesignMenu } from './custom-design-menu';

/** The designs that customers have made themselves, as far as they fit the shown page. */
@Component({
  selector: 'lv-sidebar-custom-designs',
  imports: [CommandButton, LayoutChoice, TranslatePipe],
  templateUrl: './custom-design-gallery.html',
  styleUrls: ['../design-gallery.css', './custom-design-gallery.css'],
})
export class CustomDesignGallery {
  private readonly api = inject(CustomDesignApi);
  private readonly runner = inject(UserActionRunner);
  private readonly applyCustomDesignAction = inject(ApplyCustomDesignAction);
  private readonly entries = inject(ManualModeCustomDesignsQuery).customDesignsForProduct;
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly menuService = inject(CommandMenuService);
  private readonly menu = inject(CustomDesignMenu);

  protected readonly aspectRatio = this.pageQuery.selectedPageAspectRatio;
  protected readonly source = AnalyticsEventSource.SIDEBAR;
  protected readonly sidebarTab = SidebarTab.CUSTOM_DESIGNS;
  private readonly allCommands = [
    inject(CustomDesignCommands).save,
    command(ImportCustomDesignAction, {
      icon: IconFolder,
      text: 'CUSTOM_DESIGNS.IMPORT.TITLE',
      isOffered: inject(ImportCustomDesignAction).canExecute,
    }),
  ];
  protected readonly commands = computed(() => offeredGroups([this.allCommands]).flat());

  /** Designs that stay keep their pictures when others come and go. */
  private readonly offer = rememberByObject(
    ({ customDesign: { layout, previewFileName }, path }: CustomDesignEntry): OfferedLayout => ({
      id: `${path} ${previewFileName}`,
      layout,
      picture: () => this.findPicture({ customDesignPath: path, previewFileName }),
    }),
  );
  protected readonly fitting = computed(() => {
    const { contentLayout } = this.pageQuery.selectedPageNode().custom.contentArea;
    return this.entries()
      .map(this.offer)
      .filter(({ layout }) => layout.contentLayoutIds.includes(contentLayout));
  });

  protected readonly allLayouts = computed(() =>
    this.entries().map(({ customDesign }) => customDesign.layout),
  );

  constructor() {
    void this.runner.run(inject(LoadCustomDesignsAction), { source: this.source });
  }

  protected async apply({ layout, layoutDistinction }: ApplyPageLayoutArgs): Promise<void> {
    const customDesign = this.entryOf(layout)?.customDesign;
    if (!customDesign) return;
    const args = { type: 'SELECTED', customDesign, layoutDistinction } as const;
    await this.runner.run(this.applyCustomDesignAction, { source: this.source }, args);
  }

  protected openMenu({ layout, event }: LayoutMenuRequest): void {
    const entry = this.entryOf(layout);
    if (entry) this.menuService.open(event, this.menu.commandsFor(entry));
  }

  private entryOf(layout: PageDesign): CustomDesignEntry | undefined {
    return this.entries().find(({ customDesign }) => customDesign.layout === layout);
  }

  private async findPicture(preview: CustomDesignPreview): Promise<string | undefined> {
    const picture = await this.api.getCustomDesignPreview(preview);
    return picture && `data:image/webp;base64,${picture}`;
  }
}
