import { UnknownError, UploadCancelledException } from './errors';
import { err, ok, type Result } from './result';

describe('Result', () => {
  it('changes only the side that is there and keeps the other object as it is', () => {
    const unexpected = vi.fn<(value: unknown) => never>();
    const success: Result<number, string> = ok(2);
    const failure: Result<number, string> = err('full');

    expect(success.map((value) => value * 2).unwrap()).toBe(4);
    expect(success.mapErr(unexpected).onErr(unexpected)).toBe(success);
    expect(failure.mapErr((reason) => reason.length)).toEqual(err(4));
    expect(failure.map(unexpected).onOk(unexpected)).toBe(failure);
    expect(unexpected).not.toHaveBeenCalled();
  });

  it('prefers an empty value to the default', () => {
    const empty: Result<number | undefined, string> = ok(undefined);
    expect(empty.unwrapOr(7)).toBeUndefined();
    expect(err('gone').unwrapOr(7)).toBe(7);
  });

  it('throws a failure itself when it is an error, else an error that tells it', () => {
    const cancelled = new UploadCancelledException();
    expect(() => err(cancelled).unwrap()).toThrow(cancelled);
    expect(() => err('no room').unwrap()).toThrow(new UnknownError('no room'));
    expect(new UnknownError('no room').message).toBe('Encountered unknown error: "no room"');
  });

  it('tells the two sides apart by their type', () => {
    const results: Result<number, string>[] = [ok(1), err('x')];
    const told = results.map((result) => (result.type === 'ok' ? result.value : result.err));
    expect(told).toEqual([1, 'x']);
  });
});
