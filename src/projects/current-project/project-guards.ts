import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { createNamedLogger } from '@/core/logger/logger';
import { leaveInTurn } from './leave-queue';
import { OpenProjectHolder } from './open-project-holder';
import { OpenProjectSession } from './open-project-session';

const logger = createNamedLogger('hasActiveProjectGuard');

/** A designer without a project has nothing to show, as after a reload. */
export const hasActiveProjectGuard: CanActivateFn = (_route, { url }) => {
  if (inject(OpenProjectHolder).record) return true;
  logger.info(`Navigation to ${url} stopped. No current project.`);
  return inject(Router).createUrlTree(['/']);
};

/** Stands on the route of each designer. */
export const unsavedChangesGuard = leaveInTurn<unknown>((_screen, _route, _state, next) =>
  inject(OpenProjectSession).mayLeave(next),
);
