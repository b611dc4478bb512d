import { afterNextRender, Component, computed, DestroyRef } from '@angular/core';
import { ElementRef, inject, input, model } from '@angular/core';
import { flip, offset, shift } from '@floating-ui/dom';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { XywhRect } from '@/core/geometry/geometry';
import { clampRectToSize, xywhRectToCornerRect } from '@/core/geometry/rectangles';
import { PopupPosition } from '@/ui/popup/popup-position';
import { type Command, plainCommand } from '../commands/command';
import { CommandButton } from '../commands/command-button';
import { EditCommands } from '../commands/edit-commands';
import { SelectionCommands } from '../commands/selection-commands';
import { type SelectionPanel, SelectionPanels } from '../selection-panels/selection-panels';
import { ManualModeSelectionQuery } from '../view/selection';

const DISTANCE = 8;

/** Where on the screen something is seen of which the place on the canvas is known. */
export function placeInWindow(place: XywhRect, canvas: Element): DOMRect {
  const room = canvas.getBoundingClientRect();
  const { topLeft, bottomRight } = clampRectToSize(xywhRectToCornerRect(place), room);
  const [width, height] = [bottomRight.x - topLeft.x, bottomRight.y - topLeft.y];
  return new DOMRect(room.x + topLeft.x, room.y + topLeft.y, width, height);
}

/**
 * What is most often done with the selection, right below it. Screens put their own buttons behind
 * it, and show the panel that is open where they have room for it.
 */
@Component({
  selector: 'lv-dynamic-action-menu',
  imports: [CommandButton, TranslatePipe],
  templateUrl: './selection-bar.html',
  styleUrl: './selection-bar.css',
})
export class SelectionBar {
  private readonly edit = inject(EditCommands);
  private readonly selection = inject(SelectionCommands);
  private readonly panels = inject(SelectionPanels);
  private readonly isBackgroundSelected = inject(ManualModeSelectionQuery).isBackgroundSelected;

  /** Where the selection lies in the positioned element around this one, which the bar never leaves. */
  readonly anchor = input.required<XywhRect>();
  readonly openPanel = model<SelectionPanel>();

  protected readonly source = AnalyticsEventSource.ACTION_MENU;
  protected readonly zooms = [this.selection.zoomOut, this.selection.zoomIn];
  private readonly isSwapping = computed(() => this.selection.swap.isOn?.() ?? false);
  /** Below it may lie the photo to swap it with. On a background, that may lie in the middle. */
  private readonly liesOnSelection = computed(
    () => this.isSwapping() && !this.isBackgroundSelected(),
  );
  protected readonly commands = computed(() => {
    if (this.isSwapping()) return [this.selection.swap];
    return this.groups.filter((group) => group.some(({ canRun }) => canRun())).flat();
  });

  /** The buttons of a group come and go together, so that the others keep their places. */
  private readonly groups = [
    this.zooms,
    [this.opening(this.panels.transparency)],
    [this.edit.editPhoto],
    [this.opening(this.panels.raisedPrint)],
    [this.edit.editText],
    [this.selection.swap],
    [this.opening(this.panels.color)],
    [this.selection.remove],
  ];

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const room = element.offsetParent ?? element;
      const position = new PopupPosition(
        {
          contextElement: room,
          getBoundingClientRect: () => placeInWindow(this.anchor(), room),
        },
        element,
        {
          placement: 'bottom',
          modifiers: [
            offset(({ rects: { reference, floating } }) =>
              this.liesOnSelection() ? -(reference.height + floating.height) / 2 : DISTANCE,
            ),
            flip({ boundary: room }),
            shift({
              boundary: room,
              crossAxis: true,
              padding: { left: DISTANCE, right: DISTANCE },
            }),
          ],
        },
      );
      const roomSize = new ResizeObserver(() => position.update());
      roomSize.observe(room);
      destroyRef.onDestroy(() => {
        roomSize.disconnect();
        position.destroy();
      });
    });
  }

  private opening(panel: SelectionPanel): Command {
    const { icon, text, isOffered: canRun } = panel;
    const isOn = computed(() => this.openPanel() === panel);
    return plainCommand({ icon, text, canRun, isOn }, () =>
      this.openPanel.set(isOn() ? undefined : panel),
    );
  }
}
