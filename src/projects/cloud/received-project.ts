import type { ReceivedProject } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/core/project-model/stored-project';

export function toProjectModel(received: ReceivedProject): ProjectModel {
  return { ...received, lastModifiedDate: new Date(received.lastModifiedDate) };
}
