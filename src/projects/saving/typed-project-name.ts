import { computed, signal } from '@angular/core';

/** What a customer types as the name of a project. Blanks around it do not count. */
export class TypedProjectName {
  private readonly typed = signal<string | undefined>(undefined);

  constructor(
    readonly initialName: string,
    private readonly takenNames: readonly string[],
  ) {}

  readonly name = computed(() => (this.typed() ?? this.initialName).trim());
  /** The key of what is wrong with it. */
  readonly problem = computed(() => {
    if (this.name() === '') return 'CLOUD.DIALOG.NAME.ERROR.EMPTY';
    return this.takenNames.includes(this.name())
      ? 'CLOUD.DIALOG.NAME.ERROR.ALREADY_USED'
      : undefined;
  });

  type(text: string): void {
    this.typed.set(text);
  }
}
