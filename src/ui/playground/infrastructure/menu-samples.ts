import { Component, inject, signal } from '@angular/core';
import { ButtonSecondary } from '../../controls/buttons/buttons';
import { IconInfo } from '../../icons/common-icons';
import { IconCloudSave, IconRemove } from '../../icons/project-icons';
import { ActionMenu } from '../../menus/action-menu';
import { ActionMenuElement, ActionMenuSvgElement } from '../../menus/action-menu-element';
import { Banner } from '../../menus/banner';
import { ContextMenuContainer } from '../../menus/context-menu-container';
import { ContextMenuOption } from '../../menus/context-menu-option';
import { ContextMenuService } from '../../menus/context-menu-service';
import { ToastService } from '../../toast/toast-service';

@Component({
  selector: 'lv-sample-context-menu',
  imports: [ContextMenuContainer, ContextMenuOption, IconRemove],
  template: `
    <lv-context-menu-container>
      <lv-context-menu-option value="Kopieren" (optionClicked)="toast.displayMessage('Kopiert')" />
      <lv-context-menu-option value="Einfügen" [disabled]="true" />
      <lv-context-menu-option value="Anordnen" [isSubmenu]="true">
        <lv-context-menu-option value="Ganz nach vorne" />
        <lv-context-menu-option value="Ganz nach hinten" />
      </lv-context-menu-option>
      <lv-context-menu-option value="Entfernen"><icon-remove icon /></lv-context-menu-option>
    </lv-context-menu-container>
  `,
})
class SampleContextMenu {
  protected readonly toast = inject(ToastService);
}

@Component({
  selector: 'lv-menu-samples',
  imports: [
    ActionMenu,
    ActionMenuElement,
    ActionMenuSvgElement,
    Banner,
    ButtonSecondary,
    IconCloudSave,
    IconInfo,
  ],
  template: `
    <lv-banner>
      <icon-info icon />
      <div content>Tippe auf ein Foto, um es zu drehen oder zuzuschneiden.</div>
    </lv-banner>
    <div class="row">
      <button lv-button-secondary type="button" (click)="isMenuOpen.set(true)">Action menu</button>
      <div class="field" tabindex="0" (contextmenu)="openContextMenu($event)">
        Right click for a context menu
      </div>
    </div>
    @if (isMenuOpen()) {
      <lv-action-menu (closed)="isMenuOpen.set(false)">
        <lv-action-menu-element title="Öffnen" iconClass="designer-icon-folder" />
        <lv-action-menu-element title="Umbenennen" iconClass="designer-icon-pen" />
        <lv-action-menu-svg-element title="In der Cloud speichern"
          ><icon-cloud-save
        /></lv-action-menu-svg-element>
        <lv-action-menu-element title="Format wechseln" [disabled]="true" />
      </lv-action-menu>
    }
  `,
  styleUrl: '../samples.css',
})
export class MenuSamples {
  private readonly contextMenuService = inject(ContextMenuService);
  protected readonly isMenuOpen = signal(false);

  protected openContextMenu(event: MouseEvent): void {
    event.preventDefault();
    event.stopPropagation();
    const { clientX: x, clientY: y } = event;
    this.contextMenuService.createContextMenu(SampleContextMenu, undefined, { x, y });
  }
}
