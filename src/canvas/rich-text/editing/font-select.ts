import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconRaisedPrint } from '@/ui/icons/photo-icons';
import type { FontChoice } from './font-choices';
import { cssFontFamily, FontSample } from './font-sample';

/** A list of fonts, each written in itself. The first letters of a name lead to it. */
@Component({
  selector: 'lv-font-select',
  imports: [FontSample, IconRaisedPrint, Select, SelectOption, Tooltip, TranslatePipe],
  template: `
    <lv-select
      [style]="'small'"
      [style.--select-value-font]="familyOf(selectedChoice()?.font?.id)"
      [title]="title()"
      [value]="selectedChoice()?.font"
      [labelMapper]="nameOf"
      (valueChange)="selectedChange.emit($event)"
    >
      @if (selectedChoice()?.isMarkedRaised) {
        <icon-raised-print beside-value />
      }
      @for (choice of choices(); track choice.font.id) {
        <lv-select-option [value]="choice.font" [isDisabled]="!!choice.isDisabled">
          <lv-tooltip [text]="hintOf(choice) | translate" [enabled]="hasHint(choice)">
            <span class="choice">
              <span class="font" [lvFontSample]="choice.font.id">
                {{ choice.font.name }}
              </span>
              @if (choice.isMarkedRaised) {
                <icon-raised-print />
              }
            </span>
          </lv-tooltip>
        </lv-select-option>
      }
    </lv-select>
  `,
  styles: `
    .choice {
      display: flex;
      align-items: center;
    }

    .font {
      width: 210px;
      height: 24px;
      overflow: hidden;
      line-height: 24px;
      text-overflow: ellipsis;
    }

    icon-raised-print {
      --icon-width: 18px;
      --icon-height: 18px;
    }
  `,
})
export class FontSelect {
  readonly choices = input.required<readonly FontChoice[]>();
  readonly selectedId = input<string>();
  readonly title = input('');
  readonly selectedChange = output<FontMetadata>();

  protected readonly selectedChoice = computed(() =>
    this.choices().find(({ font }) => font.id === this.selectedId()),
  );
  protected readonly familyOf = cssFontFamily;
  protected readonly nameOf = ({ name }: FontMetadata) => name;

  protected hasHint({ isDisabled, isMarkedRaised }: FontChoice): boolean {
    return !!(isDisabled || isMarkedRaised);
  }

  protected hintOf({ isDisabled }: FontChoice): string {
    return `MANUAL_MODE.TEXT.EDIT_DIALOG.RAISED_PRINT.${isDisabled ? 'DISABLED' : 'ENABLED'}`;
  }
}
