import { computed, inject, Injectable, type Signal, signal, type Type } from '@angular/core';
import * as icons from '@/ui/icons/editor-icons';
import { IconSelectAll } from '@/ui/icons/list-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import type { AlignObjectsDirection, DistributeDirection } from '../../actions/arrange/aligning';
import { type Command, plainCommand } from '../../commands/command';
import { REMOVING_KEYS } from '../../commands/edit-commands';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import {
  ComponentGroupEditorHistory,
  ComponentGroupEditorPersistor,
} from '../model/component-group-editor-store';
import { isGridContentNode } from '../model/grid-nodes';
import {
  bringBackward,
  bringForward,
  bringToBack,
  bringToFront,
  type Move,
} from '../model/stacking';
import { GridActions } from './grid-actions';

/** What designers of grids can do with what they have selected. */
@Injectable({ providedIn: 'root' })
export class GridCommands {
  private readonly actions = inject(GridActions);
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly persistor = inject(ComponentGroupEditorPersistor);
  private readonly history = inject(ComponentGroupEditorHistory);

  private readonly hasSelection = computed(() => this.query.selectedNodes().length > 0);
  private readonly canArrange = computed(() => this.query.selectedNodes().length > 1);
  private readonly canRestack = computed(
    () => this.hasSelection() && this.query.selectedNodes().every(isGridContentNode),
  );
  private readonly canRemove = computed(
    () =>
      this.hasSelection() &&
      this.query.selectedNodes().every(({ common }) => common.modificationFlags.deletable),
  );

  private readonly copy = {
    ...named('Kopieren', icons.IconCopy, this.canRestack, () =>
      this.actions.copySelectedNodesToClipboard(),
    ),
    shortcut: 'ctrl+c,command+c',
  };
  private readonly paste = {
    ...named(
      'Einfügen',
      icons.IconPaste,
      computed(() => this.actions.clipboard().length > 0),
      () => this.actions.pasteNodesFromClipboard(),
    ),
    shortcut: 'ctrl+v,command+v',
  };
  private readonly remove = named('Komponente Löschen', IconRemove, this.canRemove, () =>
    this.actions.removeSelectedNodes(),
  );

  readonly editing: readonly Command[] = [
    this.copy,
    this.remove,
    this.paste,
    named('Wiederherstellen', icons.IconRedo, this.history.canRedo, () => this.history.redo()),
    named('Rückgängig', icons.IconUndo, this.history.canUndo, () => this.history.undo()),
  ];

  readonly stacking: readonly Command[] = [
    this.restack('BRING_TO_FRONT', icons.IconBringToFront, bringToFront),
    this.restack('BRING_FORWARD', icons.IconBringForward, bringForward),
    this.restack('BRING_TO_BACK', icons.IconBringToBack, bringToBack),
    this.restack('BRING_BACKWARD', icons.IconBringBackward, bringBackward),
  ];

  readonly arranging: readonly Command[] = [
    this.align('Linksbündig zueinander', icons.IconAlignLeft, 'LEFT'),
    this.align('Rechtsbündig zueinander', icons.IconAlignRight, 'RIGHT'),
    this.align('Horizontal zueinander zentrieren', icons.IconAlignCenter, 'CENTER'),
    this.align('Vertikal zueinander zentrieren', icons.IconAlignMiddle, 'MIDDLE'),
    this.align('Oben zueinander ausrichten', icons.IconAlignTop, 'TOP'),
    this.align('Unten zueinander ausrichten', icons.IconAlignBottom, 'BOTTOM'),
    this.distribute('Horizontal verteilen', icons.IconDistributeHorizontally, 'HORIZONTAL'),
    this.distribute('Vertikal verteilen', icons.IconDistributeVertically, 'VERTICAL'),
  ];

  /** Keys remove what can be removed, whatever else is selected. */
  readonly byKey: readonly Command[] = [
    this.copy,
    this.paste,
    { ...this.remove, canRun: this.hasSelection, shortcut: REMOVING_KEYS },
    {
      ...named('Alles auswählen', IconSelectAll, signal(true), () => this.selectAll()),
      shortcut: 'ctrl+a,command+a',
    },
  ];

  private selectAll(): void {
    const selectable = [...this.query.nodes().values()].filter(({ common }) => common.selectable);
    this.persistor.setSelection(selectable.map(({ id }) => id));
  }

  private restack(name: string, icon: Type<unknown>, move: Move): Command {
    const look = { icon, text: `MANUAL_MODE.ACTION.${name}`, canRun: this.canRestack };
    return plainCommand(look, () => this.actions.restack(move));
  }

  private align(name: string, icon: Type<unknown>, direction: AlignObjectsDirection): Command {
    return named(name, icon, this.canArrange, () => this.actions.alignSelectedNodes(direction));
  }

  private distribute(name: string, icon: Type<unknown>, direction: DistributeDirection): Command {
    return named(name, icon, this.canArrange, () => this.actions.distributeObjects(direction));
  }
}

/** Only designers in the house see these, who all speak German. */
function named(
  name: string,
  icon: Type<unknown>,
  canRun: Signal<boolean>,
  run: () => void,
): Command {
  return { icon, name: signal(name), hint: signal(''), isOffered: signal(true), canRun, run };
}
