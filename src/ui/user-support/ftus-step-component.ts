import { Directive, inject, signal } from '@angular/core';
import { CompletablePromise } from '@/core/async/promises';
import { DeviceBackService } from '@/core/dom/device-back';
import { FinishTypeEnum, type FtusStep } from './ftus-step';

export enum FtusAnswer {
  NEXT,
  /** The play ends; later steps are shown another time. */
  ABORT,
  /** The later steps count as seen. */
  SKIP_REST,
}

/** The base of every component that shows a step of the first-time help. */
export abstract class FtusStepComponent {
  private readonly currentStep = signal<FtusStep | undefined>(undefined);

  finishType: `${FinishTypeEnum}` = FinishTypeEnum.IMMEDIATE;

  get ftusStep(): FtusStep | undefined {
    return this.currentStep();
  }

  initFtusComponent(step: FtusStep): void {
    this.currentStep.set(step);
    this.finishType = step.finishType;
  }

  abstract response(): Promise<FtusAnswer>;

  /** Completes the step so that the next one follows. */
  abstract done(): void;
}

/** A step that lasts until the customer has answered it. */
export abstract class FtusStepCompleter extends FtusStepComponent {
  protected readonly completer = new CompletablePromise<FtusAnswer>();

  async response(): Promise<FtusAnswer> {
    return await this.completer;
  }

  done(): void {
    this.completer.resolve(FtusAnswer.NEXT);
  }
}

/** A step that Escape and the device's back button skip, together with those that follow. */
@Directive({ host: { '(document:keydown.escape)': 'skip()' } })
export abstract class SkippableFtusStep extends FtusStepCompleter {
  constructor() {
    super();
    inject(DeviceBackService).registerDialogCallback(() => this.skip());
  }

  protected skip(): void {
    this.completer.resolve(FtusAnswer.SKIP_REST);
  }
}
