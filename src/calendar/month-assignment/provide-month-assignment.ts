import type { Provider } from '@angular/core';
import { injectWhenCalled } from '@/core/inject-when-called';
import { isCalendarProduct } from '@/model/project/product';
import {
  type PostImageSelectionFinalizer,
  PostImageSelectionConfigurationFinalizers,
} from '@/photos/choosing/post-image-selection-finalizer';

/** Asks how photos come to the months of a calendar, once they are chosen. */
export function provideMonthAssignment(): Provider {
  return {
    provide: PostImageSelectionConfigurationFinalizers,
    useFactory: (): PostImageSelectionFinalizer => {
      const finalizer = injectWhenCalled(
        async () =>
          (await import('./calendar-post-image-selection-finalizer'))
            .CalendarPostImageSelectionFinalizer,
      );
      return {
        supportsProduct: isCalendarProduct,
        postImageSelection: async (photos, withAi, signal) => {
          const assignment = await finalizer();
          signal?.throwIfAborted();
          return assignment.postImageSelection(photos, withAi);
        },
      };
    },
    multi: true,
  };
}
