import { Component, effect, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserQuery } from '@/backend/session/user-store';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { toSignalSync } from '@/core/state/query';
import { Spinner } from '@/ui/controls/status/spinner';
import { CloudListFailure } from '../cloud/list/cloud-saved-project-store';
import {
  CloudSavedProjectsListActions,
  CloudSavedProjectsListQuery,
} from '../cloud/list/cloud-saved-projects-list';
import type { SavedProjectItem } from './projects-list-product-info-query';
import { type ChosenProjectAction, SavedProjectsCards } from './saved-projects-cards';

/** The projects in the customer's account. */
@Component({
  selector: 'lv-saved-projects-cloud-list',
  imports: [SavedProjectsCards, Spinner, TranslatePipe],
  templateUrl: './saved-projects-cloud-list.html',
  styles: `
    .note {
      display: grid;
      gap: var(--space-4);
      justify-items: center;
      max-width: 470px;
      margin-inline: auto;
      padding-block: var(--space-6);
      text-align: center;
    }

    /* What is quickly there needs no sign of waiting. */
    .waiting {
      animation: appear var(--duration-normal) 200ms backwards;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class SavedProjectsCloudList {
  private readonly query = inject(CloudSavedProjectsListQuery);
  private readonly actions = inject(CloudSavedProjectsListActions);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly userLoginActions = inject(UserLoginActions);

  readonly actionChosen = output<ChosenProjectAction>();
  readonly openProjectOptions = output<SavedProjectItem>();

  protected readonly failures = CloudListFailure;
  protected readonly currentUser = inject(UserQuery).currentUser;
  protected readonly projects = toSignalSync(this.query.savedProjects$);
  protected readonly isLoading = toSignalSync(this.query.isLoading$);
  protected readonly failure = toSignalSync(this.query.failure$);

  constructor() {
    effect(() => {
      this.currentUser();
      this.load();
    });
  }

  protected isOnline(): boolean {
    return this.networkConnectionApi.hasInternetConnection();
  }

  protected load(): void {
    if (this.isOnline()) void this.actions.loadProjectList();
  }

  protected async signIn(): Promise<void> {
    await this.userLoginActions.login();
  }
}
