import { inject, Injectable } from '@angular/core';
import { newUuid } from '@/core/values';
import type { ProjectModel } from '@/model/project/stored-project';
import type {
  CloudProjectInfo,
  DownloadSettings,
  MissingResourceDto,
  PreviewUploadTarget,
  ScaledResourceUrl,
  UploadSettings,
} from './models';
import { RestClient } from './rest-client';

const PROJECTS = '/api/secure/project';
const PROJECT = `${PROJECTS}/{projectId}`;

/** A project as it comes from the shop: the dates are still texts. */
export type ReceivedProject = ProjectModel extends infer Model
  ? Model extends ProjectModel
    ? Omit<Model, 'lastModifiedDate'> & { readonly lastModifiedDate: string }
    : never
  : never;

/** The customer's projects in the cloud and in the cart, and the photos that belong to them. */
@Injectable({ providedIn: 'root' })
export class ProjectService {
  private readonly client = inject(RestClient);

  getCloudProjects(): Promise<CloudProjectInfo[]> {
    return this.client.send({ operation: 'getCloudProjects', method: 'GET', path: PROJECTS });
  }

  getProject(projectId: string): Promise<ReceivedProject> {
    return this.client.send({
      operation: 'getProject',
      method: 'GET',
      path: PROJECT,
      required: { projectId },
    });
  }

  createEmptyCloudProject(): Promise<{ readonly projectId: string }> {
    return this.client.send({
      operation: 'createEmptyCloudProject',
      method: 'POST',
      path: `${PROJECTS}/createEmptyCloudProject`,
    });
  }

  /** Fails when the shop holds a newer version, unless `force` overwrites it. */
  updateCloudProject(
    body: ProjectModel,
    projectId: string,
    force?: boolean,
  ): Promise<ReceivedProject> {
    return this.client.send({
      operation: 'updateCloudProject',
      method: 'PUT',
      path: `${PROJECT}/updateCloudProject`,
      required: { body, projectId },
      query: { force },
      body,
    });
  }

  renameCloudProject(projectId: string, projectName: string): Promise<CloudProjectInfo> {
    return this.client.send({
      operation: 'renameCloudProject',
      method: 'PUT',
      path: `${PROJECT}/name`,
      required: { projectId, projectName },
      query: { projectName },
    });
  }

  /** However often it is sent, the shop makes one copy. */
  duplicateCloudProject(projectId: string): Promise<CloudProjectInfo> {
    return this.client.send({
      operation: 'duplicateCloudProject',
      method: 'POST',
      path: `${PROJECT}/duplicate`,
      required: { projectId },
      query: { requestId: newUuid() },
    });
  }

  deleteProject(projectId: string): Promise<void> {
    return this.client.send({
      operation: 'deleteProject',
      method: 'DELETE',
      path: PROJECT,
      required: { projectId },
      answerTypes: [],
    });
  }

  extendCloudProjectExpiration(projectId: string): Promise<void> {
    return this.client.send({
      operation: 'extendCloudProjectExpiration',
      method: 'PUT',
      path: `${PROJECT}/extendExpiration`,
      required: { projectId },
    });
  }

  getDownloadSettings(): Promise<DownloadSettings> {
    return this.client.send({
      operation: 'getDownloadSettings',
      method: 'GET',
      path: `${PROJECTS}/downloadSettings`,
    });
  }

  getScaledProjectResourceDownloadUrlsAllRes(
    body: readonly string[],
    projectId: string,
  ): Promise<ScaledResourceUrl[]> {
    return this.client.send({
      operation: 'getScaledProjectResourceDownloadUrlsAllRes',
      method: 'POST',
      path: `${PROJECT}/resources/scaled/downloadUrls/all`,
      required: { body, projectId },
      body,
    });
  }

  createProjectForShoppingCart(body: ProjectModel): Promise<ReceivedProject> {
    return this.client.send({
      operation: 'createProjectForShoppingCart',
      method: 'POST',
      path: `${PROJECTS}/createShoppingCartProject`,
      required: { body },
      body,
    });
  }

  addToShoppingCart(projectId: string, quantity: number): Promise<void> {
    return this.client.send({
      operation: 'addToShoppingCart',
      method: 'POST',
      path: `${PROJECT}/addToCart`,
      required: { projectId, quantity },
      query: { quantity },
    });
  }

  getProjectPreviewUploadUrl(
    contentLength: number,
    projectId: string,
  ): Promise<PreviewUploadTarget> {
    return this.client.send({
      operation: 'getProjectPreviewUploadUrl',
      method: 'GET',
      path: `${PROJECT}/uploadPreview`,
      required: { contentLength, projectId },
      query: { 'content-length': contentLength },
    });
  }

  confirmProjectResourceUploaded(
    quality: number,
    resolution: number,
    resourceId: string,
    downscaleRetries?: number,
  ): Promise<void> {
    return this.client.send({
      operation: 'confirmProjectResourceUploaded',
      method: 'POST',
      path: `${PROJECTS}/resources/{resourceId}/confirmUpload`,
      required: { quality, resolution, resourceId },
      query: { downscaleRetries, quality, resolution },
      answerTypes: [],
    });
  }

  getUploadSettings(): Promise<UploadSettings> {
    return this.client.send({
      operation: 'getUploadSettings',
      method: 'GET',
      path: `${PROJECTS}/uploadSettings`,
    });
  }

  getMissingResources(projectId: string): Promise<MissingResourceDto[]> {
    return this.client.send({
      operation: 'getMissingResources',
      method: 'GET',
      path: `${PROJECT}/resources/missing`,
      required: { projectId },
    });
  }

  createMissingResources(body: ProjectModel, projectId: string): Promise<MissingResourceDto[]> {
    return this.client.send({
      operation: 'createMissingResources',
      method: 'POST',
      path: `${PROJECT}/resources/createMissing`,
      required: { body, projectId },
      body,
    });
  }
}
