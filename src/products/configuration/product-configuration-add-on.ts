import {
  Component,
  computed,
  effect,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  type Type,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { AddOnOption } from '@/model/project/project';
import { productAddOnTypeToComponent } from '../add-ons/add-on-type-components';

/** The control that belongs to the type of an add-on. */
@Component({
  selector: 'lv-product-configuration-add-on',
  template: '<hr /><ng-container #control />',
  styles: `
    :host {
      display: block;
    }

    hr {
      margin: 0 0 var(--space-4);
      border: 0;
      border-top: 1px solid var(--color-line);
    }
  `,
})
export class ProductConfigurationAddOn {
  private readonly controls = inject(productAddOnTypeToComponent);
  private readonly place = viewChild.required('control', { read: ViewContainerRef });

  readonly addOnType = input<string>();
  readonly isPhotoBookProduct = input(false);
  readonly addOnOptions = input<readonly AddOnOption[]>([]);
  readonly selectedAddOnOption = input<AddOnOption>();
  readonly selectedAddOnOptionChange = output<AddOnOption | undefined>();

  private readonly control = computed(() =>
    this.addOnOptions().length > 0 ? this.controls.get(this.addOnType() ?? '') : undefined,
  );

  constructor() {
    effect(() => {
      const control = this.control();
      const place = this.place();
      untracked(() => this.show(control, place));
    });
  }

  private show(control: Type<unknown> | undefined, place: ViewContainerRef): void {
    place.clear();
    if (!control) return;
    place.createComponent(control, {
      bindings: [
        inputBinding('isPhotoBookProduct', this.isPhotoBookProduct),
        inputBinding('addOnOptions', this.addOnOptions),
        inputBinding('selectedAddOnOption', this.selectedAddOnOption),
        outputBinding<AddOnOption | undefined>('selectedAddOnOptionChange', (option) =>
          this.selectedAddOnOptionChange.emit(option),
        ),
      ],
    });
  }
}
