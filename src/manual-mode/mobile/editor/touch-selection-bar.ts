import { Component, computed, effect, inject, input, linkedSignal, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { XywhRect } from '@/core/geometry/geometry';
import { IconMoreVertical } from '@/ui/icons/common-icons';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { Teleport } from '@/ui/toast/teleport';
import { RaisedPrintAction } from '../../actions/texts/raised-print-action';
import { ArrangeCommands } from '../../commands/arrange-commands';
import { offeredGroups } from '../../commands/command';
import { CommandSheet } from '../../commands/command-sheet';
import { SelectionCommands } from '../../commands/selection-commands';
import { SelectionBar } from '../../selection-bar/selection-bar';
import type { SelectionPanel } from '../../selection-panels/selection-panels';

/** Ends with a button for what large screens have in their menus. */
@Component({
  selector: 'lv-touch-selection-bar',
  imports: [
    CommandSheet,
    IconMoreVertical,
    NavbarActionWithIcon,
    SelectionBar,
    Teleport,
    TranslatePipe,
  ],
  template: `
    <lv-dynamic-action-menu
      [class.covered]="isMoreOpen()"
      [anchor]="anchor()"
      [(openPanel)]="openPanel"
    >
      @if (more()) {
        <lv-navbar-action-with-icon
          selectionBarButton
          [aria-label]="'COMMON.MORE' | translate"
          (dispatch)="isMoreOpen.set(true)"
        >
          <icon-more-vertical lv-navbar-action-icon />
        </lv-navbar-action-with-icon>
      }
    </lv-dynamic-action-menu>
    @if (isMoreOpen() && more(); as commands) {
      <lv-command-sheet
        *lvTeleport
        [staysOpen]="true"
        [commands]="commands"
        [source]="source"
        (closed)="isMoreOpen.set(false)"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .covered {
      visibility: hidden;
    }

    /* Beside the page, which shows what comes of each choice. */
    @media (orientation: landscape) and (height <= 500px) {
      lv-command-sheet {
        --sheet-start: 50%;
      }
    }
  `,
})
export class TouchSelectionBar {
  private readonly selection = inject(SelectionCommands);
  private readonly backgroundCommands = [
    this.selection.applyBackgroundToAll,
    this.selection.removeBackgroundFromAll,
  ];
  private readonly objectCommands = [
    this.selection.useAsBackground,
    ...inject(ArrangeCommands).stacking,
  ];

  readonly anchor = input.required<XywhRect>();
  readonly openPanel = model<SelectionPanel>();

  protected readonly source = AnalyticsEventSource.ACTION_MENU;
  protected readonly more = computed(() => {
    if (this.selection.swap.isOn?.()) return undefined;
    return [this.backgroundCommands, this.objectCommands].find((commands) =>
      offeredGroups([commands]).some((group) => group.some(({ canRun }) => canRun())),
    );
  });
  /** What is done with one thing may leave another one selected, or none. */
  protected readonly isMoreOpen = linkedSignal({ source: this.more, computation: () => false });

  constructor() {
    const { isNews } = inject(RaisedPrintAction);
    // Its settings would take the place of those with which a new text is given its look.
    effect(() => isNews.set(false));
  }
}
