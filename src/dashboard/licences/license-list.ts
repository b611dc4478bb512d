import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { lazyAsyncOnce } from '@/core/async/retry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { FONT_LICENSES } from '@/resources/fonts/font-licenses';

/** Written by the build from what really went into it. */
const ADDRESS = 'assets/licenses.json';

const BuildLicenses = v.object({
  packages: v.array(
    v.object({ title: v.string(), url: v.optional(v.string()), license: v.string() }),
  ),
  texts: v.record(v.string(), v.string()),
});

export interface LicenseEntry {
  readonly title: string;
  readonly url?: string;
  readonly license: string;
  readonly copyRight?: string;
  readonly text?: string;
}

/** All packages and fonts that ship with the application, each with the text of its licence. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LicenseList')
export class LicenseList {
  private readonly logger = inject(Logger);

  readonly load = lazyAsyncOnce(() => this.read());

  private async read(): Promise<readonly LicenseEntry[]> {
    const { packages, texts } = await this.readBuildLicenses();
    return [
      ...packages.map((entry) => ({ ...entry, text: texts[entry.title] })),
      ...FONT_LICENSES.map(({ title, url, licenseType, copyright }) => ({
        title,
        url,
        license: licenseType,
        copyRight: copyright,
        text: texts[title.replaceAll(' ', '')],
      })),
    ];
  }

  /** A build made for development brings no list. */
  private async readBuildLicenses(): Promise<v.InferOutput<typeof BuildLicenses>> {
    try {
      const response = await fetch(ADDRESS);
      return v.parse(BuildLicenses, await response.json());
    } catch (error) {
      this.logger.warn(this, 'cannot read the licences of the build', error);
      return { packages: [], texts: {} };
    }
  }
}
