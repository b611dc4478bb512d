import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AppEntryPointService } from '@/backend/navigation/app-entry-point-service';
import { isConnectionFailure } from '@/backend/http/backend-failure';
import { isClientTooOld } from '@/backend/http/client-too-old';
import { SilentLine } from '@/backend/http/silent-line';
import { VersionCheckService } from '@/backend/rest/version-check-service';
import { CancellationToken } from '@/core/async/cancellation-token';
import { CacheDomain } from '@/core/cache-domains';
import {
  InternetConnectionDeclineException,
  isMissingPart,
  isNoDiskSpaceException,
} from '@/core/errors';
import { clamp } from '@/core/geometry/geometry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { RouteNames } from '@/core/routes';
import { appLocale } from '@/core/tenant';
import { UserSupportFlags } from '@/core/user-support';
import { NativeAnalyticsPermissionService } from '@/platform/consent/native-analytics-permission-service';
import { MigrationService } from '@/platform/migrations/migration-service';
import { FIRST_VERSION } from '@/platform/settings/mobile-version-api';
import { OnboardingService } from '@/ui/user-support/onboarding-service';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { PostResourceDownloadService } from '../post-resource-download';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { totalDownloadSize } from '../update/resource-change';
import { StaticResourceUpdateService } from '../update/static-resource-update-service';
import { InitialResourceDownload, type PendingDownload } from './initial-resource-download';
import { StartQuestions } from './start-questions';

/**
 * Leads from the start of the application to its first real screen. A step that hands over to a
 * retry, or gives the country up, ends the run it belongs to.
 */
@Injectable()
@NamedLogger('NativeResourceDownloadComponent')
export class StartSequence {
  private readonly logger = inject(Logger);
  private readonly silentLine = inject(SilentLine);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly router = inject(Router);
  private readonly locale = inject(appLocale);
  private readonly translateService = inject(TranslateService);
  private readonly questions = inject(StartQuestions);
  private readonly appInfoApi = inject(AppInfoApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly versionApi = inject(VersionApi);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly analyticsPermissionService = inject(NativeAnalyticsPermissionService);
  private readonly migrationService = inject(MigrationService);
  private readonly versionCheckService = inject(VersionCheckService);
  private readonly download = inject(InitialResourceDownload);
  private readonly updateService = inject(StaticResourceUpdateService);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly repository = inject(NativeAvailableVersionedResourceMetadataRepository);
  private readonly postResourceDownloadService = inject(PostResourceDownloadService);
  private readonly appEntryPointService = inject(AppEntryPointService);
  private readonly onboardingService = inject(OnboardingService);
  private cancellation = new CancellationToken();

  /** From 0 to 100; missing until there is something to count. */
  readonly progress = signal<number | undefined>(undefined);
  readonly progressLabelKey = signal('COMMON.DOWNLOAD');
  readonly cancelButtonVisible = signal(false);

  private readonly showPercent = (percent: number): void => this.progress.set(percent);

  async start(): Promise<void> {
    try {
      await this.goOnWithoutRoom(this.rememberFirstAppOpen());
      this.logger.info(this, 'showing resource download');
      await this.goOnWithoutRoom(this.analyticsPermissionService.showPermissionDialogIfNeeded());
      await this.runMigration();
      await this.initializeResources();
    } catch (error) {
      await this.recover(error);
    }
  }

  async cancelDownload(): Promise<void> {
    if (!(await this.questions.isCancellationWanted(await this.hasWholeResources()))) return;
    this.cancellation.setCancelled();
    this.logger.info(this, 'Cancel Download confirmed');
  }

  /** Nothing but this screen could offer a way on, also when giving the country up fails. */
  private async recover(error: unknown): Promise<void> {
    try {
      if (!isNoDiskSpaceException(error) && !isMissingPart(error)) {
        this.errorHandler.handleError(error);
      }
      const isRetryWanted = await this.questions.isRetryWanted(error);
      if (isRetryWanted && !isMissingPart(error)) await this.start();
      // Some browsers ask for a part of the program that was lost only once they start anew.
      else if (isRetryWanted || (await this.hasWholeResources())) this.appInfoApi.refreshApp();
      else await this.questions.giveCountryUp();
    } catch (nextError) {
      await this.recover(nextError);
    }
  }

  private async rememberFirstAppOpen(): Promise<void> {
    const isFirst = this.versionApi.appDataVersion.toString() === FIRST_VERSION;
    await this.cacheApi.setValue(
      CacheDomain.APP_INFO,
      UserSupportFlags.FIRST_APP_OPEN,
      String(isFirst),
    );
  }

  /** For steps that end in a note of their own: only beyond them can a customer make room. */
  private async goOnWithoutRoom(step: Promise<void>): Promise<void> {
    try {
      await step;
    } catch (error) {
      if (!isNoDiskSpaceException(error)) throw error;
      this.logger.warn(this, 'starting without room on the device', error);
    }
  }

  private async runMigration(): Promise<void> {
    this.progressLabelKey.set('COMMON.MIGRATE');
    for await (const percent of this.migrationService.migrate()) {
      this.progress.set(clamp(Math.floor(percent), 0, 100));
    }
    this.progress.set(0);
    this.progressLabelKey.set('COMMON.DOWNLOAD');
  }

  private async initializeResources(): Promise<void> {
    this.cancellation = new CancellationToken();
    const isReady = this.networkConnectionApi.hasInternetConnection()
      ? await this.downloadResources()
      : await this.validateLocalResources();
    if (!isReady) return;
    await firstValueFrom(this.translateService.reloadLang(this.locale()));
    await this.silentLine.giveUpSoonDuring(() => this.postResourceDownloadService.init());
    await this.navigateToNextScreen();
  }

  private async navigateToNextScreen(): Promise<void> {
    if (await this.appEntryPointService.tryNavigateByEntryPoint()) return;
    await this.goOnWithoutRoom(this.onboardingService.openOnboardingDialog());
    // A step back from the dashboard must not start the application again.
    await this.router.navigate([RouteNames.Dashboard], { replaceUrl: true });
  }

  private async downloadResources(): Promise<boolean> {
    try {
      const isUpToDate = await this.updateResources(await this.findChanges());
      this.logger.info(this, 'Update Finished');
      return isUpToDate;
    } catch (error) {
      return this.handleError(error);
    }
  }

  /** Whoever can do without the answers doesn't wait for a silent line. */
  private async findChanges(): Promise<PendingDownload> {
    const askShop = async () => {
      await this.versionCheckService.checkVersion();
      return this.download.findChanges(this.showPercent);
    };
    return (await this.hasWholeResources()) ? this.silentLine.giveUpSoonDuring(askShop) : askShop();
  }

  /** Whoever declines or cancels an update goes on with what is there. */
  private async updateResources(pending: PendingDownload): Promise<boolean> {
    // Asked first: what is cancelled too late is whole all the same.
    const isUpdate = await this.hasWholeResources();
    const size = totalDownloadSize(pending.changes);
    const isWanted = await this.questions.isDownloadWanted(size, isUpdate);
    if (isWanted && (await this.finishDownload(pending))) return true;
    if (!isUpdate) await this.questions.giveCountryUp();
    return isUpdate;
  }

  /** Answers whether the customer has let it finish. */
  private async finishDownload(pending: PendingDownload): Promise<boolean> {
    const { cancellation, showPercent } = this;
    this.cancelButtonVisible.set(pending.changes.length > 0);
    try {
      const latest = await this.download.downloadLatest(pending, cancellation, showPercent);
      await this.goOnWithoutRoom(this.download.rememberBundles(latest));
      showPercent(100);
    } catch (error) {
      if (!cancellation.cancelled) throw error;
    } finally {
      this.cancelButtonVisible.set(false);
    }
    if (cancellation.cancelled) this.logger.info(this, 'Download canceled.');
    return !cancellation.cancelled;
  }

  /** Answers whether the application can go on without the update. */
  private async handleError(error: unknown): Promise<boolean> {
    if (error instanceof InternetConnectionDeclineException) return this.goOnOrGiveUp();
    if (isClientTooOld(error)) return this.goOnWithThisVersion();
    if (isMissingPart(error) && !(await this.hasWholeResources())) throw error;
    if (error instanceof HttpErrorResponse || isConnectionFailure(error) || isMissingPart(error)) {
      this.logger.warn(this, 'client is online but server is unreachable. trying offline', error);
      return this.validateLocalResources();
    }
    if (!isNoDiskSpaceException(error)) {
      this.logger.error(this, 'unknown error during resource download', error);
    }
    return this.retryOrGoOn(await this.questions.isRetryWanted(error));
  }

  /** Only a new start finds out whether the version that the shop asks for is there. */
  private async goOnWithThisVersion(): Promise<boolean> {
    if (await this.hasWholeResources()) return true;
    if (!(await this.questions.isRetryWithNewerVersionWanted())) return this.goOnOrGiveUp();
    this.appInfoApi.refreshApp();
    return false;
  }

  private async validateLocalResources(): Promise<boolean> {
    if (await this.hasWholeResources()) return true;
    return this.retryOrGoOn(await this.questions.isRetryWithInternetWanted());
  }

  /** The retry leads into the application itself. */
  private async retryOrGoOn(isRetryWanted: boolean): Promise<boolean> {
    if (!isRetryWanted) return this.goOnOrGiveUp();
    await this.initializeResources();
    return false;
  }

  /** Nobody loses a country whose resources are whole, however old they are. */
  private async goOnOrGiveUp(): Promise<boolean> {
    const isUsable = await this.hasWholeResources();
    if (!isUsable) await this.questions.giveCountryUp();
    return isUsable;
  }

  /** After the last file of a first download, the shop's designs have yet to be noted. */
  private async hasWholeResources(): Promise<boolean> {
    const hasBundles = this.bundlesQuery.categoryConfigs() !== undefined;
    const isForced = await this.updateService.isForceResourceUpdateSet();
    return hasBundles && this.repository.getAll().length > 0 && !isForced;
  }
}
