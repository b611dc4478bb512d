import { afterNextRender, Component, computed } from '@angular/core';
import { ElementRef, inject, Injector, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Tooltip } from '../controls/labels/tooltip';
import { IconArrowDown } from '../icons/arrow-icons';
import { IconCloudUpload, IconSave } from '../icons/project-icons';
import { ContextMenuContainer } from '../menus/context-menu-container';
import { ContextMenuOption } from '../menus/context-menu-option';
import { Popper } from '../popup/popper';
import { NavbarActionWithIcon } from './navbar-actions';

/** An action that opens a menu below itself; choosing an entry or pressing elsewhere closes it. */
@Component({
  selector: 'lv-navbar-action-with-icon-and-submenu',
  imports: [NavbarActionWithIcon, Popper, Tooltip],
  template: `
    <lv-tooltip [text]="disabled() ? disabledTooltipText() : (label() ?? undefined)">
      <lv-navbar-action-with-icon
        popperPlacement="bottom-start"
        strategy="fixed"
        [lvPopper]="isSubmenuShown()"
        [popperContent]="submenu"
        [active]="isSubmenuShown()"
        [disabled]="disabled()"
        [oneRow]="oneRow()"
        [aria-label]="label()"
        (dispatch)="open()"
      >
        <ng-content select="[lv-navbar-action-icon]" ngProjectAs="[lv-navbar-action-icon]" />
        <ng-content select="[lv-navbar-action-label]" ngProjectAs="[lv-navbar-action-label]" />
      </lv-navbar-action-with-icon>
    </lv-tooltip>
    <ng-template #submenu>
      <div class="submenu">
        <ng-content select="[lv-navbar-action-submenu]" />
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      display: inline-flex;
      position: relative;
    }

    .submenu {
      z-index: var(--layer-menu);
    }
  `,
  host: {
    '[attr.aria-label]': 'null',
    '(click)': 'closeAfterChoice($event)',
    '(document:click)': 'closeFromOutside($event)',
    '(keydown.escape)': 'isOpen.set(false)',
  },
})
export class NavbarActionWithIconAndSubmenu {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly disabled = input(false);
  readonly oneRow = input(false);
  readonly showSubmenu = input(true);
  readonly disabledTooltipText = input<string>();
  /** Where no text is placed inside it. */
  readonly label = input<string | null>(null, { alias: 'aria-label' });
  readonly dispatch = output();

  protected readonly isOpen = signal(false);
  protected readonly isSubmenuShown = computed(
    () => this.isOpen() && this.showSubmenu() && !this.disabled(),
  );

  protected open(): void {
    this.isOpen.update((isOpen) => !isOpen);
    this.dispatch.emit();
    afterNextRender(() => this.focusMenu(), { injector: this.injector });
  }

  protected closeFromOutside({ target }: Event): void {
    if (!this.host.contains(target as Node)) this.isOpen.set(false);
  }

  protected closeAfterChoice({ target }: Event): void {
    if (target instanceof Element && target.closest('[role=menuitem]')) this.isOpen.set(false);
  }

  /** The arrow keys lead through the entries of a menu, but only from within. */
  private focusMenu(): void {
    this.host.querySelector<HTMLElement>('[role=menu]')?.focus({ preventScroll: true });
  }
}

/** Where a project is saved as a new one: on this device or in the cloud. */
@Component({
  selector: 'lv-navbar-save-as-actions',
  imports: [
    ContextMenuContainer,
    ContextMenuOption,
    IconArrowDown,
    IconCloudUpload,
    IconSave,
    NavbarActionWithIconAndSubmenu,
    TranslatePipe,
  ],
  template: `
    <lv-navbar-action-with-icon-and-submenu
      [disabled]="!isCloudSaveAvailable() && !isLocalSaveAvailable()"
    >
      <icon-arrow-down lv-navbar-action-icon />
      <span lv-navbar-action-label>{{ 'CONTROLS.SAVE_AS' | translate }}</span>
      <lv-context-menu-container lv-navbar-action-submenu>
        <lv-context-menu-option
          [value]="'CONTROLS.SAVE_AS_LOCAL' | translate"
          [disabled]="!isLocalSaveAvailable()"
          (optionClicked)="localSaveClicked.emit()"
        >
          <icon-save icon />
        </lv-context-menu-option>
        <lv-context-menu-option
          [value]="'CONTROLS.SAVE_AS_CLOUD' | translate"
          [disabled]="!isCloudSaveAvailable()"
          (optionClicked)="cloudSaveClicked.emit()"
        >
          <icon-cloud-upload icon />
        </lv-context-menu-option>
      </lv-context-menu-container>
    </lv-navbar-action-with-icon-and-submenu>
  `,
})
export class NavbarSaveAsActions {
  readonly isCloudSaveAvailable = input(true);
  readonly isLocalSaveAvailable = input(true);
  readonly localSaveClicked = output();
  readonly cloudSaveClicked = output();
}
