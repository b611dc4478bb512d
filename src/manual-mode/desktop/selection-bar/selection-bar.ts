import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { offset, shift } from '@floating-ui/dom';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { XywhRect } from '@/core/geometry/geometry';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { Icon } from '@/ui/icons/icon';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { PopupPosition } from '@/ui/popup/popup-position';
import { RaisedPrintAction } from '../../actions/texts/raised-print-action';
import { CommandButton } from '../../commands/command-button';
import { EditCommands } from '../../commands/edit-commands';
import { SelectionCommands } from '../../commands/selection-commands';
import { RaisedPrintPanel } from '../../selection-panels/raised-print-panel';
import { type SelectionPanel, SelectionPanels } from '../../selection-panels/selection-panels';
import { ManualModeSelectionQuery } from '../../view/selection';
import { placeInWindow, SelectionBarPanel } from './selection-bar-panel';

const DISTANCE = 8;

/** What is most often done with the only selected node, right below it. */
@Component({
  selector: 'lv-dynamic-action-menu',
  imports: [CommandButton, Icon, NavbarActionWithIcon, SelectionBarPanel, Tooltip, TranslatePipe],
  templateUrl: './selection-bar.html',
  styleUrl: './selection-bar.css',
})
export class SelectionBar {
  private readonly edit = inject(EditCommands);
  private readonly selection = inject(SelectionCommands);
  private readonly selectedNodeIds = inject(ManualModeSelectionQuery).selectedNodeIds;
  private readonly allPanels = inject(SelectionPanels).all;

  /** Where the node lies on the canvas, which is the parent of this element. */
  readonly anchor = input.required<XywhRect>();

  protected readonly source = AnalyticsEventSource.ACTION_MENU;
  protected readonly commands = computed(() =>
    this.groups.filter((group) => group.some(({ canRun }) => canRun())).flat(),
  );
  protected readonly panels = computed(() => this.allPanels.filter((panel) => panel.isOffered()));
  protected readonly openPanel = linkedSignal<readonly string[], SelectionPanel | undefined>({
    source: this.selectedNodeIds,
    computation: () => undefined,
  });

  /** The buttons of a group come and go together, so that the others keep their places. */
  private readonly groups = [
    [this.selection.zoomOut, this.selection.zoomIn],
    [this.edit.editPhoto],
    [this.edit.editText],
    [this.selection.swap],
    [this.selection.remove],
  ];

  constructor() {
    this.tellOfRaisedPrint();
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const canvas = element.parentElement ?? element;
      const position = new PopupPosition(
        {
          contextElement: canvas,
          getBoundingClientRect: () => placeInWindow(this.anchor(), canvas),
        },
        element,
        {
          placement: 'bottom',
          modifiers: [offset(DISTANCE), shift({ boundary: canvas, crossAxis: true })],
        },
      );
      destroyRef.onDestroy(() => position.destroy());
    });
  }

  private tellOfRaisedPrint(): void {
    const { isNews } = inject(RaisedPrintAction);
    effect(() => {
      const panel = this.panels().find(({ component }) => component === RaisedPrintPanel);
      if (!panel || !isNews()) return;
      isNews.set(false);
      this.openPanel.set(panel);
    });
  }

  protected toggle(panel: SelectionPanel): void {
    this.openPanel.update((open) => (open === panel ? undefined : panel));
  }
}
