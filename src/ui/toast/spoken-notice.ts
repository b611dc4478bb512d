import { LiveAnnouncer } from '@angular/cdk/a11y';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';

/** Tells screen readers what is otherwise only seen. */
@Injectable({ providedIn: 'root' })
export class SpokenNotice {
  private readonly liveAnnouncer = inject(LiveAnnouncer);
  private readonly translateService = inject(TranslateService);

  constructor() {
    // On the next screen a reader would come upon what was said about this one.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.tell(''));
  }

  translateAndTell(key: string, values?: object): void {
    this.tell(String(this.translateService.instant(key, values)));
  }

  tell(message: string): void {
    void this.liveAnnouncer.announce(message);
  }
}
