import type { ReceivedProject } from '@/backend/rest/project-service';
import type { ProjectModel } from '@/model/project/stored-project';

export function toProjectModel(received: ReceivedProject): ProjectModel {
  return { ...received, lastModifiedDate: new Date(received.lastModifiedDate) };
}
