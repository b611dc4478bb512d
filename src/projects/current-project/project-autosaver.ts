import { DestroyRef, inject, Injectable } from '@angular/core';
import { audit, filter, fromEvent, merge, startWith, type Subscription, tap, timer } from 'rxjs';
import { holdNextPage } from '@/core/async/hold-next-page';
import { CompletablePromise } from '@/core/async/promises';
import { raceWithTimeout, waitForIdle } from '@/core/async/timing';
import { noteUnstored } from '@/core/async/unstored-work';
import { isNoDiskSpaceException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectModel } from '@/model/project/stored-project';
import { ToastService } from '@/ui/toast/toast-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';
import { UnfinishedWorkHolder } from './unfinished-work';

/** In milliseconds. However long the customer keeps working, hardly more than this is lost. */
const LONGEST_DELAY = 1000;
/** An open screen may wait for a font or a photo, and all other work would wait with it. */
const PATIENCE = 5000;

/** Devices that can wait for the last writes say so. */
interface PauseEvent extends Event {
  readonly waitUntil?: (written: Promise<void>) => void;
}

const pause$ = fromEvent<PauseEvent>(document, 'pause');

/**
 * A reload leaves the page alive until the next one answers, and phones let a hidden one go on for
 * a few seconds. Either is long enough for a write that begins at once.
 */
const pageMayGo$ = merge(
  fromEvent(window, 'beforeunload'),
  fromEvent(document, 'visibilitychange').pipe(filter(() => document.hidden)),
  pause$,
);

/** Keeps the autosave of the open project up to date. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectAutosaver')
export class ProjectAutosaver {
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly unfinishedWork = inject(UnfinishedWorkHolder);
  private readonly toastService = inject(ToastService);
  private readonly logger = inject(Logger);
  private project: OpenProject | undefined;
  private changes: Subscription | undefined;
  private writing: Promise<void> | undefined;
  private isDue = false;
  /** The project that could not be written last, whose customer knows it. */
  private failedId: string | undefined;
  private endFailure: (() => void) | undefined;
  private haste = new CompletablePromise<void>();
  /** Ends when no change waits any more. */
  private unwritten: CompletablePromise<void> | undefined;
  private hasNewChange = false;
  /** The project whose changes were written down since the last start. */
  private writtenId: string | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.stop();
      this.noteFailure(undefined);
    });
  }

  follow(project: OpenProject): void {
    this.project = project;
    this.start();
  }

  leave(project: OpenProject): void {
    if (this.project !== project) return;
    this.stop();
    this.project = undefined;
    this.noteFailure(undefined);
  }

  /** Also writes what changed while it stood still. */
  start(): void {
    this.stop();
    this.writtenId = undefined;
    if (!this.project) return;
    this.changes = merge(this.project.changes$, this.unfinishedWork.changes$)
      .pipe(
        startWith(undefined),
        tap(() => this.keepPage()),
        audit(() => merge(timer(LONGEST_DELAY), pageMayGo$)),
      )
      .subscribe(() => this.write());
    this.changes.add(pageMayGo$.subscribe(() => this.haste.resolve()));
    this.changes.add(pause$.subscribe((pause) => pause.waitUntil?.(this.whenWritten())));
  }

  stop(): void {
    this.changes?.unsubscribe();
    this.changes = undefined;
    this.letPageGo();
  }

  /** Phones reload a page without telling it, so the next one has to wait from the first change on. */
  private keepPage(): void {
    this.hasNewChange = true;
    if (this.unwritten) return;
    const unwritten = new CompletablePromise<void>();
    this.unwritten = unwritten;
    void holdNextPage(() => unwritten);
  }

  private letPageGo(): void {
    this.unwritten?.resolve();
    this.unwritten = undefined;
  }

  /** Changes during a write lead to one more, with the latest state. */
  private write(): void {
    this.isDue = true;
    this.hasNewChange = false;
    this.writing ??= this.writeWhatIsDue();
  }

  private async writeWhatIsDue(): Promise<void> {
    while (this.isDue) {
      this.isDue = false;
      const projectId = this.project?.projectId();
      try {
        await this.writeOnce();
        this.noteFailure(undefined);
      } catch (error) {
        this.tellFailure(error, projectId);
      }
    }
    this.writing = undefined;
    this.haste = new CompletablePromise();
    if (!this.hasNewChange) this.letPageGo();
  }

  /** The write may only begin with the event that asks for it. Fails where the last one has failed. */
  private async whenWritten(): Promise<void> {
    await Promise.resolve();
    await this.writing;
    if (this.failedId !== undefined) throw new Error('The latest changes are not written');
  }

  /** Does not wait for what is being done: that can take as long as the customer likes. */
  private async writeOnce(): Promise<void> {
    const { project } = this;
    // Writing down a large project takes longer than a frame.
    await Promise.race([waitForIdle(LONGEST_DELAY), this.haste]);
    if (!project || !this.isFollowed(project)) return;
    const stored = await this.workIn(project);
    if (!stored) return this.forgetUndoneChanges();
    // It may have been saved or left meanwhile, and its autosave deleted.
    if (!this.isFollowed(project) || !this.hasWork(project)) return;
    this.writtenId = stored.id;
    await this.autosavePersistenceApi.createAutosave(stored);
  }

  /** Nothing where all is saved. */
  private async workIn(project: OpenProject): Promise<ProjectModel | undefined> {
    const toStored = raceWithTimeout(PATIENCE, this.unfinishedWork.toStored());
    const unfinished = await toStored.catch((error: unknown) => {
      // What is finished is kept all the same; without it, the copy before stays.
      if (!project.isDirty()) throw error;
      this.logger.error(this, 'cannot store what is not finished', error);
    });
    return unfinished ?? (project.isDirty() ? project.toStored() : undefined);
  }

  private hasWork(project: OpenProject): boolean {
    return project.isDirty() || this.unfinishedWork.isOpen;
  }

  private isFollowed(project: OpenProject): boolean {
    return this.changes !== undefined && this.project === project;
  }

  /** Else the next start would bring them back. */
  private async forgetUndoneChanges(): Promise<void> {
    const { writtenId } = this;
    this.writtenId = undefined;
    if (writtenId !== undefined) await this.autosavePersistenceApi.deleteAutosave(writtenId);
  }

  /** Once is enough: the next change tries again. */
  private tellFailure(error: unknown, projectId = ''): void {
    this.logger.error(this, 'failed to autosave', error);
    if (this.failedId === projectId) return;
    this.noteFailure(projectId);
    this.toastService.translateAndDisplayMessage(
      isNoDiskSpaceException(error)
        ? 'PROJECTS.AUTOSAVE.NO_DISK_SPACE'
        : 'PROJECTS.AUTOSAVE.FAILED',
    );
  }

  private noteFailure(projectId: string | undefined): void {
    this.failedId = projectId;
    this.endFailure?.();
    this.endFailure = projectId === undefined ? undefined : noteUnstored('project');
  }
}
