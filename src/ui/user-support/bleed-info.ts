import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { Navbar } from '../navigation/navbar';
import { NavbarMode } from '../navigation/navbar-modes';

/** The longer explanation of why pages are trimmed. */
@Component({
  selector: 'lv-bleed-info',
  imports: [Navbar, TranslatePipe],
  template: `
    <lv-navbar
      [navbarTitle]="'BLEED.TITLE' | translate"
      [navbarMode]="navbarMode"
      (back)="location.back()"
    />
    <main>
      <h2>{{ 'BLEED.MORE.TITLE' | translate }}</h2>
      <p>{{ descriptionKey && (descriptionKey | translate) }}</p>
    </main>
  `,
  styles: `
    main {
      display: grid;
      gap: var(--space-4);
      max-width: 65ch;
      margin: 0 auto;
      padding: var(--space-6);
    }

    p {
      white-space: pre-line;
    }
  `,
})
@NamedLogger('BleedInfoComponent')
export class BleedInfoComponent {
  protected readonly location = inject(Location);
  protected readonly navbarMode = NavbarMode.MENU;
  protected readonly descriptionKey =
    inject(ActivatedRoute).snapshot.queryParamMap.get('descriptionKey') ?? '';

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.location.back());
    inject(Logger).info(this, 'showing bleed information');
  }
}
