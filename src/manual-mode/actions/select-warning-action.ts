import { inject, Injectable, signal } from '@angular/core';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { remembersFor } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeSelectionPersistor } from '../view/selection';
import type { ManualModeUserActionEvent, UserAction } from './user-action';

/** Takes the customer to what a warning is about. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SelectWarningAction')
export class SelectWarningAction implements UserAction<ProjectWarning> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageChangeActions = inject(ManualModePageChangeActions);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly lastChosen = signal<ProjectWarning | undefined>(undefined, {
    equal: () => false,
  });

  readonly canExecute = signal(true);
  /** Changes also when the same warning is chosen again, as the customer may have scrolled away. */
  readonly chosen = this.lastChosen.asReadonly();

  constructor() {
    remembersFor('open-page-based', () => this.lastChosen.set(undefined));
  }

  __execute(event: ManualModeUserActionEvent, warning: ProjectWarning): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SELECT_WARNING, event);
    const document = this.query.persistedData();
    const pageIndex = pageIndexFinder(document)(warning);
    const nodeId = nodeIdOfWarning(warning, document);
    transaction(() => {
      if (pageIndex !== undefined) this.pageChangeActions.navigateToPageByIndex(pageIndex);
      if (nodeId === undefined) return;
      this.selectionPersistor.selectOnly([nodeId]);
    });
    this.lastChosen.set(warning);
  }
}

/** Goes once through the document for all its warnings. What lies on no page has no index. */
export function pageIndexFinder(
  document: ManualModeDocument,
): (warning: ProjectWarning) => number | undefined {
  const { nodes, app } = document;
  const indexes = new Map<string, number>();
  app.pages.forEach((page, index) => {
    indexes.set(page, index);
    for (const { id } of pageChildren(nodes, page)) indexes.set(id, index);
  });
  return (warning) =>
    warning.type === WarningKind.Page
      ? warning.pageIndex
      : indexes.get(nodeIdOfWarning(warning, document) ?? '');
}

/** A photo itself is found in the first frame that shows it. */
function nodeIdOfWarning(
  warning: ProjectWarning,
  { nodes }: ManualModeDocument,
): string | undefined {
  if (warning.type === WarningKind.Page) return undefined;
  if (warning.type !== WarningKind.Resource) return warning.placeableResourceId;
  return [...nodes.values()]
    .filter(isPhotoNode)
    .find(({ custom }) => custom.projectPageResource.resourceId === warning.resourceId)?.id;
}
