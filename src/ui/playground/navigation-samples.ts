import { Component, signal } from '@angular/core';
import { IconBack } from '../icons/arrow-icons';
import { IconCheckmark } from '../icons/common-icons';
import { IconMagnet, IconUndo } from '../icons/editor-icons';
import { Navbar } from '../navigation/navbar';
import { NavbarActionV2, NavbarActionWithIcon } from '../navigation/navbar-actions';
import {
  NavbarCloseable,
  NavbarMenu,
  NavbarTransaction,
  NavbarTransaction2,
} from '../navigation/navbar-bars';
import { NavbarDesktopBack } from '../navigation/navbar-desktop-back';
import { NavbarMode } from '../navigation/navbar-modes';
import { NavbarActionWithIconAndSubmenu, NavbarSaveAsActions } from '../navigation/navbar-submenu';
import { NavbarTitle, NavbarV2 } from '../navigation/navbar-v2';
import { DesktopProjectEditorTopNavigation } from '../navigation/project-editor-top-navigation';
import { ActionMenuElementCloudSaveAsAction, NavbarSaveAction } from '../navigation/save-actions';

@Component({
  selector: 'lv-navigation-samples',
  imports: [
    ActionMenuElementCloudSaveAsAction,
    DesktopProjectEditorTopNavigation,
    IconBack,
    IconCheckmark,
    IconMagnet,
    IconUndo,
    Navbar,
    NavbarActionV2,
    NavbarActionWithIcon,
    NavbarActionWithIconAndSubmenu,
    NavbarCloseable,
    NavbarDesktopBack,
    NavbarMenu,
    NavbarSaveAction,
    NavbarSaveAsActions,
    NavbarTitle,
    NavbarTransaction,
    NavbarTransaction2,
    NavbarV2,
  ],
  templateUrl: './navigation-samples.html',
  styleUrl: './samples.css',
})
export class NavigationSamples {
  protected readonly modes = Object.values(NavbarMode);
  protected readonly last = signal('');
}
