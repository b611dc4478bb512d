/** A stored project refers to something that it lacks. */
export class ProjectCorruptedError extends Error {
  constructor(reason: string) {
    super(`Project corrupted: ${reason}`);
  }
}

export class MissingLayoutSettingsError extends ProjectCorruptedError {
  /** For use as an expression: `settings ?? MissingLayoutSettingsError.throwNewError()`. */
  static throwNewError(): never {
    throw new MissingLayoutSettingsError();
  }

  constructor() {
    super('layout settings must not be undefined');
  }
}
