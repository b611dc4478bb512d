import { TestBed } from '@angular/core/testing';
import { CompletablePromise } from '@/core/async/promises';
import { CacheApi } from '@/core/platform-services/cache-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { OpenProject } from '../contracts/open-project';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { SaveReminderAction } from './save-reminder-action';

const { Confirm, Cancel } = DialogResult;
const MINUTE = 60_000;
const save = vi.fn();
const openDialog = vi.fn();
const awaitDialogsEmpty = vi.fn(async () => undefined);

const project = {} as OpenProject;

let reminder: SaveReminderAction;

beforeEach(() => {
  vi.useFakeTimers();
  [save, openDialog].forEach((mock) => mock.mockReset());
  TestBed.configureTestingModule({
    providers: [
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: PortalService, useValue: { openDialog, awaitDialogsEmpty } },
    ],
  });
  TestBed.inject(OpenProjectHolder).enter(project);
  reminder = TestBed.inject(SaveReminderAction);
});

afterEach(() => vi.useRealTimers());

const pass = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * MINUTE);
const proposals = () => openDialog.mock.calls.map(([, minutes]) => minutes as unknown);

it('comes after a quarter of an hour, then as often as the customer wants', async () => {
  openDialog.mockResolvedValueOnce({ actionType: Confirm, selectedMinutes: 45 });
  openDialog.mockResolvedValueOnce({ actionType: Cancel });
  openDialog.mockResolvedValueOnce({ actionType: Confirm, selectedMinutes: undefined });
  await reminder.initScheduler(save);
  await pass(15);
  expect(save).toHaveBeenCalledOnce();
  await pass(44);
  expect(proposals()).toEqual([30]);
  await pass(1 + 45);
  expect(proposals()).toEqual([30, 45, 45]);
  await pass(600);
  expect(openDialog).toHaveBeenCalledTimes(3);
});

it('waits until no other dialog is open, and not for a project that was closed', async () => {
  const dialogsClosed = new CompletablePromise<undefined>();
  awaitDialogsEmpty.mockReturnValueOnce(dialogsClosed);
  await reminder.initScheduler(save);
  await pass(15);
  reminder.leave(project);
  dialogsClosed.resolve(undefined);
  await pass(60);
  expect(openDialog).not.toHaveBeenCalled();
});

it('begins a full interval after a pause, and none for a project closed while it begins', async () => {
  openDialog.mockResolvedValue({ actionType: Cancel });
  await reminder.initScheduler(save);
  await pass(10);
  reminder.stopScheduler();
  await pass(60);
  await reminder.resumeScheduler();
  await pass(14);
  expect(openDialog).not.toHaveBeenCalled();
  await pass(1);
  expect(openDialog).toHaveBeenCalledOnce();

  reminder.stopScheduler();
  const resumed = reminder.resumeScheduler();
  reminder.leave(project);
  await resumed;
  await pass(60);
  expect(openDialog).toHaveBeenCalledOnce();
});
