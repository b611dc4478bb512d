import {
  Component,
  Directive,
  inject,
  Injectable,
  input,
  inputBinding,
  output,
  outputBinding,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What may stand below the projects of the device. */
@Directive()
abstract class LocalProjectAdditionalInfoComponent {
  readonly hasProjects = input(false);
  readonly hasExceededMaxProjectCount = input(false);
  readonly goToProducts = output();
}

/** Leads on where no project is stored yet. */
@Component({
  selector: 'lv-zero-projects-note',
  imports: [TranslatePipe],
  template: `
    @if (!hasProjects()) {
      <h2>{{ 'DASHBOARD.ZERO_PROJECTS_NOTE.TITLE' | translate }}</h2>
      <p>{{ 'DASHBOARD.ZERO_PROJECTS_NOTE.TEXT' | translate }}</p>
      <button lv-button-primary type="button" (click)="goToProducts.emit()">
        {{ 'DASHBOARD.ZERO_PROJECTS_NOTE.BUTTON_TEXT' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      justify-items: center;
      max-width: 470px;
      margin-inline: auto;
      text-align: center;
      text-wrap: balance;
    }

    h2 {
      font-size: var(--text-xl);
    }
  `,
})
class ZeroProjectsNoteComponent extends LocalProjectAdditionalInfoComponent {}

/** Says which component that is; an application may bind another one. */
@Injectable({
  providedIn: 'root',
  useFactory: () => new DefaultLocalProjectAdditionalInfoProvider(),
})
abstract class LocalProjectAdditionalInfoProvider {
  abstract readonly LOCAL_PROJECT_ADDITIONAL_INFO: Type<LocalProjectAdditionalInfoComponent>;
}

class DefaultLocalProjectAdditionalInfoProvider extends LocalProjectAdditionalInfoProvider {
  override readonly LOCAL_PROJECT_ADDITIONAL_INFO = ZeroProjectsNoteComponent;
}

@Component({ selector: 'lv-local-project-additional-info', template: '' })
export class LocalProjectAdditionalInfo extends LocalProjectAdditionalInfoComponent {
  constructor() {
    super();
    const { LOCAL_PROJECT_ADDITIONAL_INFO } = inject(LocalProjectAdditionalInfoProvider);
    inject(ViewContainerRef).createComponent(LOCAL_PROJECT_ADDITIONAL_INFO, {
      bindings: [
        inputBinding('hasProjects', this.hasProjects),
        inputBinding('hasExceededMaxProjectCount', this.hasExceededMaxProjectCount),
        outputBinding('goToProducts', () => this.goToProducts.emit()),
      ],
    });
  }
}
