import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { VersionApi } from '@/core/platform-services/version-api';
import { ShownScene } from '@/canvas/testing/shown-scene';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../model/manual-mode-history';
import { ManualModeQuery } from '../model/manual-mode-query';
import { ManualModeSelectionQuery } from '../model/manual-mode-selection';
import { projectNodeComponents } from '../model/node-components';
import { posterDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { editingTools } from './editing-tools';

const providers = [
  provideHttpClient(),
  { provide: VersionApi, useValue: {} },
  { provide: ImageProviders, useValue: new DrawnPhotos(), multi: true },
  ManualModeWarningsQuery,
  { provide: ProjectWarningsQuery, useValue: { warningsForProjectWithId$: () => of([]) } },
];
const idle = () => TestBed.inject(UserActionRunner).acquireIdlePromise();

it('a photo is selected by a click, then moved by hand, in one step of undo', async () => {
  openDocument(posterDocument, providers);
  const { nodes } = TestBed.inject(ManualModeQuery);
  const [scrollContainer, expandableContainer] = ['div', 'div'].map((tag) =>
    document.createElement(tag),
  ) as [HTMLElement, HTMLElement];
  const shown = new ShownScene(
    posterDocument.nodes,
    TestBed.runInInjectionContext(() => ({
      nodes,
      shownNode: signal('page-0'),
      components: projectNodeComponents(),
      tools: editingTools({ scrollContainer, expandableContainer }),
    })),
  );
  await shown.scene.whenComplete();
  const group = shown.scene.sceneNodes().get('photo')?.group;
  const { x, y } = group?.getAbsolutePosition() ?? { x: 0, y: 0 };
  await shown.click([x, y]);
  await idle();
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['photo']);

  const before = nodes().get('photo')?.common.position.centerX ?? 0;
  await shown.drag([x, y], [x, y + 5], [x + 20, y + 5]);
  shown.drop();
  await idle();
  expect(nodes().get('photo')?.common.position.centerX).toBeGreaterThan(before + 10);
  TestBed.inject(ManualModeHistory).undo();
  expect(nodes().get('photo')?.common.position.centerX).toBe(before);
});
