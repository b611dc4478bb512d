import { inject, Injectable } from '@angular/core';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { areaOfNode } from '@/canvas/document/page-nodes';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { ProjectOpenException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { err, ok, type Result } from '@/core/result';
import { isPagedProduct } from '@/model/project/product';
import type { FrontendProject } from '@/model/project/project';
import { isBookOrCalendarProject, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { AutomaticModeToManualModeActions } from '@/projects/contracts/automatic-mode-to-manual-mode-actions';
import { ProjectSaveStatus } from '@/projects/contracts/storage-place';
import { ProjectModelUpdateService } from '@/projects/opening/project-model-update-service';
import type { PagedProject } from '@/projects/paged-projects/paged-project-query';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { ShownFonts } from '@/resources/fonts/shown-fonts';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { UserActionRunner } from '../../actions/user-action-runner';
import { mergeDuplicatePhotos } from '../../document/mapping/project-gallery';
import { withNodes } from '../../document/node-changes';
import { WholeContent } from '../../pages/whole-content';
import {
  canLayOutConvertedSide,
  initializeSmartLayoutPageSettings,
} from '../../smart-layout/smart-layout-settings';
import { ManualModeRichTextNormalizerService } from '../../texts/rich-text-normalizer-service';
import {
  ManualModeInitializationActions,
  type PreparedProject,
  withMetadata,
} from '../manual-mode-initialization-actions';
import { DefaultSaveAction } from '../saving/save-actions';
import { AutomaticModeBackup } from './automatic-mode-backup';
import { AutomaticProjectConversion } from './automatic-project-conversion';
import type { ManualModeInitializationAnswer } from './initialization-dialog';

type Outcome = Result<DialogOutcome>;

const SUCCESS: Outcome = ok(DialogOutcome.Success);
const CANCEL: Outcome = ok(DialogOutcome.Cancel);
const WITHOUT_COPY: ManualModeInitializationAnswer = {
  type: 'confirmed',
  saveAutomaticModeProject: false,
};

/** Opens the project of another designer in the manual mode. Its own stores stay as they are. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AutomaticModeToManualModeActions')
export class AutomaticModeToManualModeActionsImpl implements AutomaticModeToManualModeActions {
  private readonly backup = inject(AutomaticModeBackup);
  private readonly conversion = inject(AutomaticProjectConversion);
  private readonly projectModelUpdateService = inject(ProjectModelUpdateService);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly defaultSaveAction = inject(DefaultSaveAction);
  private readonly wholeContent = inject(WholeContent);
  private readonly normalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly shownFonts = inject(ShownFonts);
  private readonly runner = inject(UserActionRunner);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly logger = inject(Logger);

  async initializeFromAutomaticMode(
    project: FrontendProject | undefined,
    product: ProductData,
    asksForBackup: boolean,
  ): Promise<Outcome> {
    const event = { product: project?.productKey };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SWITCH_TO_MANUAL_MODE, event);
    if (!project) return err(new ProjectOpenException('Project cannot be undefined'));
    if (!isPagedProject(project)) return this.refuse(`project of type ${project.projectType}`);
    if (!isPagedProduct(product)) return this.refuse(`product of type ${product.type}`);
    // They keep the size that is measured now.
    if (hasTitles(project) && !(await this.shownFonts.require())) return CANCEL;

    const answer = asksForBackup
      ? await this.backup.handleAutomaticModeBackup(project)
      : WITHOUT_COPY;
    if (answer.type === 'canceled') return CANCEL;
    const converted = await this.upToDate(await this.conversion.convert(project, product));
    const prepared =
      converted && (await this.initializationActions.prepare(converted, product, false));
    if (!prepared) return CANCEL;
    const { lastSavedDate } = project;
    const printable = await this.withPrintableTitles(prepared, product);
    const opened = withMetadata(withSmartLayout(printable, product), { lastSavedDate });
    this.initializationActions.fillStores(opened, true);
    return answer.saveAutomaticModeProject ? this.replaceSaved(project.id) : SUCCESS;
  }

  private refuse(what: string): Outcome {
    const error = new ProjectOpenException(`Cannot use ${what} in manual mode.`);
    this.logger.error(this, 'could not convert to MM', error);
    return err(error);
  }

  /** Answers nothing when the customer ends it. */
  private async upToDate(
    converted: PageBasedProjectModel,
  ): Promise<PageBasedProjectModel | undefined> {
    const result = await this.projectModelUpdateService.applyProjectChanges(converted);
    if (result.type === 'err' || result.value.type === 'initial-project-handling-cancel') {
      return undefined;
    }
    const { updatedProject } = result.value;
    if (isPageBasedProjectModel(updatedProject)) return mergeDuplicatePhotos(updatedProject);
    throw new ProjectOpenException('could not convert to MM because project is not pageBased');
  }

  /** Titles have boxes as wide as the cover, and a raised one so near to the edge can't be ordered. */
  private async withPrintableTitles(
    prepared: PreparedProject,
    product: ProductData,
  ): Promise<PreparedProject> {
    const { document } = prepared;
    const raisedPrint = this.normalizerService.getRaisedPrintAddOnOptionRef(product);
    const titles = [...document.nodes.values()].filter(isRaisedTextNode).map((title) => {
      const area = areaOfNode(document.nodes, title.id);
      return area ? this.wholeContent.titleOnPage(title, area, raisedPrint?.minFontSize) : title;
    });
    const nodes = withNodes(document.nodes, await Promise.all(titles));
    return { ...prepared, document: { ...document, nodes } };
  }

  /** The automatic project lives on in its copy. */
  private async replaceSaved(projectId: string): Promise<Outcome> {
    if (!(await this.projectCrudService.hasExistingSave(projectId, true))) return SUCCESS;
    const event = { source: AnalyticsEventSource.AUTOMATIC_MODE_TO_MANUAL_MODE };
    const result = await this.runner.run(this.defaultSaveAction, event);
    const isSaved = result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
    return isSaved ? SUCCESS : CANCEL;
  }
}

function isPagedProject(project: FrontendProject): project is PagedProject {
  return isBookOrCalendarProject(project);
}

function hasTitles({ library }: PagedProject): boolean {
  return library.some(({ resource }) => isSimpleTextResource(resource) && resource.text !== '');
}

/** Photos are laid out by themselves wherever that tears nothing apart. */
function withSmartLayout(prepared: PreparedProject, product: ProductData): PreparedProject {
  const { nodes, app } = prepared.document;
  const { featureData } = app.metadata;
  const canLayOut = canLayOutConvertedSide(nodes);
  const smartLayout = initializeSmartLayoutPageSettings(app.pages, nodes, product, canLayOut);
  return withMetadata(prepared, { featureData: { ...featureData, smartLayout } });
}
