import { Component, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { UserSupportFlags } from '@/core/user-support';
import { Banner } from '../menus/banner';

/** Stays until the customer has confirmed it, and then never comes back on this device. */
@Component({
  selector: 'lv-one-time-hint',
  imports: [Banner, TranslatePipe],
  template: `
    @if (isShown()) {
      <lv-banner>
        <ng-content select="[icon]" ngProjectAs="[icon]" />
        <div class="hint" content>
          <div><ng-content /></div>
          <button type="button" lv-button-secondary (click)="dismiss()">
            {{ confirmLabel() | translate }}
          </button>
        </div>
      </lv-banner>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:empty) {
      display: none;
    }

    lv-banner {
      border-radius: inherit;
    }

    .hint {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class OneTimeHint {
  private readonly cacheApi = inject(CacheApi, { optional: true });

  /** Remembers that the hint was confirmed; several may share one. */
  readonly flag = input.required<UserSupportFlags>();
  /** A translation key. */
  readonly confirmLabel = input('COMMON.CONFIRM');

  protected readonly isShown = signal(false);

  constructor() {
    effect(() => void this.showIfNew(this.flag()));
  }

  async dismiss(): Promise<void> {
    this.isShown.set(false);
    await this.cacheApi?.setValue(CacheDomain.APP_INFO, this.flag(), 'true');
  }

  private async showIfNew(flag: UserSupportFlags): Promise<void> {
    const known = await this.cacheApi?.getValue(CacheDomain.APP_INFO, flag);
    this.isShown.set(!!this.cacheApi && known !== 'true');
  }
}
