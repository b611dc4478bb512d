import { Injectable } from '@angular/core';
import type { OpenProject, OpenProjectRecord } from '../contracts/open-project';

/** Knows what is open, without knowing any designer. */
@Injectable({ providedIn: 'root' })
export class OpenProjectHolder {
  private latest: OpenProject | undefined;

  /** The project of the designer that is open; it may still be empty. */
  get current(): OpenProject | undefined {
    return this.latest;
  }

  /** Absent while no designer is open, or an empty one. */
  get record(): OpenProjectRecord | undefined {
    const projectId = this.latest?.projectId();
    return this.latest && projectId ? { kind: this.latest.kind, projectId } : undefined;
  }

  enter(project: OpenProject): void {
    this.latest = project;
  }

  /** Another designer may already have taken its place. */
  leave(project: OpenProject): void {
    if (this.latest === project) this.latest = undefined;
  }
}
