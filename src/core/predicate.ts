export type Test<Value> = (value: Value) => boolean;

/** A test that can be joined with others. */
export class Predicate<Value> {
  /** Compared by identity: whoever meets it can skip filtering. */
  static readonly TRUE = new Predicate<unknown>(() => true);
  static readonly FALSE = new Predicate<unknown>(() => false);

  static toFunction<Value>(test: Predicate<Value> | Test<Value>): Test<Value> {
    return test instanceof Predicate ? test.test : test;
  }

  constructor(readonly test: Test<Value>) {}

  and<Other extends Value>(other: Predicate<Other> | Test<Other>): Predicate<Other> {
    const otherTest = Predicate.toFunction(other);
    return new Predicate<Other>((value) => this.test(value) && otherTest(value));
  }
}
