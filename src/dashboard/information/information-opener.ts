import { inject, Injectable, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { OpenProjectHolder } from '@/projects/current-project/open-project-holder';
import { type OpenArguments, PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { InformationScreen } from './information-screen';

/** Nobody has to close a project, or to begin an analysis anew, for something to read. */
@Injectable({ providedIn: 'root' })
export class InformationOpener {
  private readonly router = inject(Router);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);

  async open<Data = void>(
    navigate: () => Promise<unknown>,
    loadScreen: () => Promise<Type<InformationScreen<Data>>>,
    ...data: OpenArguments<Data>
  ): Promise<void> {
    if (!this.isWorkOpen()) {
      await navigate();
      return;
    }
    const screen = await this.failureNotice.watch(loadScreen);
    if (screen) await this.portalService.openDialog(screen, ...data);
  }

  private isWorkOpen(): boolean {
    const isAnalyzing = this.router.url.startsWith(`/${RouteNames.ImageAnalysis}`);
    return isAnalyzing || this.openProjectHolder.record !== undefined;
  }
}
