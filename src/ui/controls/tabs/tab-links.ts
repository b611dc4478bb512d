import { Component, computed, inject, input } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

export interface TabLink {
  /** A translation key. */
  readonly title: string;
  readonly route: string;
}

/** Tabs that lead to screens of their own; each of these brings its own bar. */
@Component({
  selector: 'lv-tab-links',
  imports: [RouterLink, TranslatePipe],
  template: `
    @if (tabs().length > 1) {
      <nav>
        @for (tab of tabs(); track tab.route) {
          <a
            class="title"
            [class.active]="tab.title === shownTab()"
            [attr.aria-current]="tab.title === shownTab() ? 'page' : null"
            [routerLink]="tab.route"
          >
            {{ tab.title | translate }}
          </a>
        }
      </nav>
    }
  `,
  styleUrl: './tab-titles.css',
  styles: `
    :host {
      height: auto;
      border: 0;
    }

    nav {
      display: flex;
      flex: 1;
      height: 48px;
      border-bottom: 1px solid var(--color-line);
    }
  `,
})
export class TabLinks {
  private readonly address = inject(Router).url;

  readonly tabs = input.required<readonly TabLink[]>();
  readonly activeTab = input<string>();

  protected readonly shownTab = computed(
    () => this.tabs().find(({ route }) => this.address.includes(route))?.title ?? this.activeTab(),
  );
}
