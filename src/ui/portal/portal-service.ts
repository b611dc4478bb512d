import type { ComponentRef, Injector, Type, ViewContainerRef } from '@angular/core';
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { BehaviorSubject, combineLatest, filter, firstValueFrom, map } from 'rxjs';
import { ManualDestroyRef } from '@/core/dom/destroy-ref';
import { DeviceBackService } from '@/core/dom/device-back';
import { rememberFocus } from './focus-place';
import type { ClosableOverlay, Overlay } from './portal-overlay';

export type OverlayRef = ComponentRef<Overlay<never, unknown>>;

/** The data may be left out only where the overlay takes none. */
export type OpenArguments<Data> = [undefined] extends [Data]
  ? [overlayInputData?: Data, injector?: Injector]
  : [overlayInputData: Data, injector?: Injector];

export type CloseArguments<Value> = [undefined] extends [Value] ? [value?: Value] : [value: Value];

/** What changes with the kind of overlay: a dialog joins the others, a card stands alone. */
interface OverlayList {
  readonly add: (overlay: OverlayRef) => void;
  readonly remove: (overlay: OverlayRef) => void;
}

/** A dialog that opens sooner after another one takes its place. */
const PAUSE_MS = 100;

/** Opens dialogs and cards over the screens and answers with what they close with. */
@Injectable({ providedIn: 'root' })
export class PortalService {
  private readonly deviceBackService = inject(DeviceBackService);
  private readonly document = inject(DOCUMENT);
  private portal: ViewContainerRef | undefined;
  private readonly card$ = new BehaviorSubject<OverlayRef | undefined>(undefined);
  private lastClosed = -Infinity;

  /** The open dialogs, oldest first. */
  readonly dialogs$ = new BehaviorSubject<readonly OverlayRef[]>([]);
  /** What lies in front of everything else. */
  readonly top$ = combineLatest([this.dialogs$, this.card$]).pipe(
    map(([dialogs, card]) => dialogs.at(-1) ?? card),
  );

  registerPortal(portal: ViewContainerRef): void {
    if (this.portal) throw new Error('portal already registered');
    this.portal = portal;
  }

  /** Without an injector of its own the dialog reaches only application-wide services. */
  openDialog<Data, Value>(
    type: Type<Overlay<Data, Value>>,
    ...[overlayInputData, injector]: OpenArguments<Data>
  ): Promise<Value> {
    return this.open(type, overlayInputData as Data, injector, {
      add: (dialog) => {
        const element = dialog.location.nativeElement as Element;
        element.classList.toggle('opens-in-the-dark', this.isPageDark());
        this.dialogs$.next([...this.dialogs$.value, dialog]);
      },
      remove: (dialog) => {
        this.lastClosed = performance.now();
        this.dialogs$.next(this.dialogs$.value.filter((open) => open !== dialog));
      },
    });
  }

  async openCard<Data, Value>(
    type: Type<Overlay<Data, Value>>,
    ...[overlayInputData, injector]: OpenArguments<Data>
  ): Promise<void> {
    if (this.card$.value) throw new Error('only one card can exist at the same time');
    await this.open(type, overlayInputData as Data, injector, {
      add: (card) => this.card$.next(card),
      remove: () => this.card$.next(undefined),
    });
  }

  isAnyDialogOpen(): boolean {
    return this.dialogs$.value.length > 0;
  }

  isAnyOverlayOpen(): boolean {
    return this.isAnyDialogOpen() || this.card$.value !== undefined;
  }

  /** Closes the newest dialog if it is of the type; dialogs below it are never touched. */
  closeTopDialog<Value>(
    type: Type<ClosableOverlay<Value>>,
    ...[value]: CloseArguments<Value>
  ): boolean {
    const dialog: unknown = this.dialogs$.value.at(-1)?.instance;
    if (!(dialog instanceof type)) return false;
    dialog.close(value as Value);
    return true;
  }

  closeCard(): boolean {
    const card: unknown = this.card$.value?.instance;
    if (!card) return false;
    (card as ClosableOverlay<void>).close();
    return true;
  }

  async awaitDialogsEmpty(): Promise<void> {
    await firstValueFrom(this.dialogs$.pipe(filter((dialogs) => dialogs.length === 0)));
  }

  /** Because of a dialog that has just closed, or a loading screen that the next one will cover. */
  private isPageDark(): boolean {
    if (performance.now() - this.lastClosed < PAUSE_MS) return true;
    const loading = this.document.querySelector('lv-loading-screen:not([inert] *) > .layer');
    return loading !== null && getComputedStyle(loading).opacity !== '0';
  }

  private open<Data, Value>(
    type: Type<Overlay<Data, Value>>,
    overlayInputData: Data,
    injector: Injector | undefined,
    list: OverlayList,
  ): Promise<Value> {
    return new Promise((resolve, reject) => {
      const { instance, draw, remove } = this.place(type, injector, list);
      const fail = (error: unknown): void => {
        if (remove()) reject(error);
      };
      const close = (value: Value): void => {
        if (remove()) resolve(value);
      };
      try {
        instance.onOverlayInit(overlayInputData, close, fail);
        draw();
      } catch (error) {
        fail(error);
      }
    });
  }

  /**
   * `draw` shows all of it at once. Until the next frame it would lack fields, and quick typing would
   * go into the wrong one. `remove` answers false once it is gone: the first outcome counts.
   */
  private place<Data, Value>(
    type: Type<Overlay<Data, Value>>,
    injector: Injector | undefined,
    list: OverlayList,
  ): {
    readonly instance: Overlay<Data, Value>;
    readonly draw: () => void;
    readonly remove: () => boolean;
  } {
    if (!this.portal) throw new Error('no portal registered');
    const giveFocusBack = rememberFocus(this.document);
    const overlay = this.portal.createComponent(type, injector && { injector });
    const { instance } = overlay;
    const destroyRef = new ManualDestroyRef();
    list.add(overlay);
    this.deviceBackService.registerDialogCallback(
      () => instance.onDeviceBack(),
      destroyRef,
      instance.onEscape?.bind(instance),
    );
    const draw = (): void => {
      if (!overlay.hostView.destroyed) overlay.changeDetectorRef.detectChanges();
    };
    const remove = (): boolean => {
      if (overlay.hostView.destroyed) return false;
      list.remove(overlay);
      overlay.destroy();
      destroyRef.destroy();
      giveFocusBack();
      return true;
    };
    return { instance, draw, remove };
  }
}
