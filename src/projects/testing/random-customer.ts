import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { omitBy } from 'es-toolkit';
import { deepEqual } from '@/core/util/equality';
import { type SeededRandom, seededRandom } from '@/core/testing/seeded-random';
import type { ProjectLayout, Section } from '@/model/project/layout';
import { isPhotoEntry } from '@/model/project/library';
import { PROJECT_IDENTITY } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { ActiveProjectStoreRegistration } from '../current-project/active-project-store-registration';
import { ProjectOpenService } from '../opening/project-open-service';
import type { PagedProjectHistory } from '../paged-projects/paged-project-history';
import type { PagedProject } from '../paged-projects/paged-project-query';
import type { PagedProjectVisit } from '../paged-projects/paged-project-visit';
import { ProjectCrudService } from '../saving/project-crud-service';
import type { ProjectDevice } from './project-device';

interface LaidOutProject extends PagedProject {
  readonly layout: ProjectLayout;
}

type Step = () => void | Promise<void>;

const identity = new Set<PropertyKey>(PROJECT_IDENTITY);

/** All that a customer has made, without what says which project it is. */
const workOf = (project: PagedProject) => omitBy(project, (_, key) => identity.has(key));

/** Does anything that a customer can do with a book or calendar, and looks whether all is there. */
export abstract class RandomCustomer<Project extends PagedProject> {
  protected readonly random: SeededRandom;
  /** As the project was stored at the last save; absent where nobody knows of one. */
  private saved: { readonly stored: unknown; readonly work: unknown } | undefined;

  constructor(
    seed: number,
    private readonly device: ProjectDevice,
    private readonly historyType: Type<PagedProjectHistory>,
  ) {
    this.random = seededRandom(seed);
  }

  /** Those that come more than once are taken more often. */
  protected abstract readonly steps: readonly Step[];
  protected abstract project(): Project & LaidOutProject;
  /** By what it shows: what is only told apart in memory is new when a project is opened. */
  protected abstract designOf(project: Project): unknown;
  protected abstract coverIdsOf(project: Project): readonly string[];
  /** The application starts anew on the way, and with it all its services. */
  protected abstract registration(): ActiveProjectStoreRegistration;
  protected abstract visit(): PagedProjectVisit;

  async walk(steps: number): Promise<void> {
    if (!this.registration().isDirty()) await this.rememberSaved();
    for (let step = 0; step < steps; step++) {
      await this.random.pick<Step>([
        ...this.steps,
        () => this.walkThroughHistory(),
        () => this.save(),
        () => this.reopenAutosave(),
      ])();
      this.expectSoundProject();
      await this.expectKnownChanges();
    }
  }

  /** Changes what the project shows, in one step that can be undone. */
  protected change(write: () => void): void {
    const before = workOf(this.project());
    write();
    this.expectUndoneTo(before);
  }

  /** Changes the photos in their sections on a screen of their own. */
  protected async visitSections(edit: () => void): Promise<void> {
    const before = workOf(this.project());
    const visit = this.visit();
    visit.begin();
    for (let edits = 1 + this.random.below(4); edits > 0; edits--) edit();
    // Whatever state the sections are in, it can be stored.
    await this.registration().toStored();
    if (this.random.below(4) === 0) {
      visit.discard();
      expect(workOf(this.project())).toEqual(before);
    } else {
      visit.commit();
      this.expectUndoneTo(before);
    }
  }

  /** Two photos of any section now stand at the end of any other. */
  protected withMovedPhotos(sections: readonly Section[]): readonly Section[] {
    const [from, to] = [this.random.below(sections.length), this.random.below(sections.length)];
    const moved = sections[from]?.items.slice(0, 2) ?? [];
    return sections.map((section, index) => {
      const rest = section.items.filter((id) => !moved.includes(id));
      return { ...section, items: index === to ? [...rest, ...moved] : rest };
    });
  }

  protected expectSoundProject(): void {
    const project = this.project();
    const library = new Map(project.library.map((entry) => [entry.id, entry]));
    const items = project.sections.flatMap((section) => section.items);
    const used = [...items, ...this.coverIdsOf(project)];
    const photos = project.library.filter(isPhotoEntry).map(({ id }) => id);
    expect(new Set(used).size, 'each photo has one place').toBe(used.length);
    expect(new Set(used), 'no photo is lost').toEqual(new Set(photos));
    const placed = project.layout.pages.flatMap(({ resources }) =>
      resources.map(({ placeableResourceId }) => placeableResourceId),
    );
    expect(placed.filter((id) => !library.get(id)?.selected)).toEqual([]);
  }

  /** Texts on pages that are laid out anew are stored under other names. */
  private async expectKnownChanges(): Promise<void> {
    if (this.registration().isDirty()) expect(await this.stored()).not.toEqual(this.saved?.stored);
    else expect(this.work()).toEqual(this.saved?.work);
  }

  /** Back and forth once, so that the walk goes on from where it was. */
  private expectUndoneTo(before: ReturnType<typeof workOf>): void {
    const after = workOf(this.project());
    const history = TestBed.inject(this.historyType).project;
    if (deepEqual(after, before)) return;
    history.undo();
    expect(workOf(this.project())).toEqual(before);
    history.redo();
    expect(workOf(this.project())).toEqual(after);
  }

  private walkThroughHistory(): void {
    const history = TestBed.inject(this.historyType).project;
    const seen = [workOf(this.project())];
    for (let steps = this.random.below(6); steps > 0; steps--) {
      if (!history.canUndo()) break;
      history.undo();
      this.expectSoundProject();
      seen.push(workOf(this.project()));
    }
    const isLeftUndone = this.random.below(2) === 0;
    if (isLeftUndone) return;
    for (const work of seen.reverse().slice(1)) {
      history.redo();
      expect(workOf(this.project())).toEqual(work);
    }
  }

  private async save(): Promise<void> {
    const before = this.looks();
    const { id } = this.project();
    (await this.registration().save()).unwrap();
    expect(this.looks()).toEqual(before);
    const result = (await TestBed.inject(ProjectCrudService).readProject(id)).unwrap();
    if (result.type === 'success') await this.open(result.projectModel, false);
    expect(this.looks()).toEqual(before);
    await this.rememberSaved();
  }

  private async reopenAutosave(): Promise<void> {
    const before = this.looks();
    const autosaves = TestBed.inject(AutosavePersistenceApi);
    await autosaves.createAutosave(await this.registration().toStored());
    await this.device.start();
    const autosave = await TestBed.inject(AutosavePersistenceApi).getAutosave();
    await this.open(autosave.unwrap() as ProjectModel, true);
    this.saved = undefined;
    expect(this.looks()).toEqual(before);
  }

  private async rememberSaved(): Promise<void> {
    this.saved = { stored: await this.stored(), work: this.work() };
  }

  private async stored(): Promise<unknown> {
    const stored = await this.registration().toStored();
    return JSON.parse(JSON.stringify({ ...stored, lastModifiedDate: undefined }));
  }

  private async open(stored: ProjectModel, fromAutosave: boolean): Promise<void> {
    (await TestBed.inject(ProjectOpenService).openProject(stored, fromAutosave)).unwrap();
  }

  private looks() {
    return { ...this.work(), pages: this.project().layout.pages };
  }

  private work() {
    const project = this.project();
    return {
      design: this.designOf(project),
      photos: project.library
        .filter(isPhotoEntry)
        .map(({ id, selected, tags }) => [id, selected, tags] as const)
        .sort(),
      sections: project.sections.map((section) => ({ ...section, id: undefined })),
    };
  }
}
