import { NgComponentOutlet } from '@angular/common';
import { afterRenderEffect, Component, computed, ElementRef, inject } from '@angular/core';
import { linkedSignal, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { elementSize$ } from '@/core/dom/element-size';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ProjectTitle } from '@/projects/overview/project-title';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { TabTitles } from '@/ui/controls/tabs/tab-titles';
import { IconHamburgerMenu } from '@/ui/icons/common-icons';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { offeredGroups } from '../../commands/command';
import { CommandButton } from '../../commands/command-button';
import { EditCommands } from '../../commands/edit-commands';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSwapPersistor } from '../../view/swap';
import { PrintPreviewButton } from '../print-preview/print-preview-button';
import { type CommandGroup, TopMenuTabs } from './top-menu-tabs';

/** All that can be done on large screens, by tabs. Where there is little room, only icons remain of some. */
@Component({
  selector: 'lv-dynamic-top-menu',
  imports: [
    CommandButton,
    IconHamburgerMenu,
    NgComponentOutlet,
    PrintPreviewButton,
    ProjectTitle,
    TabTitles,
    TranslatePipe,
    VerticalDivider,
  ],
  templateUrl: './top-menu.html',
  styleUrl: './top-menu.css',
  host: { '(click)': 'swapPersistor.clearSwapData()' },
})
@NamedLogger('DynamicTopMenu')
export class TopMenu {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly translateService = inject(TranslateService);
  private readonly menuTabs = inject(TopMenuTabs);
  private readonly commandRow = viewChild.required<ElementRef<HTMLElement>>('commandRow');
  private readonly size = toSignal(
    elementSize$(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );

  protected readonly query = inject(ManualModeQuery);
  private readonly sidebarPersistor = inject(SidebarPersistor);
  /** Whoever chooses something here wants no other photo any more. */
  protected readonly swapPersistor = inject(ManualModeSwapPersistor);

  /** The first-time help points at it. */
  protected readonly addText = inject(EditCommands).addText;

  private readonly activeIndex = signal(0);
  protected readonly activeTab = computed(() => this.menuTabs.tabs()[this.activeIndex()]);
  protected readonly groups = computed((): readonly CommandGroup[] =>
    [...this.menuTabs.always, ...(this.activeTab()?.groups ?? [])]
      .map((group) => ({ ...group, commands: offeredGroups([group.commands]).flat() }))
      .filter(({ commands }) => commands.length > 0),
  );
  protected readonly titles = computed(() =>
    this.menuTabs.tabs().map(({ text }, index) => ({
      title: String(this.translateService.instant(text)),
      dataCy: null,
      active: index === this.activeIndex(),
    })),
  );

  /** The last of them are the first to lose their names. */
  private readonly namedGroups = computed(() => [
    ...this.groups().filter(({ look }) => look === 'names'),
    ...this.groups().filter(({ look }) => !look),
  ]);
  /** What the row needs with all names, then with fewer and fewer; known once it has been too long. */
  private readonly neededWidths = linkedSignal({
    source: this.groups,
    computation: (): readonly number[] => [],
  });
  private readonly groupsWithNames = computed(() => {
    const tooLong = this.neededWidths().filter((needed) => needed > (this.size()?.width ?? 0));
    return this.namedGroups().slice(0, this.namedGroups().length - tooLong.length);
  });

  constructor() {
    afterRenderEffect(() => {
      this.size();
      this.groups();
      const { scrollWidth, clientWidth } = this.commandRow().nativeElement;
      if (this.groupsWithNames().length > 0 && scrollWidth > clientWidth) {
        this.neededWidths.update((needed) => [...needed, scrollWidth]);
      }
    });
  }

  protected showsNames(group: CommandGroup): boolean {
    return this.groupsWithNames().includes(group);
  }

  protected openAppMenu(): void {
    this.track(AnalyticsEvent.MANUAL_TAB_MENU);
    this.sidebarPersistor.openSidebar();
  }

  protected changeTab(index: number): void {
    this.activeIndex.set(index);
    const event = this.activeTab()?.analyticsEvent;
    if (event) this.track(event);
  }

  private track(event: AnalyticsEvent): void {
    const source = AnalyticsEventSource.TIED_TO_UI_COMPONENT;
    this.analyticsService.trackAndLogEvent(this, event, { source });
  }
}
