import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListElement } from '@/ui/controls/lists/list';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import type { MenuEntry } from '../app-menu/menu-entry';

/** Covers the screen with a title, a way back and a column of rows. */
@Component({
  selector: 'lv-information-page',
  imports: [ListElement, Navbar, TakesLostFocus, TranslatePipe],
  template: `
    <lv-navbar
      [navbarMode]="NavbarMode.MENU"
      [navbarTitle]="titleKey() | translate"
      (back)="back.emit()"
    />
    <main lvTakesLostFocus>
      <div class="sheet">
        <div class="rows">
          @for (entry of entries(); track entry.label) {
            <lv-list-element
              [textAlignLeft]="true"
              [title]="entry.label | translate"
              (clicked)="entry.select()"
            />
          }
          <ng-content />
        </div>
      </div>
    </main>
  `,
  styles: `
    :host {
      --list-font-size: var(--text-md);

      display: flex;
      position: fixed;
      z-index: var(--layer-overlay);
      flex-direction: column;
      inset: 0;
      background: var(--color-paper);
    }

    main {
      flex: 1;
      width: 100%;
      padding: var(--space-4) max(var(--space-4), 50% - 492px)
        calc(var(--space-8) + var(--safe-area-bottom));
      overflow-y: auto;
    }

    .sheet {
      border-radius: var(--radius-lg);
      overflow: clip;
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
    }

    /* The line below the last row lies outside. */
    .rows {
      margin-bottom: -1px;
    }
  `,
})
export class InformationPage {
  /** A translation key. */
  readonly titleKey = input.required<string>();
  readonly entries = input<readonly MenuEntry[]>([]);
  readonly back = output();

  protected readonly NavbarMode = NavbarMode;
}
