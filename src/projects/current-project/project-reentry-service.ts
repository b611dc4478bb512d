import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { PROJECT_REENTRY_HANDLER } from '../contracts/project-reentry-handler';
import { ServiceLoader } from '../entries/service-loader';
import { OpenProjectHolder } from './open-project-holder';

/** The query parameter with the purpose of the upload that the customer comes back to. */
export const FORWARD_TO = 'forwardTo';

/** Goes on with an upload when its designer is entered for that, even if it was open already. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectReentryService')
export class ProjectReentryService {
  private readonly entries = inject(PROJECT_REENTRY_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);
  private readonly holder = inject(OpenProjectHolder);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);

  /** Guards would not do: none runs for a new query on the same route. */
  listen(): void {
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(() => void this.onProjectReentry());
  }

  private async onProjectReentry(): Promise<void> {
    const project = this.holder.current;
    const address = this.router.parseUrl(this.router.url);
    const { [FORWARD_TO]: purpose, ...queryParams } = address.queryParams;
    if (!project || !purpose) return;
    try {
      // Otherwise each return to this address would upload and order again.
      address.queryParams = queryParams;
      await this.router.navigateByUrl(address, { replaceUrl: true });
      const handlers = await this.loader.loadAllFor(this.entries, purpose as SavePurpose);
      for (const handler of handlers) await handler.resume(await project.toStored());
    } catch (error) {
      this.logger.error(this, 'failed to go on with', purpose, error);
    }
  }
}
