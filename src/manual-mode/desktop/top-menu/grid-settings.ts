import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MM } from '@/core/geometry/units';
import { Switch } from '@/ui/controls/choices/switch';
import { InputNumberV3 } from '@/ui/controls/numbers/input-number-v3';
import { IconGrid } from '@/ui/icons/list-icons';
import { NavbarActionWithIconAndSubmenu } from '@/ui/navigation/navbar-submenu';
import { ColorPickerPopup } from '../../colors/color-picker-popup';
import { ManualModeGridPersistor, ManualModeGridQuery } from '../../view/grid';

const [MIN_SPACE, MAX_SPACE] = [1, 100];

/** Shows a grid on the page, and says how it looks. */
@Component({
  selector: 'lv-top-menu-grid',
  imports: [
    ColorPickerPopup,
    IconGrid,
    InputNumberV3,
    NavbarActionWithIconAndSubmenu,
    Switch,
    TranslatePipe,
  ],
  templateUrl: './grid-settings.html',
  styleUrl: './grid-settings.css',
})
export class GridSettings {
  protected readonly grid = inject(ManualModeGridQuery).state;
  protected readonly persistor = inject(ManualModeGridPersistor);
  protected readonly min = MIN_SPACE;
  protected readonly max = MAX_SPACE;

  /** The field tells of every digit that is typed. */
  protected changeSpace(space: number): void {
    if (space >= MIN_SPACE && space <= MAX_SPACE) this.persistor.setSpaceInMM(MM(space));
  }
}
