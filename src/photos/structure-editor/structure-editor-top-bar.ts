import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Switch } from '@/ui/controls/choices/switch';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IsDisplay } from '@/ui/display/is-display';
import { IconCancel, IconCheckmark } from '@/ui/icons/common-icons';
import { IconRedo, IconUndo } from '@/ui/icons/editor-icons';
import { NavbarActionV2, NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { NavbarTransaction2 } from '@/ui/navigation/navbar-bars';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';

/** Above the chapters of a book and the months of a calendar while they are being put in order. */
@Component({
  selector: 'lv-structure-editor-top-bar',
  imports: [
    IconCancel,
    IconCheckmark,
    IconRedo,
    IconUndo,
    IsDisplay,
    NavbarActionV2,
    NavbarActionWithIcon,
    NavbarTitle,
    NavbarTransaction2,
    NavbarV2,
    Switch,
    TranslatePipe,
    VerticalDivider,
  ],
  templateUrl: './structure-editor-top-bar.html',
  styleUrl: './structure-editor-top-bar.css',
})
export class StructureEditorTopBarComponent {
  readonly showUnusedImages = input(true);
  readonly canUndo = input(false);
  readonly canRedo = input(false);
  readonly showUnusedImagesChange = output<boolean>();
  readonly undo = output();
  readonly redo = output();
  readonly lvCancel = output();
  readonly confirm = output();
}
