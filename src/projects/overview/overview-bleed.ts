import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, ElementRef, afterNextRender, inject, resource, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { RouteNames } from '@/core/routes';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { Safe } from '@/ui/pipes/safe';
import { FtusStepCompleter } from '@/ui/user-support/ftus-step-component';

/** Shows with a picture that the edges of printed pages are trimmed. */
@Component({
  selector: 'lv-generic-ftus-overview-bleed',
  imports: [ButtonPrimary, Safe, TranslatePipe],
  templateUrl: './overview-bleed.html',
  styleUrl: './overview-bleed.css',
  hostDirectives: [CdkTrapFocus],
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    'aria-labelledby': 'bleed-title',
    '(document:keydown.escape)': 'done()',
  },
})
export class GenericFtusOverviewBleed extends FtusStepCompleter {
  private readonly router = inject(Router);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly okButton = viewChild('ok', { read: ElementRef<HTMLElement> });
  protected readonly image = resource({
    params: () => this.ftusStep?.bleedImageResource,
    loader: ({ params }) => this.staticResourceService.getResourceUrl(params),
  });

  constructor() {
    super();
    inject(DeviceBackService).registerDialogCallback(() => this.done());
    afterNextRender(() => this.okButton()?.nativeElement.focus({ preventScroll: true }));
  }

  /** Leaves the answer open: the step comes back until it was confirmed. */
  protected navigateToBleedDetail(): void {
    const [address = ''] = this.router.url.split('?');
    const [, screen = ''] = address.split('/');
    void this.router.navigate([screen, RouteNames.BleedInfo], {
      queryParams: { descriptionKey: this.ftusStep?.infoDescriptionKey },
    });
  }
}
