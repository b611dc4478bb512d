import { computed, inject } from '@angular/core';
import { isAnyCalendariumNode } from '@/canvas/document/node-kinds';
import type { SceneTool } from '@/canvas/scene/scene';
import { contextMenuTool } from '@/canvas/tools/context-menu-tool';
import { IconLayout, IconPlusInBox } from '@/ui/icons/design-icons';
import { IconAlignLeft, IconBringToFront } from '@/ui/icons/editor-icons';
import { ArrangeCommands } from '../commands/arrange-commands';
import { BackgroundCommands } from '../commands/background-commands';
import { BorderCommands } from '../commands/border-commands';
import { CalendariumCommands } from '../commands/calendarium-commands';
import { type CommandGroups, submenu } from '../commands/command';
import { CommandMenuService } from '../commands/command-menu';
import { EditCommands } from '../commands/edit-commands';
import { PageContentCommands } from '../commands/page-content-commands';
import { PhotoCommands } from '../commands/photo-commands';
import { ManualModeAddResourcesPersistor } from '../view/add-positions';
import { ManualModeSelectionPersistor } from '../view/selection';

const KINDS = [
  'photo-resource',
  'rich-text-resource',
  'spine-text',
  'clipart-resource',
  'background-color-resource',
  'background-image-resource',
  'calendarium-resource',
  'calendarium-v2',
];

/** All that can be done where a customer clicks with the other button of the mouse. */
export function pageMenu(): SceneTool {
  const menuService = inject(CommandMenuService);
  const selectionPersistor = inject(ManualModeSelectionPersistor);
  const positionsPersistor = inject(ManualModeAddResourcesPersistor);
  const groups = pageMenuGroups();
  return contextMenuTool({
    kinds: KINDS,
    onContextMenu(event, place, node) {
      // Grids cannot be selected, and yet the menu is about them.
      if (isAnyCalendariumNode(node)) selectionPersistor.clearSelectedComponents();
      positionsPersistor.setLastContextMenuPosition(place);
      menuService.open(event, groups);
    },
  });
}

export function pageMenuGroups(): CommandGroups {
  const edit = inject(EditCommands);
  const content = inject(PageContentCommands);
  const arrange = inject(ArrangeCommands);
  const { background, isBackgroundSelected } = inject(BackgroundCommands);
  const isPlaced = computed(() => !isBackgroundSelected());
  const { canRun: canEditPhoto } = edit.editPhoto;
  return [
    [edit.copy, edit.cut, edit.paste, edit.select],
    [
      submenu({ icon: IconPlusInBox, text: 'MANUAL_MODE.CONTEXT_MENU.ADD_OBJECTS' }, [
        [edit.addText, edit.addFrame],
      ]),
      submenu({ icon: IconLayout, text: 'MANUAL_MODE.CONTEXT_MENU.PAGE' }, [
        [content.copyHalf, content.cutHalf, content.swapHalves, content.empty],
      ]),
    ],
    [edit.remove, edit.removeContent],
    [
      { ...edit.editPhoto, isOffered: canEditPhoto },
      edit.editText,
      background,
      inject(PhotoCommands).turn,
      inject(CalendariumCommands).applyToAll,
      submenu(
        {
          icon: IconBringToFront,
          text: 'MANUAL_MODE.CONTEXT_MENU.ARRANGE',
          isOffered: isPlaced,
        },
        [arrange.stacking],
      ),
      submenu(
        { icon: IconAlignLeft, text: 'MANUAL_MODE.CONTEXT_MENU.ALIGN', isOffered: isPlaced },
        [arrange.aligning, arrange.distributing],
      ),
      inject(BorderCommands).border,
    ],
  ];
}
