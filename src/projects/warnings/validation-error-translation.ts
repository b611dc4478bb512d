import { Pipe, type PipeTransform } from '@angular/core';
import { type ProjectWarning, warningTranslationKey } from '@/model/project-warnings';

/** The key of the text that a warning is shown with. */
@Pipe({ name: 'validationErrorTranslationFrom' })
export class ValidationErrorTranslationFrom implements PipeTransform {
  transform(warning: ProjectWarning | undefined): string {
    return warning ? warningTranslationKey(warning) : '';
  }
}
