import {
  type Binding,
  Directive,
  effect,
  inject,
  input,
  inputBinding,
  outputBinding,
  reflectComponentType,
  type Type,
  untracked,
  ViewContainerRef,
} from '@angular/core';

type Inputs = Readonly<Record<string, unknown>>;
type Outputs = Readonly<Record<string, (value: never) => unknown>>;

/**
 * Shows a component that is known only at run time. It gets the inputs and outputs that it has,
 * the others are left out.
 */
@Directive({ selector: '[lvComponentOutlet]' })
export class ComponentOutlet {
  private readonly viewContainer = inject(ViewContainerRef);

  readonly lvComponentOutlet = input.required<Type<unknown> | undefined>();
  readonly lvComponentOutletInputs = input<Inputs>({});
  /** The same names for as long as a component is shown. */
  readonly lvComponentOutletOutputs = input<Outputs>({});

  constructor() {
    effect(() => {
      const type = this.lvComponentOutlet();
      untracked(() => this.show(type));
    });
  }

  private show(type: Type<unknown> | undefined): void {
    this.viewContainer.clear();
    if (type) this.viewContainer.createComponent(type, { bindings: this.bindingsOf(type) });
  }

  private bindingsOf(type: Type<unknown>): Binding[] {
    const { inputs = [], outputs = [] } = reflectComponentType(type) ?? {};
    const given = this.lvComponentOutletInputs();
    const heard = this.lvComponentOutletOutputs();
    return [
      ...inputs
        .filter(({ templateName }) => templateName in given)
        .map(({ templateName }) =>
          inputBinding(templateName, () => this.lvComponentOutletInputs()[templateName]),
        ),
      ...outputs
        .filter(({ templateName }) => templateName in heard)
        .map(({ templateName }) =>
          outputBinding(templateName, (value: never) => {
            this.lvComponentOutletOutputs()[templateName]?.(value);
          }),
        ),
    ];
  }
}
