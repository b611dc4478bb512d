import { NgComponentOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonClose } from '@/ui/controls/buttons/buttons';
import { Icon } from '@/ui/icons/icon';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import { CutOffLastElement } from '../../galleries/frame/cut-off';
import type { SelectionPanel } from '../../selection-panels/selection-panels';
import type { BottomTab } from './bottom-tabs';
import { OpenBottomTab } from './open-bottom-tab';

/** The galleries under the page, one at a time. Settings of what is selected take their place. */
@Component({
  selector: 'lv-dynamic-bottom-edit-menu',
  imports: [
    ButtonClose,
    CutOffLastElement,
    Icon,
    NgComponentOutlet,
    ScrollsSideways,
    TranslatePipe,
  ],
  templateUrl: './bottom-edit-menu.html',
  styleUrl: './bottom-edit-menu.css',
})
export class BottomEditMenu {
  private readonly openTab = inject(OpenBottomTab);

  readonly panel = input<SelectionPanel>();
  readonly panelClosed = output();

  protected readonly offered = this.openTab.offered;
  protected readonly open = this.openTab.tab;
  protected readonly made = this.openTab.made;

  protected choose(tab: BottomTab): void {
    this.openTab.choose(tab.id);
    this.panelClosed.emit();
  }
}
