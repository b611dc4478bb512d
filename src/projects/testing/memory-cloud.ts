import { HttpErrorResponse } from '@angular/common/http';
import type { CloudProjectInfo, MissingResourceDto } from '@/backend/rest/models';
import type { ProjectService, ReceivedProject } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/model/project/stored-project';

type ShopAnswers = Pick<
  ProjectService,
  | 'getCloudProjects'
  | 'getProject'
  | 'createEmptyCloudProject'
  | 'updateCloudProject'
  | 'renameCloudProject'
  | 'duplicateCloudProject'
  | 'deleteProject'
  | 'getUploadSettings'
  | 'createMissingResources'
>;

export const refusal = (status: number, code = '') =>
  new HttpErrorResponse({ status, error: { globalErrors: [{ code }] } });

/** The part of the shop that keeps one customer's projects. */
export class MemoryCloud implements ShopAnswers {
  readonly projects = new Map<string, ProjectModel>();
  /** What the next saves lack; each is asked for once. */
  missing: MissingResourceDto[] = [];
  /** Fails every request while it is there. */
  failure: HttpErrorResponse | undefined;
  private count = 0;

  async getCloudProjects(): Promise<CloudProjectInfo[]> {
    if (this.failure) throw this.failure;
    return [...this.projects.values()].map(toInfo);
  }

  async getProject(id: string): Promise<ReceivedProject> {
    return JSON.parse(JSON.stringify(this.find(id))) as ReceivedProject;
  }

  async createEmptyCloudProject(): Promise<{ projectId: string }> {
    if (this.failure) throw this.failure;
    return { projectId: `cloud-${++this.count}` };
  }

  async updateCloudProject(body: ProjectModel, id: string, force?: boolean) {
    const isNew = body.contentVersion === 1 && !this.projects.has(id);
    const stored = isNew ? body : this.find(id);
    if (stored.contentVersion > body.contentVersion && !force) {
      throw refusal(400, 'project.newerVersionOnServer');
    }
    const contentVersion = Math.max(stored.contentVersion, body.contentVersion) + 1;
    this.projects.set(id, { ...body, contentVersion });
    return this.getProject(id);
  }

  async renameCloudProject(id: string, name: string): Promise<CloudProjectInfo> {
    this.projects.set(id, { ...this.find(id), name });
    return toInfo(this.find(id));
  }

  async duplicateCloudProject(id: string): Promise<CloudProjectInfo> {
    const copy = { ...this.find(id), id: `cloud-${++this.count}` };
    this.projects.set(copy.id, copy);
    return toInfo(copy);
  }

  async deleteProject(id: string): Promise<void> {
    this.find(id);
    this.projects.delete(id);
  }

  async getUploadSettings() {
    return { jpgQuality: 90 };
  }

  async createMissingResources(): Promise<MissingResourceDto[]> {
    return this.missing.splice(0);
  }

  private find(id: string): ProjectModel {
    if (this.failure) throw this.failure;
    const project = this.projects.get(id);
    if (!project) throw refusal(404);
    return project;
  }
}

function toInfo({ id, name, productKey, designerMode }: ProjectModel): CloudProjectInfo {
  const now = new Date().toISOString();
  return { id, name, productKey, designerMode, lastModifiedDate: now, expirationDate: now };
}
