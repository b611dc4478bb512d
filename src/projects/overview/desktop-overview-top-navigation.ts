import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IconRedo, IconUndo } from '@/ui/icons/editor-icons';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { NavbarSaveAsActions } from '@/ui/navigation/navbar-submenu';
import { DesktopProjectEditorTopNavigation } from '@/ui/navigation/project-editor-top-navigation';
import { NavbarSaveAction } from '@/ui/navigation/save-actions';
import { OverviewActions } from './overview-actions';
import { OVERVIEW_KIND } from './overview-kind';
import { OverviewNavigation } from './overview-navigation';
import { OverviewPreviewIcon } from './overview-preview-icon';
import { ProjectTitle } from './project-title';

@Component({
  selector: 'lv-desktop-overview-top-navigation',
  imports: [
    DesktopProjectEditorTopNavigation,
    IconRedo,
    IconUndo,
    NavbarActionWithIcon,
    NavbarSaveAction,
    NavbarSaveAsActions,
    OverviewPreviewIcon,
    ProjectTitle,
    TranslatePipe,
    VerticalDivider,
  ],
  templateUrl: './desktop-overview-top-navigation.html',
})
export class DesktopOverviewTopNavigation {
  protected readonly actions = inject(OverviewActions);
  protected readonly navigation = inject(OverviewNavigation);
  protected readonly previewLabel = inject(OVERVIEW_KIND).previewLabel;
}
