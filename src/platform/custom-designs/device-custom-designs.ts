import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { Logger, NamedLogger } from '@/core/logger/logger';
import {
  CustomDesignApi,
  type CustomDesignPreview,
  type CustomDesignScreenshot,
  type StoredCustomDesignContainer,
  type StoredCustomDesignFile,
} from '@/core/platform-services/custom-design-api';
import { FileApi } from '@/core/platform-services/file-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { stripDataUrlPrefix } from '@/core/util/blobs';
import { isDefined } from '@/core/values';

/** The device's backup takes along what lies here. */
const FOLDER = 'custom-designs';
const ENDING = '.json';

const storedContainer = v.looseObject({ modelVersion: v.number(), clientVersion: v.string() });

/** Keeps customers' designs among the device's files: each container with its pictures beside it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('DeviceCustomDesigns')
export class DeviceCustomDesigns extends CustomDesignApi {
  private readonly files = inject(FileApi);
  private readonly logger = inject(Logger);

  /** The container comes last, so that a design that is there is whole. Its name keeps the order. */
  override async saveCustomDesign(
    container: StoredCustomDesignContainer,
    screenshotsByFileName: ReadonlyMap<string, CustomDesignScreenshot>,
    baseFileName: string,
  ): Promise<{ readonly path: string }> {
    const path = `${FOLDER}/${Date.now()}-${baseFileName}`;
    for (const [name, { dataURL }] of screenshotsByFileName) {
      await this.files.writeFile(`${path}-${name}`, stripDataUrlPrefix(dataURL));
    }
    await this.files.writeFile(path + ENDING, JSON.stringify(container));
    return { path };
  }

  override async getCustomDesignPreview(preview: CustomDesignPreview): Promise<string | undefined> {
    const path = `${preview.customDesignPath}-${preview.previewFileName}`;
    return (await this.files.fileExists(path)) ? this.files.readFile(path) : undefined;
  }

  override async loadCustomDesignsFromFolder(): Promise<readonly StoredCustomDesignFile[]> {
    await this.files.createDirectory(FOLDER);
    const names = (await this.fileNames()).filter((name) => name.endsWith(ENDING)).sort();
    const paths = names.map((name) => `${FOLDER}/${name.slice(0, -ENDING.length)}`);
    return (await Promise.all(paths.map((path) => this.read(path)))).filter(isDefined);
  }

  override async deleteCustomDesignFromPath(path: string): Promise<void> {
    await this.files.deleteFile(path + ENDING);
    const pictures = (await this.fileNames()).map((name) => `${FOLDER}/${name}`);
    for (const picture of pictures.filter((each) => each.startsWith(`${path}-`))) {
      await this.files.deleteFile(picture);
    }
  }

  private async fileNames(): Promise<string[]> {
    return [...(await this.files.getFileSizes(FOLDER)).keys()];
  }

  /** A damaged file hides no other designs. */
  private async read(path: string): Promise<StoredCustomDesignFile | undefined> {
    try {
      const text = await this.files.readFile(path + ENDING);
      return { path, customDesignContainer: v.parse(storedContainer, JSON.parse(text)) };
    } catch (error) {
      this.logger.warn(this, 'cannot read custom designs', path, error);
      return undefined;
    }
  }
}

/** Only the designer for mouse and large window has a place for them. */
export const customDesignsOfDesktops = (): CustomDesignApi | null =>
  inject(PlatformInformationService).isMobileNative() ? null : inject(DeviceCustomDesigns);
