import { Component, computed, inject, signal } from '@angular/core';
import { type CanvasConfig, ManualModeCanvasComponent } from '@/canvas/scene/manual-mode-canvas';
import { fitTool } from '@/canvas/tools/fit-tool';
import { pageFrameTool } from '@/canvas/tools/page-frame-tool';
import { selectionFrameTool } from '@/canvas/tools/selection-frame-tool';
import type { XywhRect } from '@/core/geometry/geometry';
import { shallowEqual } from '@/core/util/equality';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { LatePart, prefetchPart } from '@/ui/late-part/late-part';
import { SidebarPersistor, SidebarQuery } from '@/ui/navigation/sidebar-store';
import { listenToShortcuts } from '../commands/shortcuts';
import { ManualModeFeatureAvailableQuery, ManualModeFeatureDataQuery } from '../document/features';
import { projectNodeComponents } from '../document/node-components';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeHelp } from '../help/manual-mode-help';
import { editingTools } from '../page-editor/editing-tools';
import { PageObjects } from '../page-editor/page-objects';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { BottomBar } from './bottom-bar';
import { PageControl } from './page-control';
import { pageMenu } from './page-menu';
import { PageStrip } from './page-strip/page-strip';
import { DesktopSelectionBar } from './selection-bar/desktop-selection-bar';
import { Sidebar } from './sidebar/sidebar';
import { SmartLayoutRow } from './smart-layout/smart-layout-row';
import { SwappedPhoto } from './swapped-photo';
import { TopMenu } from './top-menu/top-menu';

const PAGE_MARGIN = 48;

/** The designer on a large screen: the page in the middle, all that belongs to it around. */
@Component({
  selector: 'lv-manual-mode-desktop',
  imports: [
    BottomBar,
    DesktopSelectionBar,
    LatePart,
    ManualModeCanvasComponent,
    PageControl,
    PageObjects,
    PageStrip,
    Sidebar,
    SmartLayoutRow,
    SwappedPhoto,
    TakesLostFocus,
    TopMenu,
  ],
  providers: [ManualModeHelp, ManualModeWarningsQuery],
  templateUrl: './manual-mode-desktop.html',
  styleUrl: './manual-mode-desktop.css',
})
export class ManualModeDesktop {
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly featureAvailableQuery = inject(ManualModeFeatureAvailableQuery);
  private readonly sidebarPersistor = inject(SidebarPersistor);

  protected readonly isMenuOpen = inject(SidebarQuery).isOpen;
  protected readonly pageQuery = inject(ManualModePageQuery);
  protected readonly pageChange = inject(ManualModePageChangeActions);
  protected readonly nodes = inject(ManualModeQuery).nodes;
  protected readonly selectedPageId = this.pageQuery.selectedPageId;
  protected readonly showsPages = computed(
    () =>
      this.featureAvailableQuery.isProjectNavigationFeatureActive() &&
      this.pageQuery.hasMultiplePages(),
  );
  protected readonly help = inject(ManualModeHelp);
  protected readonly pageFrame = frameOnCanvas();
  protected readonly selectionFrame = frameOnCanvas();
  protected readonly canvasConfig: CanvasConfig = {
    components: projectNodeComponents({ showImagePlaceholders: true, showTextPlaceholders: true }),
    tools: (surface) => [
      fitTool({ kind: 'page', margin: PAGE_MARGIN, rotation: this.rotation }),
      ...editingTools(surface),
      pageFrameTool(this.pageFrame),
      selectionFrameTool(this.selectionFrame),
      pageMenu(),
    ],
  };

  protected readonly closeMenu = () => this.sidebarPersistor.closeSidebar();
  protected readonly loadMenu = async () => (await import('./designer-menu')).DesignerMenu;

  private readonly rotation = computed(() => this.featureDataQuery.rotatePageFeature().rotation);

  constructor() {
    this.sidebarPersistor.showByScreen();
    listenToShortcuts();
    prefetchPart(this.loadMenu);
  }
}

function frameOnCanvas() {
  return signal<XywhRect | undefined>(undefined, { equal: shallowEqual });
}
