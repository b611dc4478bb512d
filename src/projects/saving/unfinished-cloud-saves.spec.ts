import { TestBed } from '@angular/core/testing';
import { ProjectService } from '@/backend/rest/project-service';
import { UserStore } from '@/backend/session/user-store';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { provideCloudProjects } from '../cloud/provide-cloud-projects';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { MemoryCloud } from '../testing/memory-cloud';
import { newStoredNotebook, textOf } from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';
import { ProjectCrudService } from './project-crud-service';
import { ProjectTitleDialogComponent } from './project-title-dialog';

const notebook = (contentVersion: number) => newStoredNotebook('A', 'first', { contentVersion });

async function start(device: ProjectDevice, cloud: MemoryCloud): Promise<void> {
  await device.start(
    provideCloudProjects(),
    { provide: ProjectService, useValue: cloud },
    { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => true } },
  );
  TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
}

const autosaves = () => TestBed.inject(AutosavePersistenceApi);

/** The customer goes on with what the last life has left, and saves it with another text. */
async function goOn(text: string): Promise<void> {
  const autosave = (await autosaves().getAutosave()).unwrap();
  if (!autosave) return;
  const layoutSettings = { title: text };
  await TestBed.inject(ProjectCrudService).saveProject({
    ...autosave,
    layoutSettings,
  } as ProjectModel);
}

it.each([
  ['first', markAsTempCloudProject(notebook(0)), []],
  ['next', notebook(3), [notebook(3)]],
])(
  'the %s save of a project makes one of it, however often it is cut off, and asks nothing',
  async (_, project, inCloud) => {
    for (let steps = 0, isDone = false; !isDone; steps++) {
      const device = new ProjectDevice();
      const cloud = new MemoryCloud();
      for (const known of inCloud) cloud.projects.set(known.id, known);
      await start(device, cloud);
      await autosaves().createAutosave(project);
      for (const [text, stepsToLive] of [
        ['second', steps],
        ['third', steps],
        ['last', Infinity],
      ] as const) {
        await start(device, cloud);
        if (!project.contentVersion) device.dialogs.expect(ProjectTitleDialogComponent, () => 'A');
        const isFinished = await device.run(() => goOn(text), stepsToLive);
        isDone = isFinished && text === 'second';
        if (isDone) break;
      }
      expect([...cloud.projects.values()].map(textOf)).toHaveLength(1);
    }
  },
);
