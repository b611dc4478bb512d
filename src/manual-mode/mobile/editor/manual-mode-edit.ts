import { Location } from '@angular/common';
import {
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isFilledPhotoNode, isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { areaChildren } from '@/canvas/document/page-nodes';
import { type CanvasConfig, ManualModeCanvasComponent } from '@/canvas/scene/manual-mode-canvas';
import { fitTool } from '@/canvas/tools/fit-tool';
import { selectionFrameTool } from '@/canvas/tools/selection-frame-tool';
import { DeviceBackService } from '@/core/dom/device-back';
import type { XywhRect } from '@/core/geometry/geometry';
import { arraysEqual } from '@/core/util/arrays';
import { shallowEqual } from '@/core/util/equality';
import { DetailWarningBar } from '@/projects/warnings/detail-warning-bar';
import { IconBack } from '@/ui/icons/arrow-icons';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';
import { pageIndexFinder } from '../../actions/select-warning-action';
import { CommandButton } from '../../commands/command-button';
import { EditCommands } from '../../commands/edit-commands';
import { SaveCommands } from '../../commands/save-commands';
import { listenToShortcuts } from '../../commands/shortcuts';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { projectNodeComponents } from '../../document/node-components';
import { PageLabelGeneratorService } from '../../document/page-label-generator-service';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { editingTools } from '../../page-editor/editing-tools';
import { PageObjects } from '../../page-editor/page-objects';
import type { SelectionPanel } from '../../selection-panels/selection-panels';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../../view/selection';
import { ManualModeSwapPersistor } from '../../view/swap';
import { ManualModeWarningsQuery } from '../../warnings/manual-mode-warnings-query';
import { SelectedWarning } from '../../warnings/selected-warning';
import { BottomEditMenu } from './bottom-edit-menu';
import { OpenBottomTab } from './open-bottom-tab';
import { PageRow } from './page-row';
import { TouchSelectionBar } from './touch-selection-bar';

/** Room for the names of the pages, and for the handles of what reaches to their edges. */
const MARGIN = 20;

/** One page as large as a phone or tablet can show it, with all tools below it. */
@Component({
  selector: 'lv-manual-mode-edit',
  imports: [
    BottomEditMenu,
    CommandButton,
    DetailWarningBar,
    IconBack,
    ManualModeCanvasComponent,
    NavbarActionV2,
    NavbarTitle,
    NavbarV2,
    PageObjects,
    PageRow,
    TakesLostFocus,
    TouchSelectionBar,
    TranslatePipe,
  ],
  providers: [ManualModeWarningsQuery, OpenBottomTab, SelectedWarning],
  templateUrl: './manual-mode-edit.html',
  styleUrl: './manual-mode-edit.css',
})
export class ManualModeEdit {
  private readonly location = inject(Location);
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly swapPersistor = inject(ManualModeSwapPersistor);
  private readonly projectWarnings = inject(ManualModeWarningsQuery).warnings;

  protected readonly edit = inject(EditCommands);
  protected readonly save = inject(SaveCommands);
  protected readonly query = inject(ManualModeQuery);
  protected readonly pageQuery = inject(ManualModePageQuery);
  /** Settings of what is selected close with them. */
  protected readonly panel = linkedSignal<readonly string[], SelectionPanel | undefined>({
    source: inject(ManualModeSelectionQuery).selectedNodeIds,
    computation: () => undefined,
  });
  protected readonly title = computed(() => {
    const product = this.query.selectedProduct();
    const metadata = this.query.metadata();
    const { custom } = this.pageQuery.selectedPageNode();
    return this.labelGenerator.getPrintPreviewTitle(product, metadata, custom);
  });

  protected readonly warnings = computed(
    () => {
      const pageIndexOf = pageIndexFinder(this.query.persistedData());
      const shown = this.pageQuery.pages().indexOf(this.pageQuery.selectedPageId());
      return this.projectWarnings().filter((warning) => pageIndexOf(warning) === shown);
    },
    { equal: arraysEqual },
  );
  protected readonly selectedWarning = inject(SelectedWarning);

  protected readonly selectionFrame = signal<XywhRect | undefined>(undefined, {
    equal: shallowEqual,
  });
  private readonly rotation = computed(() => this.featureDataQuery.rotatePageFeature().rotation);
  protected readonly canvasConfig: CanvasConfig = {
    components: projectNodeComponents({ showImagePlaceholders: true, showTextPlaceholders: true }),
    tools: (surface) => [
      fitTool({ kind: 'user-editable-area', margin: MARGIN, rotation: this.rotation }),
      ...editingTools(surface),
      selectionFrameTool(this.selectionFrame),
    ],
  };

  constructor() {
    listenToShortcuts();
    this.selectOnlyPhoto();
    inject(DeviceBackService).registerScreenCallback(() => this.leave());
    const isDesktop = inject(IsDisplayService).isDesktopSignal;
    // The designer of large screens shows the same page.
    effect(() => {
      if (isDesktop()) untracked(() => this.leave());
    });
  }

  protected leave(): void {
    this.deselect();
    this.location.back();
  }

  /** Without a warning, the room for it looks like that around the page. */
  protected tapBesidePage({ target, currentTarget }: Event): void {
    if (target === currentTarget) this.deselect();
  }

  private deselect(): void {
    this.selectionPersistor.clearSelectedComponents();
    this.swapPersistor.clearSwapData();
  }

  /** Where there is nothing else on the page, it is what the customer has come for. */
  private selectOnlyPhoto(): void {
    const { userEditableArea } = this.pageQuery.selectedPageAndArea();
    const [photo, ...others] = areaChildren(this.query.nodes(), userEditableArea.id).filter(
      (node) => node.common.selectable && !isPageBackgroundNode(node),
    );
    if (!photo || others.length > 0 || !isFilledPhotoNode(photo)) return;
    this.selectionPersistor.suggest(photo.id);
  }
}
