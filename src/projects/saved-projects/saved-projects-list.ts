import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  ElementRef,
  inject,
  Injector,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { toSignalSync } from '@/core/state/query';
import { combineValues$, mapValue } from '@/core/state/value-observable';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { Tab, TabView } from '@/ui/controls/tabs/tab-view';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ActionMenu } from '@/ui/menus/action-menu';
import { ActionMenuSvgElement } from '@/ui/menus/action-menu-element';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import {
  CLOUD_PROJECT_KIND,
  LOCAL_PROJECT_KIND,
  type SavedProjectsListQuery,
} from '../contracts/saved-projects-list';
import { LocalSavedProjectsListQuery } from '../device/local-saved-projects-list';
import { ProjectActionIcon } from './project-action-icon';
import { actionsFor, type ProjectAction } from './project-actions';
import type { SavedProjectItem } from './projects-list-product-info-query';
import { SavedProjectActions } from './saved-project-actions';
import type { ChosenProjectAction } from './saved-projects-cards';
import { SavedProjectsCloudList } from './saved-projects-cloud-list';
import { SavedProjectsLocalList } from './saved-projects-local-list';

const KINDS = [LOCAL_PROJECT_KIND, CLOUD_PROJECT_KIND];

/** What is quickly there needs no loading screen. */
const PATIENCE = 200;

/** Everything the customer has saved, wherever it is, and what can be done with it. */
@Component({
  selector: 'lv-saved-projects-list',
  imports: [
    ActionMenu,
    ActionMenuSvgElement,
    LoadingScreen,
    NgTemplateOutlet,
    ProjectActionIcon,
    SavedProjectsCloudList,
    SavedProjectsLocalList,
    Tab,
    TabView,
    TranslatePipe,
  ],
  templateUrl: './saved-projects-list.html',
  styleUrl: './saved-projects-list.css',
})
@NamedLogger('SavedProjectsComponent')
export class SavedProjectsList {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly savedProjectActions = inject(SavedProjectActions);

  readonly openProject = output<SavedProjectPreview>();
  readonly changeProjectFormat = output<string>();
  readonly goToProducts = output();

  protected readonly isWeb = inject(PlatformInformationService).isWeb();
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly localKind = LOCAL_PROJECT_KIND;
  protected readonly cloudKind = CLOUD_PROJECT_KIND;
  protected readonly actionsFor = actionsFor;
  /** The one whose menu is open. */
  protected readonly selected = signal<SavedProjectItem | undefined>(undefined);
  /** The cloud may take long, or never answer, which is no reason to keep anybody from the device. */
  private readonly isEmptyHanded$ = isEmptyHanded(inject(LocalSavedProjectsListQuery));
  protected readonly isLoading = toSignal(
    this.isEmptyHanded$.asObservable().pipe(debounceTime(PATIENCE)),
    { initialValue: false },
  );

  constructor() {
    inject(Logger).info(this, 'showing saved projects');
    const route = inject(ActivatedRoute);
    const lastNavigation = toSignal(
      inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd)),
    );
    const isEmptyHanded = toSignalSync(this.isEmptyHanded$);
    afterRenderEffect(() => {
      // A link may lead to the same part again after the customer has scrolled away.
      lastNavigation();
      const kind = KINDS.find((known) => known === route.snapshot.fragment);
      // Once more when the list is there: the headings have moved.
      if (!kind || isEmptyHanded()) return;
      const heading = this.host.querySelector<HTMLElement>(`#${kind}`);
      heading?.scrollIntoView();
      heading?.focus({ preventScroll: true });
    });
  }

  /** The menu names one project and no others. */
  protected async chooseFromMenu(action: ProjectAction, { preview }: SavedProjectItem) {
    await this.perform({ action, preview, savedProjectNames: [] });
  }

  protected async perform(chosen: ChosenProjectAction): Promise<void> {
    const { action, preview } = chosen;
    const closeMenu = () => this.selected.set(undefined);
    switch (action) {
      case 'open':
        closeMenu();
        return this.openProject.emit(preview);
      case 'changeFormat':
        closeMenu();
        return this.changeProjectFormat.emit(preview.id);
      default:
        return this.keepInSight(preview.id, () =>
          this.savedProjectActions.perform({ ...chosen, action }, closeMenu),
        );
    }
  }

  /** What was renamed or copied last stands first, which can be far away. */
  private async keepInSight(projectId: string, change: () => Promise<void>): Promise<void> {
    const cards = () => [...this.host.querySelectorAll('lv-saved-project-entry')];
    const known = new Set(cards());
    await change();
    const show = () => {
      const copy = cards().find((card) => !known.has(card));
      (copy ?? cards().find(({ id }) => id === projectId))?.scrollIntoView({ block: 'nearest' });
    };
    afterNextRender({ read: show }, { injector: this.injector });
  }
}

/** While known projects are read anew, the customer can go on with them. */
function isEmptyHanded({ isLoading$, savedProjects$ }: SavedProjectsListQuery) {
  return combineValues$([isLoading$, savedProjects$]).pipe(
    mapValue(([isLoading, projects]) => isLoading && projects.length === 0),
  );
}
