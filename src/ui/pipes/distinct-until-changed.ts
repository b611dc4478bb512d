import { Pipe, type PipeTransform } from '@angular/core';
import { deepEqual } from '@/core/util/equality';

/** Keeps an object's identity while its content stays the same, so that nothing below redraws. */
@Pipe({ name: 'distinctUntilChanged' })
export class DistinctUntilChanged implements PipeTransform {
  private last: unknown;

  transform<Value>(value: Value): Value {
    if (!deepEqual(value, this.last)) this.last = value;
    return this.last as Value;
  }
}
