import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IsDisplay } from '../display/is-display';
import { IconCloudSave, IconCloudUpload, IconSave } from '../icons/project-icons';
import { ActionMenuSvgElement } from '../menus/action-menu-element';
import { NavbarActionWithIcon } from './navbar-actions';

/** Saves a project, and shows whether it goes to the device or to the cloud. */
@Component({
  selector: 'lv-navbar-save-action',
  imports: [IconCloudSave, IconSave, IsDisplay, NavbarActionWithIcon, TranslatePipe],
  template: `
    @let label =
      (isCloudSave() ? 'PROJECTS.SAVE.CLOUD_LABEL' : 'PROJECTS.SAVE.LOCAL_LABEL') | translate;
    <lv-navbar-action-with-icon
      [disabled]="disabled()"
      [aria-label]="label"
      (dispatch)="clicked.emit()"
    >
      @if (isCloudSave()) {
        <icon-cloud-save lv-navbar-action-icon />
      } @else {
        <icon-save lv-navbar-action-icon />
      }
      <span lv-navbar-action-label *lvIsDisplay="'desktop'">{{ label }}</span>
    </lv-navbar-action-with-icon>
  `,
})
export class NavbarSaveAction {
  readonly disabled = input.required<boolean>();
  readonly isCloudSave = input.required<boolean>();
  readonly clicked = output();
}

/** Saves a project of the device in the cloud as well. */
@Component({
  selector: 'lv-action-menu-element-cloud-save-as-action',
  imports: [ActionMenuSvgElement, IconCloudUpload, TranslatePipe],
  template: `
    <lv-action-menu-svg-element
      [title]="'PROJECTS.SAVE.SAVE_AS_CLOUD' | translate"
      (clicked)="clicked.emit()"
    >
      <icon-cloud-upload />
    </lv-action-menu-svg-element>
  `,
})
export class ActionMenuElementCloudSaveAsAction {
  readonly clicked = output();
}
