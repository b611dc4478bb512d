import { inject, Injectable } from '@angular/core';
import { strToU8, type Zippable, zipSync } from 'fflate';
import { VersionApi } from '@/core/platform-services/version-api';
import { downloadBlob } from '@/core/util/blobs';
import { ProjectOnDemandFileVersionQuery } from '@/resources/on-demand/project-on-demand-file-version-query';
import type { PageDesign } from '../page-layouts/page-design';

export interface ZipFile {
  readonly name: string;
  readonly bytes: Uint8Array<ArrayBuffer>;
}

/** Packs designs as the shop takes them. */
@Injectable({ providedIn: 'root' })
export class DesignZips {
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly versionApi = inject(VersionApi);

  pack(
    name: string,
    template: object,
    layouts: readonly PageDesign[],
    pictures: Readonly<Record<string, Uint8Array>>,
  ): ZipFile {
    return zip(name, {
      'template.json': json(template),
      'management-info.json': json(this.managementInfoOf(layouts)),
      ...pictures,
    });
  }

  /** What a device needs to show the designs. */
  private managementInfoOf(layouts: readonly PageDesign[]) {
    return {
      additionalFileIds: this.fileVersionQuery.getFileVersions({
        featureData: {},
        pageResources: layouts.flatMap(({ pageResources }) => pageResources),
        resources: layouts.flatMap(({ resources }) => resources),
      }),
      minVersion: this.versionApi.appVersion.toMajorMinorString(),
    };
  }
}

export function zipOfZips(name: string, files: readonly ZipFile[]): ZipFile {
  return zip(name, Object.fromEntries(files.map((file) => [file.name, file.bytes])));
}

export function downloadZip({ name, bytes }: ZipFile): void {
  downloadBlob(new Blob([bytes], { type: 'application/zip' }), name);
}

function zip(name: string, files: Zippable): ZipFile {
  return { name, bytes: zipSync(files) };
}

function json(value: object): Uint8Array {
  return strToU8(JSON.stringify(value));
}
