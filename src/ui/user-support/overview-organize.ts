import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { TakesLostFocus } from '../directives/takes-lost-focus';
import { IsDisplayService } from '../display/is-display-service';
import { FtusAnswer, FtusStepCompleter } from './ftus-step-component';
import { FtusPointer } from './pointer';

/** Points from the pages of a project to the screen where its photos are put in order. */
@Component({
  selector: 'lv-ftus-overview-organize',
  imports: [FtusPointer, TakesLostFocus, TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled lvTakesLostFocus (click)="done()">
      @if (ftusStep; as step) {
        <lv-ftus-pointer [attr.data-placement]="isDesktop() ? 'right' : 'top'">
          {{ step.descriptionKey | translate }}
        </lv-ftus-pointer>
      }
    </button>
  `,
  styleUrl: './overview-organize.css',
})
export class FtusOverviewOrganize extends FtusStepCompleter {
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  constructor() {
    super();
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.completer.resolve(FtusAnswer.ABORT));
  }
}
