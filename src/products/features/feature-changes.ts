import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { deepEqual } from '@/core/util/equality';
import type { PageBasedProjectModel, StoredFeatureData } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { type FeatureRemoval, FeatureRemovalDecision } from './feature-handler';
import { FeatureNotSupportedDialogComponent } from './feature-not-supported-dialog';
import { FeatureRules } from './feature-rules';

const { Cancel, Confirm } = FeatureRemovalDecision;

/** Puts features into projects and takes them out again, content included. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FeatureChanges')
export class FeatureChanges {
  private readonly featureRules = inject(FeatureRules);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  async defaultsOf(featureName: string): Promise<StoredFeatureData> {
    return (await this.featureRules.ruleFor(featureName).defaults?.()) ?? {};
  }

  async remove(featureName: string, project: PageBasedProjectModel): Promise<FeatureRemoval> {
    const { question, remove } = this.featureRules.ruleFor(featureName);
    const changed = (await remove?.(project)) ?? project;
    const asks = question !== undefined && !haveSameContent(project, changed);
    if (asks && !(await this.mayRemove(question))) return { action: Cancel };
    const removedCount = project.resources.length - changed.resources.length;
    this.logger.info(this, 'Removing resources for', featureName, 'Removed:', removedCount);
    const enabledFeatures = project.enabledFeatures.filter((name) => name !== featureName);
    return { action: Confirm, updatedProject: { ...changed, enabledFeatures } };
  }

  private async mayRemove(topic: string): Promise<boolean> {
    const answer = await this.portalService.openDialog(FeatureNotSupportedDialogComponent, {
      dialogContentText: this.translateService.instant(`${topic}.FEATURE_REMOVED_DIALOG_TEXT`),
    });
    return answer === DialogResult.Confirm;
  }
}

function haveSameContent(a: PageBasedProjectModel, b: PageBasedProjectModel): boolean {
  return deepEqual([a.resources, a.pageResources], [b.resources, b.pageResources]);
}
