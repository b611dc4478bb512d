import type { ComponentRef } from '@angular/core';
import { ApplicationRef, DOCUMENT, EnvironmentInjector, Injectable } from '@angular/core';
import { createComponent, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { CompletablePromise } from '@/core/async/promises';
import { sleep } from '@/core/async/timing';
import { Toast } from './toast';

const SHOWN_FOR = 5000;
/** In px; as high as the tools at the top of screens at most. */
const TOOLS_HEIGHT = 140;

interface ToastOrder {
  readonly message: string;
  readonly shownAt: number;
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
  private lastPress = { y: Infinity, time: 0 };

  constructor() {
    const remember = ({ clientY }: PointerEvent) =>
      (this.lastPress = { y: clientY, time: performance.now() });
    this.document.addEventListener('pointerdown', remember, { capture: true, passive: true });
    inject(Router)
      .events.pipe(filter((event) => event instanceof NavigationStart))
      .subscribe(() => this.leaveScreen());
  }

  translateAndDisplayMessage(key: string): () => void {
    return this.displayMessage(String(this.translateService.instant(key)));
  }

  /** Answers how to take the message back once it is no longer true. */
  displayMessage(message: string): () => void {
    const current = this.toastOrder;
    const isShown = current?.message === message && !current.isTableCleared;
    if (isShown) return () => current.closePromise.resolve();
    if (!message.trim()) return () => undefined;
    current?.closePromise.resolve();
    const closePromise = new CompletablePromise<void>();
    const shownAt = performance.now();
    this.toastOrder = { message, shownAt, closePromise, isTableCleared: false };
    void this.roastAndServeToast(this.toastOrder);
    return () => closePromise.resolve();
  }

  /** A message that leads to another screen says why, one that was there before belongs to the old. */
  leaveScreen(): void {
    const current = this.toastOrder;
    if (current && current.shownAt < this.lastPress.time) current.closePromise.resolve();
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
    toast.instance.isAtBottom.set(this.lastPress.y < TOOLS_HEIGHT);
    toast.instance.closed.subscribe(() => closePromise.resolve());
    this.document.body.append(toast.location.nativeElement as HTMLElement);
    this.application.attachView(toast.hostView);
    return toast;
  }
}
