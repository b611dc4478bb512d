import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppVersion } from '@/core/app-version';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { UserSupportFlags } from '@/core/user-support';
import { PortalService } from '@/ui/portal/portal-service';
import { WhatsNewDialogComponent, type WhatsNewDialogProps } from './whats-new-dialog';

interface WhatsNewEntry {
  readonly version: AppVersion;
  readonly props: WhatsNewDialogProps;
}

const GROUP = 'WHATS_NEW';

/** News belong to a release, whatever patches follow it: "1_15". */
const VERSION_KEY = /^(\d+)_(\d+)/;

/** Tells once what a new release brings. The news come with the texts. */
@Injectable({ providedIn: 'root' })
export class WhatsNewService {
  private readonly translateService = inject(TranslateService);
  private readonly versionApi = inject(VersionApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly portalService = inject(PortalService);

  /** News that a new installation never saw are not shown to it later either. */
  async showWhatsNewDialogIfNeeded(): Promise<void> {
    if (await this.shouldShowWhatsNewDialog()) await this.showLatestWhatsNewDialog();
    const { version = this.versionApi.appVersion } = this.findMostRecentWhatsNewDialog() ?? {};
    await this.cacheApi.setValue(
      CacheDomain.APP_INFO,
      UserSupportFlags.WHATS_NEW_SHOWN,
      versionKeyOf(version),
    );
  }

  async showLatestWhatsNewDialog(): Promise<void> {
    const latest = this.findMostRecentWhatsNewDialog();
    if (latest) await this.portalService.openDialog(WhatsNewDialogComponent, latest.props);
  }

  async shouldShowWhatsNewDialog(): Promise<boolean> {
    const shown = await this.readAppInfo(UserSupportFlags.WHATS_NEW_SHOWN);
    const latest = this.findMostRecentWhatsNewDialog();
    if (!latest) return false;
    const shownVersion = shown === undefined ? undefined : parseVersionKey(shown);
    if (shownVersion) return latest.version.compareToMajorMinor(shownVersion) > 0;
    return (await this.readAppInfo(UserSupportFlags.FIRST_APP_OPEN)) !== 'true';
  }

  findMostRecentWhatsNewDialog(): WhatsNewEntry | undefined {
    const versions = this.getVersionsWithNews().sort((a, b) => b.compareToMajorMinor(a));
    for (const version of versions) {
      const props = this.tryGetDialogPropsFor(version);
      if (props) return { version, props };
    }
    return undefined;
  }

  tryGetDialogPropsFor(version: AppVersion): WhatsNewDialogProps | undefined {
    const group = `${GROUP}.${versionKeyOf(version)}`;
    const title = this.tryTranslate(`${group}.TITLE`);
    const description = this.tryTranslate(`${group}.DESCRIPTION`);
    if (!title || !description) return undefined;
    const previewImageId = this.tryTranslate(`${group}.PREVIEW_IMAGE_ID`);
    const confirmation: string = this.translateService.instant('COMMON.ALRIGHT');
    return { title, description, confirmation, ...(previewImageId && { previewImageId }) };
  }

  private getVersionsWithNews(): AppVersion[] {
    const texts = this.translateService.getTranslations(
      this.translateService.getCurrentLang() ?? '',
    );
    const keys = Object.keys(texts ?? {}).map((key) => key.split('.'));
    const versionKeys = new Set(
      keys.filter(([group]) => group === GROUP).map(([, key = '']) => key),
    );
    return [...versionKeys]
      .map(parseVersionKey)
      .filter((version) => version !== undefined)
      .filter((version) => version.compareToMajorMinor(this.versionApi.appVersion) <= 0);
  }

  private tryTranslate(key: string): string | undefined {
    const text: string = this.translateService.instant(key);
    return text === key ? undefined : text;
  }

  private readAppInfo(key: UserSupportFlags): Promise<string | undefined> {
    return this.cacheApi.getValue(CacheDomain.APP_INFO, key);
  }
}

function parseVersionKey(key: string): AppVersion | undefined {
  const [, major, minor] = VERSION_KEY.exec(key) ?? [];
  return major && minor ? new AppVersion(`${major}.${minor}.0`) : undefined;
}

function versionKeyOf(version: AppVersion): string {
  return version.toMajorMinorString().replace('.', '_');
}
