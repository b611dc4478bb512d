import { Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { PortalService } from '@/ui/portal/portal-service';
import { ImageDetailChoices } from './image-detail-choices';
import { type ImageDetailMenu, ImageDetailMenus, ImageDetailQuery } from './image-detail-contracts';

/** What the product offers for the photo on screen. A photo on the cover can only be edited. */
@Component({
  selector: 'lv-image-detail-bar',
  imports: [ImageDetailChoices, NavbarActionWithIcon, TranslatePipe],
  template: `
    @for (menu of menus(); track menu) {
      <lv-navbar-action-with-icon
        [active]="menu === openMenu()"
        [disabled]="!menu.component && !canEdit()"
        (dispatch)="choose(menu)"
      >
        <span lv-navbar-action-icon aria-hidden="true" [class]="menu.iconClass"></span>
        <span lv-navbar-action-label>{{ menu.label | translate }}</span>
      </lv-navbar-action-with-icon>
    }
    @if (openMenu(); as menu) {
      <lv-image-detail-choices [menu]="menu" (closed)="openMenu.set(undefined)" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
    }

    [lv-navbar-action-icon] {
      font-size: 24px;
      line-height: 1;
    }
  `,
  host: { '(document:pointerdown)': 'closeUnlessInside($event)' },
})
export class ImageDetailBar {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly portalService = inject(PortalService);
  private readonly coverSide = inject(ImageDetailQuery).coverSide;
  private readonly allMenus = inject(ImageDetailMenus).menus;

  readonly canEdit = input(true);
  readonly editImage = output();

  protected readonly openMenu = signal<ImageDetailMenu | undefined>(undefined);
  protected readonly menus = computed(() =>
    this.allMenus.filter(({ component }) => !component || this.coverSide() === undefined),
  );

  /** Whatever was pressed does its work all the same. A dialog may belong to the menu. */
  protected closeUnlessInside({ target }: Event): void {
    if (this.element.contains(target as Node) || this.portalService.isAnyOverlayOpen()) return;
    this.openMenu.set(undefined);
  }

  protected choose(menu: ImageDetailMenu): void {
    const isOpen = menu === this.openMenu();
    this.openMenu.set(menu.component && !isOpen ? menu : undefined);
    if (!menu.component) this.editImage.emit();
  }
}
