import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { AppVersion } from '@/core/app-version';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type {
  StoredCustomDesignContainer,
  StoredCustomDesignFile,
} from '@/core/platform-services/custom-design-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { CUSTOM_DESIGN_MODEL_VERSION } from '@/model/project/project-kinds';
import {
  bundleRelevantPartsOfCustomDesign,
  ProjectOnDemandFileVersionQuery,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import type { CustomDesign, CustomDesignContainer, CustomDesignFile } from './custom-design';

export interface MigratedCustomDesigns {
  readonly files: readonly CustomDesignFile[];
  /** Whether some were left out because a newer application has written them. */
  readonly isClientOutdated: boolean;
  /** Whether some were left out because they cannot be read. */
  readonly hasMigrationErrors: boolean;
}

interface Migrator {
  readonly toVersion: number;
  readonly applyMigration: (container: StoredCustomDesignContainer) => object;
}

const containerSchema = v.looseObject({
  designs: v.array(
    v.looseObject({
      layout: v.looseObject({
        id: v.string(),
        productKey: v.string(),
        contentLayoutIds: v.array(v.string()),
        resources: v.array(v.looseObject({ id: v.string(), type: v.string() })),
        pageResources: v.array(v.looseObject({ id: v.string(), resourceId: v.string() })),
      }),
      previewFileName: v.string(),
      usedBundlesWithVersion: v.record(v.string(), v.number()),
    }),
  ),
});

/** Lifts stored designs of older versions to the present one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CustomDesignMigrationService')
export class CustomDesignMigrationService {
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly versionApi = inject(VersionApi);
  private readonly logger = inject(Logger);

  private readonly migrators: readonly Migrator[] = [
    {
      // A file held a single design.
      toVersion: 2,
      applyMigration: (container) => {
        const { layout } = container as unknown as CustomDesign;
        return { designs: [{ layout, previewFileName: '0.webp' }] };
      },
    },
    {
      toVersion: 3,
      applyMigration: ({ designs = [] }) => ({
        designs: (designs as readonly CustomDesign[]).map((design) => ({
          ...design,
          usedBundlesWithVersion: this.fileVersionQuery.getDownloadedFileVersions(
            bundleRelevantPartsOfCustomDesign(design),
          ),
        })),
      }),
    },
  ];

  /** One file that cannot be used does not keep customers from the others. */
  bulkMigrate(stored: readonly StoredCustomDesignFile[]): MigratedCustomDesigns {
    const files: CustomDesignFile[] = [];
    let isClientOutdated = false;
    let hasMigrationErrors = false;
    for (const file of stored) {
      try {
        const customDesignContainer = this.migrate(file.customDesignContainer);
        if (customDesignContainer) files.push({ ...file, customDesignContainer });
        else isClientOutdated = true;
      } catch (error) {
        this.logger.error(this, 'Error during custom design migration', file.path, error);
        hasMigrationErrors = true;
      }
    }
    return { files, isClientOutdated, hasMigrationErrors };
  }

  /** Answers nothing for what a newer application has written. */
  private migrate(stored: StoredCustomDesignContainer): CustomDesignContainer | undefined {
    const { appVersion } = this.versionApi;
    const isNewer =
      stored.modelVersion > CUSTOM_DESIGN_MODEL_VERSION ||
      appVersion.compareToMajorMinor(new AppVersion(stored.clientVersion)) < 0;
    if (isNewer) return undefined;
    const migrated = this.migrators
      .filter(({ toVersion }) => toVersion > stored.modelVersion)
      .reduce<StoredCustomDesignContainer>(
        (container, { toVersion, applyMigration }) => ({
          ...applyMigration(container),
          clientVersion: appVersion.toString(),
          modelVersion: toVersion,
        }),
        stored,
      );
    return v.parse(containerSchema, migrated) as unknown as CustomDesignContainer;
  }
}
