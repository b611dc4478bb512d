import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { PostImageSelectionConfigurationFinalizers } from '@/photos/choosing/post-image-selection-finalizer';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import {
  CalendarProjectSetupPersistor,
  CalendarProjectSetupQuery,
} from '../project/calendar-project-setup';
import type { ManualAssignmentResult } from './calendar-manual-assignment-overlay';
import { CalendarManualAssignmentQuery } from './calendar-manual-assignment-query';
import { CalendarPostImageSelectionFinalizer } from './calendar-post-image-selection-finalizer';
import { provideMonthAssignment } from './provide-month-assignment';

const chosen = { photos: [newPhoto('a'), newPhoto('b')], errors: [] };
const given = { photos: [newPhoto('given')], errors: [] };
const { Cancel, Confirm, Deny } = DialogResult;

describe('the photos of a new calendar', () => {
  /** An earlier calendar was filled by hand, but could not be made. */
  const finish = async (withAi: boolean, answers: readonly unknown[]) => {
    const openDialog = vi.fn();
    for (const answer of answers) openDialog.mockResolvedValueOnce(answer);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: PortalService, useValue: { openDialog } },
      ],
    });
    TestBed.inject(CalendarProjectSetupPersistor).update({
      assignedManually: true,
      cover: newPhoto('earlier'),
    });
    const finalizer = TestBed.inject(CalendarPostImageSelectionFinalizer);
    const outcome = (await finalizer.postImageSelection(chosen, withAi)).unwrap();
    expect(openDialog).toHaveBeenCalledTimes(answers.length);
    return outcome;
  };
  const finished: ManualAssignmentResult = { type: 'finished', items: given };

  it.each([
    { way: 'with analysis', withAi: true, answers: [] },
    { way: 'automatically', withAi: false, answers: [Confirm] },
  ])('go on as they are $way, and no month keeps an earlier one', async ({ withAi, answers }) => {
    expect(await finish(withAi, answers)).toEqual({ type: 'continue', value: chosen });
    expect(TestBed.inject(CalendarProjectSetupQuery).getValue().assignedManually).toBe(false);
    expect(TestBed.inject(CalendarManualAssignmentQuery).images()).toEqual([]);
  });

  it.each([
    { answers: [Cancel], outcome: { type: 'cancel' } },
    { answers: [Deny, { type: 'cancelled' }], outcome: { type: 'cancel' } },
    { answers: [Deny, finished], outcome: { type: 'continue', value: given } },
  ])('are given to the months by hand: $answers', async ({ answers, outcome }) => {
    expect(await finish(false, answers)).toEqual(outcome);
  });
});

it('nobody is asked about months who has gone back while the question was on its way', async () => {
  const openDialog = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      provideMonthAssignment(),
      { provide: PortalService, useValue: { openDialog } },
    ],
  });
  const [finalizer] = TestBed.inject(PostImageSelectionConfigurationFinalizers);
  const outcome = finalizer?.postImageSelection(chosen, false, AbortSignal.abort());
  await expect(outcome).rejects.toThrow('aborted');
  expect(openDialog).not.toHaveBeenCalled();
});
