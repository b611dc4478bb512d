import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { CompletablePromise } from '@/core/async/promises';
import { sleep } from '@/core/async/timing';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { backgroundNode, posterDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ReadableText } from '../texts/readable-text';
import type { FollowupAction, ManualModeUserActionEvent, UserAction } from './user-action';
import { UserActionRunner } from './user-action-runner';

const event: ManualModeUserActionEvent = { source: AnalyticsEventSource.TOP_MENU };

let openOverlays: number;
let followTexts: () => Promise<void>;
let runner: UserActionRunner;

beforeEach(() => {
  vi.useFakeTimers();
  openOverlays = 0;
  followTexts = () => Promise.resolve();
  const openDialog = async (_type: unknown, { waitFor }: { waitFor: () => Promise<void> }) => {
    openOverlays++;
    await waitFor();
    openOverlays--;
  };
  openDocument(posterDocument, [
    { provide: PortalService, useValue: { openDialog } },
    { provide: ReadableText, useValue: { follow: () => followTexts() } },
  ]);
  runner = TestBed.inject(UserActionRunner);
});

afterEach(() => {
  vi.useRealTimers();
});

function actionThat<Args = undefined>(
  __execute: UserAction<Args, unknown>['__execute'],
  followupActions: UserAction<Args>['followupActions'] = [],
): UserAction<Args, unknown> {
  return { canExecute: signal(true), followupActions, __execute };
}

const passTime = (ms: number) => vi.advanceTimersByTimeAsync(ms);

it('runs an action after the one before it and what follows that', async () => {
  const steps: string[] = [];
  const gate = new CompletablePromise<void>();
  const followup: FollowupAction = actionThat((from, args) => {
    steps.push(`followup ${from.source} ${args}`);
  });
  const first = actionThat<string>(
    async () => {
      await gate;
      steps.push('first');
      return 'done';
    },
    (args) => (args === 'followed' ? [followup] : []),
  );
  const running = runner.run(first, event, 'followed');
  const next = runner.run(
    actionThat(() => steps.push('second')),
    event,
  );
  await passTime(0);
  expect(steps).toEqual([]);

  gate.resolve();
  expect(await running).toBe('done');
  await next;
  expect(steps).toEqual(['first', 'followup top_menu undefined', 'second']);
});

it('shows one overlay until the last of several slow actions has ended', async () => {
  const gates = [new CompletablePromise<void>(), new CompletablePromise<void>()] as const;
  for (const gate of gates) {
    void runner.run(
      actionThat(() => gate),
      event,
    );
  }
  await passTime(249);
  expect(openOverlays).toBe(0);
  await passTime(1);
  expect(openOverlays).toBe(1);
  gates[0].resolve();
  await passTime(1000);
  expect(openOverlays).toBe(1);
  gates[1].resolve();
  await passTime(0);
  expect(openOverlays).toBe(0);
  await runner.acquireIdlePromise();
});

it('goes on after a failure, without an overlay', async () => {
  const fail = actionThat(() => Promise.reject(new Error('No such photo')));
  await expect(runner.run(fail, event)).rejects.toThrow('No such photo');
  await passTime(1000);
  expect(openOverlays).toBe(0);
  expect(
    await runner.run(
      actionThat(() => 7),
      event,
    ),
  ).toBe(7);
});

it('takes the overlay away while an action asks the customer', async () => {
  const [question, rest] = [new CompletablePromise<void>(), new CompletablePromise<void>()];
  const asking = actionThat(async () => {
    await runner.withoutLoadingSpinner(async () => question);
    await rest;
  });
  const running = runner.run(asking, event);
  await passTime(1000);
  expect(openOverlays).toBe(0);
  question.resolve();
  await passTime(250);
  expect(openOverlays).toBe(1);
  rest.resolve();
  await running;
  await passTime(0);
  expect(openOverlays).toBe(0);
});

it('covers nothing while a held key changes a page whose texts have to be looked at', async () => {
  let looks = 0;
  followTexts = async () => {
    looks++;
    await sleep(200);
  };
  const repeated = actionThat(() => {});
  for (let repetition = 0; repetition < 30; repetition++) {
    void runner.run(repeated, event);
    await passTime(33);
    expect(openOverlays).toBe(0);
  }
  await passTime(400);
  await runner.acquireIdlePromise();
  expect(looks).toBeLessThan(10);
});

it('looks at the texts before another action begins, whose undo would leave them hidden', async () => {
  const steps: string[] = [];
  followTexts = async () => void steps.push('texts');
  const actions = ['paint', 'move'].map((name) => actionThat(() => steps.push(name)));
  await Promise.all(actions.map((action) => runner.run(action, event)));
  expect(steps).toEqual(['paint', 'texts', 'move', 'texts']);
});

it('leaves no overlay behind when nothing runs', async () => {
  await runner.withoutLoadingSpinner(() => Promise.resolve());
  await passTime(1000);
  expect(openOverlays).toBe(0);
});

it('makes a step of what follows an action that has changed nothing itself', async () => {
  const { persistedData } = TestBed.inject(ManualModeQuery);
  const before = persistedData();
  const paint: FollowupAction = actionThat(() =>
    TestBed.inject(ManualModePersistor).updateNodes([backgroundNode('white', '#111111')]),
  );
  await runner.run(
    actionThat(() => {}, [paint]),
    event,
  );
  expect(persistedData()).not.toEqual(before);
  TestBed.inject(ManualModeHistory).undo();
  expect(persistedData()).toEqual(before);
});
