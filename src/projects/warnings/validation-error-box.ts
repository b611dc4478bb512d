import { Component, DestroyRef, DOCUMENT, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProjectWarning } from '@/model/project-warnings';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { DeviceBack } from '@/ui/directives/device-back';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { rememberFocus } from '@/ui/portal/focus-place';
import { MissingPhotos } from './missing-photos';
import { ValidationErrorTranslationFrom } from './validation-error-translation';
import { WarningList } from './warning-list';

/** Opens a list of all warnings above itself. */
@Component({
  selector: 'lv-validation-error-box',
  imports: [
    Autofocus,
    DeviceBack,
    IllustrationWarningFilled,
    MissingPhotos,
    TranslatePipe,
    ValidationErrorTranslationFrom,
  ],
  templateUrl: './validation-error-box.html',
  styleUrl: './validation-error-box.css',
  host: { '(document:keydown.escape)': 'isOpen.set(false)' },
})
export class ValidationErrorBox {
  readonly warnings = input<readonly ProjectWarning[]>();
  readonly selected = input<ProjectWarning>();
  readonly selectedChange = output<ProjectWarning>();
  /** Tells warnings apart that say the same. */
  readonly placeOf = input<(warning: ProjectWarning) => string>(() => '');

  protected readonly isOpen = inject(WarningList).isOpen;

  constructor() {
    const document = inject(DOCUMENT);
    effect((onCleanup) => {
      if (!this.isOpen()) return;
      const giveFocusBack = rememberFocus(document);
      onCleanup(() => queueMicrotask(giveFocusBack));
    });
    inject(DestroyRef).onDestroy(() => this.isOpen.set(false));
  }
}
