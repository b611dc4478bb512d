import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import type { Section } from '@/model/project/layout';
import { StructureEditorNavigation } from '@/photos/structure-editor/structure-editor-navigation';
import { ActionMenu } from '@/ui/menus/action-menu';
import { ActionMenuElement } from '@/ui/menus/action-menu-element';
import { PhotobookStructureEditorActions } from './photobook-structure-editor-actions';

/** What can be done with a chapter, on displays that have no room for it beside the title. */
@Component({
  selector: 'lv-structure-editor-actions',
  imports: [ActionMenu, ActionMenuElement, TranslatePipe],
  template: `
    <lv-action-menu (closed)="closed.emit()">
      <lv-action-menu-element
        iconClass="designer-icon-plus"
        [title]="'IMAGE.ADD.TITLE' | translate"
        (clicked)="addImages()"
      />
      <lv-action-menu-element
        iconClass="designer-icon-palette"
        [title]="'STRUCTURE.CHAPTER.DESIGN' | translate"
        (clicked)="design()"
      />
      <lv-action-menu-element
        iconClass="designer-icon-trash"
        [title]="'STRUCTURE.CHAPTER.REMOVE.NAME' | translate"
        (clicked)="remove()"
      />
    </lv-action-menu>
  `,
})
export class StructureEditorActionsComponent {
  private readonly actions = inject(PhotobookStructureEditorActions);
  private readonly navigation = inject(StructureEditorNavigation);

  readonly section = input.required<Section>();
  readonly closed = output();

  protected addImages(): void {
    this.closed.emit();
    this.actions.trackAddingImages();
    void this.navigation.open(RouteNames.AddImages, { sectionId: this.section().id });
  }

  protected design(): void {
    this.closed.emit();
    void this.navigation.open(RouteNames.SectionDesignSettings, { sectionId: this.section().id });
  }

  protected remove(): void {
    this.closed.emit();
    void this.actions.deleteSection(this.section());
  }
}
