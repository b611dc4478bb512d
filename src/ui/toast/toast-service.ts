import type { ComponentRef } from '@angular/core';
import { ApplicationRef, DOCUMENT, EnvironmentInjector, Injectable } from '@angular/core';
import { createComponent, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CompletablePromise } from '@/core/async/promises';
import { sleep } from '@/core/async/timing';
import { Toast } from './toast';

const SHOWN_FOR = 5000;

interface ToastOrder {
  readonly message: string;
  /** Ends the toast before its time. */
  readonly closePromise: CompletablePromise<void>;
  isTableCleared: boolean;
}

/** Shows short messages that need no answer, one at a time. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly application = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly document = inject(DOCUMENT);
  private readonly translateService = inject(TranslateService);
  private toastOrder: ToastOrder | undefined;

  translateAndDisplayMessage(key: string): void {
    this.displayMessage(String(this.translateService.instant(key)));
  }

  displayMessage(message: string): void {
    const current = this.toastOrder;
    const isShown = current?.message === message && !current.isTableCleared;
    if (!message.trim() || isShown) return;
    current?.closePromise.resolve();
    this.toastOrder = { message, closePromise: new CompletablePromise(), isTableCleared: false };
    void this.roastAndServeToast(this.toastOrder);
  }

  private async roastAndServeToast(order: ToastOrder): Promise<void> {
    const toast = this.serve(order);
    const time = sleep(SHOWN_FOR);
    await Promise.race([order.closePromise, time]);
    time.cancel();
    toast.destroy();
    order.isTableCleared = true;
  }

  private serve({ message, closePromise }: ToastOrder): ComponentRef<Toast> {
    const { environmentInjector } = this;
    const toast = createComponent(Toast, { environmentInjector });
    toast.instance.message.set(message);
    toast.instance.closed.subscribe(() => closePromise.resolve());
    this.document.body.append(toast.location.nativeElement as HTMLElement);
    this.application.attachView(toast.hostView);
    return toast;
  }
}
