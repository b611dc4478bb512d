import { inject, Injectable } from '@angular/core';
import { shareSuccess } from '@/core/async/share-success';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProjectApi, type ProjectReference } from '@/core/platform-services/project-api';
import { DeviceFiles, FileSyncMode } from '../files/device-files';
import { MobileSettingsApi } from '../settings/mobile-settings-api';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

const MODE = FileSyncMode.CLOUD_SYNC;
const FILE_EXTENSION = '.lvproject';
export const AUTOSAVE_FILE = `autosave${FILE_EXTENSION}`;

export const projectFileName = (id: string): string => id + FILE_EXTENSION;

/** One file for each saved project, and one for the autosave of whichever is open. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileProjectApi')
export class MobileProjectApi extends ProjectApi implements DesignerOnAppInit {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly settingsApi = inject(MobileSettingsApi);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    const folder = await this.getProjectSaveDirectory();
    if (await this.deviceFiles.deviceFileExists(folder, MODE)) {
      this.logger.debug(this, 'project save dir already exists');
    } else {
      this.logger.info(this, 'creating project save dir');
      await this.deviceFiles.createDeviceDirectory(folder, MODE);
    }
  }

  /** Read once, because the last write before a reload has no time for more than its own file. */
  readonly getProjectSaveDirectory = shareSuccess(async (): Promise<string> => {
    const { projectSaveDir } = await this.settingsApi.getSettings();
    this.logger.debug(this, 'project save dir setting', projectSaveDir);
    return projectSaveDir.endsWith('/') ? projectSaveDir : `${projectSaveDir}/`;
  });

  override async saveProject(projectJson: string, id: string): Promise<ProjectReference> {
    this.logger.info(this, 'saving project', id);
    const fullPath = this.getFileNameForProjectId(id);
    await this.write(fullPath, projectJson);
    return { id, fullPath };
  }

  override async autosaveProject(projectJson: string): Promise<string> {
    this.logger.info(this, 'autosaving project');
    await this.write(AUTOSAVE_FILE, projectJson);
    return AUTOSAVE_FILE;
  }

  override async readProject({ id, fullPath }: ProjectReference): Promise<string> {
    this.logger.info(this, 'loading project', id);
    return this.deviceFiles.readDeviceFile(await this.locate(fullPath), MODE, true);
  }

  override async deleteProject({ id, fullPath }: ProjectReference): Promise<void> {
    this.logger.info(this, 'deleting project', id);
    await this.deviceFiles.deleteDeviceFile(await this.locate(fullPath), MODE);
  }

  override async projectExists({ fullPath }: ProjectReference): Promise<boolean> {
    return this.deviceFiles.deviceFileExists(await this.locate(fullPath), MODE);
  }

  /** The save that follows writes the copy. */
  override async duplicateProject(): Promise<void> {}

  /** The name lives inside the file. */
  override async renameProject(): Promise<void> {}

  getFileNameForProjectId(id: string): string {
    return projectFileName(id);
  }

  private async write(fileName: string, projectJson: string): Promise<void> {
    await this.deviceFiles.writeDeviceFile(await this.locate(fileName), projectJson, MODE, true);
  }

  private async locate(fileName: string): Promise<string> {
    return (await this.getProjectSaveDirectory()) + fileName;
  }
}
