import { CompletablePromise } from '@/core/async/promises';

export type Step = () => Promise<void>;

/** One run of the application, which can be made to end at any step it takes. */
export class MortalLife {
  readonly end = new CompletablePromise<void>();
  remainingSteps = Infinity;

  readonly step: Step = async () => {
    this.remainingSteps--;
    if (this.remainingSteps >= 0) return;
    this.end.resolve();
    // Nothing that was begun ever goes on.
    await new Promise(() => undefined);
  };
}

/** The application may die before and after each call. */
export function withSteps<Service extends object>(service: Service, step: Step): Service {
  return new Proxy(service, {
    get(target, name) {
      const method: unknown = Reflect.get(target, name);
      if (typeof method !== 'function') return method;
      return async (...args: readonly unknown[]) => {
        await step();
        const answer: unknown = await method.apply(target, args);
        await step();
        return answer;
      };
    },
  });
}
