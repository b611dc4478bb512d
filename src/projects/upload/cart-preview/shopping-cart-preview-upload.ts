import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ProjectService } from '@/backend/rest/project-service';
import { raceWithTimeout } from '@/core/async/timing';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PreviewImage } from '../../contracts/shopping-cart-preview-handler';
import { FileUploadService } from './file-upload-service';
import { ShoppingCartPreviewService } from './shopping-cart-preview-service';

const QUALITY = 90;
const RESOLUTION = 1;
/** In milliseconds. A photo may never come, and no order waits for its picture. */
const LONGEST_DRAWING = 30_000;

/** Sends the picture that stands for a project in the shop's cart. */
@Injectable({ providedIn: 'root' })
export class ShoppingCartPreviewUpload {
  private readonly shoppingCartPreviewService = inject(ShoppingCartPreviewService);
  private readonly projectService = inject(ProjectService);
  private readonly fileUploadService = inject(FileUploadService);

  async uploadPreview(project: ProjectModel, projectId: string): Promise<void> {
    const drawing = this.shoppingCartPreviewService.getPreviewImage(project);
    const picture = await raceWithTimeout(LONGEST_DRAWING, drawing);
    if (picture) await this.uploadScreenshot(projectId, picture);
  }

  async uploadScreenshot(projectId: string, picture: PreviewImage): Promise<void> {
    const { byteLength } = picture.data;
    const { url, resourceId } = await this.projectService.getProjectPreviewUploadUrl(
      byteLength,
      projectId,
    );
    await firstValueFrom(this.fileUploadService.uploadImage$(url, picture));
    await this.projectService.confirmProjectResourceUploaded(QUALITY, RESOLUTION, resourceId);
  }
}
