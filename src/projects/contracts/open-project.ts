import type { Observable } from 'rxjs';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import type { StoredProjectType } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProjectSaveResult } from './storage-place';

/** What is open, for entries that answer without loading a designer. */
export interface OpenProjectRecord {
  readonly kind: StoredProjectType;
  readonly projectId: string;
}

/** A designer's project as autosave, the question on leaving and the reminder see it. */
export interface OpenProject {
  readonly kind: StoredProjectType;
  /** Absent while the designer is empty. It changes when the project becomes another one. */
  projectId(): string | undefined;
  /** Emits after each change of what would be stored, undo and redo among them. */
  readonly changes$: Observable<unknown>;
  /** Whether the last save lacks something. */
  isDirty(): boolean;
  /** Called after each undo and redo. */
  afterRestoring?(): void;
  toStored(): Promise<ProjectModel>;
  /** Who asks for it is only for the shop's statistics. */
  save(source?: AnalyticsEventSource): Promise<ProjectSaveResult>;
  /** Waits for a gesture, a commit or a calculation that has begun. */
  whenIdle(): Promise<void>;
}
