import { CdkTrapFocus } from '@angular/cdk/a11y';
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, InjectionToken, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { UserSupportFlags } from '@/core/user-support';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconPicture } from '@/ui/icons/common-icons';
import { FtusElementDescriptionV2 } from '@/ui/user-support/element-description';
import { SkippableFtusStep } from '@/ui/user-support/ftus-step-component';

interface Explanation {
  readonly title?: string;
  readonly text: string;
  readonly showsSimilarPhotos?: boolean;
  /** Names the keys that do the same, where there are some. */
  readonly isAboutMoving?: boolean;
  /** The element that stays bright. */
  readonly selector?: string;
}

/** What a product has to say about its sections. */
export interface SectionsHelp {
  /** Under this the help is over for as long as the application runs. */
  readonly id: string;
  /** Where the device remembers that it was shown. */
  readonly shownFlag: UserSupportFlags;
  readonly explanations: readonly [Explanation, ...Explanation[]];
}

export const SECTIONS_HELP = new InjectionToken<SectionsHelp>('SECTIONS_HELP');

/** Explains to customers who come for the first time how photos are put in order. */
@Component({
  selector: 'lv-structure-editor-user-support',
  imports: [
    Autofocus,
    ButtonPrimary,
    FtusElementDescriptionV2,
    IconPicture,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    @let shown = explanation();
    @if (shown.selector) {
      <lv-ftus-element-description-v2 [selector]="shown.selector" [highlight]="shown.selector">
        <p ftus-description-content>{{ shown.text | translate }}</p>
        <div class="actions" ftus-description-actions>
          <ng-container [ngTemplateOutlet]="actions" />
        </div>
      </lv-ftus-element-description-v2>
    } @else {
      <div class="page">
        <h2>{{ shown.title ?? '' | translate }}</h2>
        @if (shown.showsSimilarPhotos) {
          <div class="sample" aria-hidden="true">
            <span>3<icon-picture /></span>
          </div>
        }
        <p>{{ shown.text | translate }}</p>
        @if (shown.isAboutMoving && isDesktop()) {
          <p>{{ 'STRUCTURE_EDITOR_SUPPORT.KEYS' | translate }}</p>
        }
        <div class="actions"><ng-container [ngTemplateOutlet]="actions" /></div>
      </div>
    }
    <ng-template #actions>
      <button type="button" lv-button-unstyled (click)="skip()">
        {{ 'COMMON.SKIP' | translate }}
      </button>
      <button
        type="button"
        lv-button-primary
        lvAutofocus
        [lightBackground]="!shown.selector"
        (click)="next()"
      >
        {{ (isLast() ? 'COMMON.ALRIGHT' : 'COMMON.NEXT') | translate }}
      </button>
    </ng-template>
  `,
  styleUrl: './structure-editor-user-support.css',
  hostDirectives: [CdkTrapFocus],
  host: { role: 'dialog', 'aria-modal': 'true', '[attr.aria-label]': 'name()' },
})
export class StructureEditorUserSupportComponent extends SkippableFtusStep {
  private readonly translateService = inject(TranslateService);
  private readonly explanations = inject(SECTIONS_HELP).explanations;
  private readonly index = signal(0);

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly explanation = computed(
    () => this.explanations[this.index()] ?? this.explanations[0],
  );
  protected readonly name = computed(() => {
    const { title, text } = this.explanation();
    return String(this.translateService.instant(title ?? text));
  });
  protected readonly isLast = computed(() => this.index() === this.explanations.length - 1);

  protected next(): void {
    if (this.isLast()) this.done();
    else this.index.update((index) => index + 1);
  }
}
