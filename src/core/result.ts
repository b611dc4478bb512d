import { toError } from './errors';

interface ResultOperations<Value, Failure> {
  map<Mapped>(change: (value: Value) => Mapped): Result<Mapped, Failure>;
  mapErr<Mapped>(change: (failure: Failure) => Mapped): Result<Value, Mapped>;
  onOk(use: (value: Value) => void): Result<Value, Failure>;
  onErr(use: (failure: Failure) => void): Result<Value, Failure>;
  /** Throws the failure, as an error object, when there is no value. */
  unwrap(): Value;
  unwrapOr<Default>(fallback: Default): Value | Default;
}

export class Ok<Value, Failure = never> implements ResultOperations<Value, Failure> {
  readonly type = 'ok';

  constructor(readonly value: Value) {}

  map<Mapped>(change: (value: Value) => Mapped): Result<Mapped, Failure> {
    return new Ok(change(this.value));
  }

  mapErr<Mapped>(_change: (failure: Failure) => Mapped): Result<Value, Mapped> {
    return this as unknown as Ok<Value>;
  }

  onOk(use: (value: Value) => void): Result<Value, Failure> {
    use(this.value);
    return this;
  }

  onErr(_use: (failure: Failure) => void): Result<Value, Failure> {
    return this;
  }

  unwrap(): Value {
    return this.value;
  }

  unwrapOr<Default>(_fallback: Default): Value | Default {
    return this.value;
  }
}

export class Err<Failure, Value = never> implements ResultOperations<Value, Failure> {
  readonly type = 'err';

  constructor(readonly err: Failure) {}

  map<Mapped>(_change: (value: Value) => Mapped): Result<Mapped, Failure> {
    return this as unknown as Err<Failure>;
  }

  mapErr<Mapped>(change: (failure: Failure) => Mapped): Result<Value, Mapped> {
    return new Err(change(this.err));
  }

  onOk(_use: (value: Value) => void): Result<Value, Failure> {
    return this;
  }

  onErr(use: (failure: Failure) => void): Result<Value, Failure> {
    use(this.err);
    return this;
  }

  unwrap(): Value {
    throw toError(this.err);
  }

  unwrapOr<Default>(fallback: Default): Value | Default {
    return fallback;
  }
}

/** The outcome of an operation whose failure its caller has to handle. */
export type Result<Value, Failure = Error> = Ok<Value, Failure> | Err<Failure, Value>;

export function ok(): Ok<void>;
export function ok<Value>(value: Value): Ok<Value>;
export function ok(value?: unknown): Ok<unknown> {
  return new Ok(value);
}

export function err<Failure>(failure: Failure): Err<Failure> {
  return new Err(failure);
}
