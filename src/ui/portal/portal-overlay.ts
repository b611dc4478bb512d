/** What every component fulfils that the portal opens. */
export interface Overlay<Data, Value> {
  /** Called once, after the component was created and before it is drawn. */
  onOverlayInit(
    overlayInputData: Data,
    close: (value: Value) => void,
    reject: (error: unknown) => void,
  ): void;
  /** The device's back button, while this overlay is the one opened last. */
  onDeviceBack(): void;
  /** Escape, where it means something else than the back button. */
  onEscape?(): void;
}

/** An overlay that its opener may close, too. */
export interface ClosableOverlay<Value> {
  close(value: Value): void;
}

/** The base of dialogs and cards, typed by what they are given and what they close with. */
export abstract class PortalOverlay<Data = void, Value = void>
  implements Overlay<Data, Value>, ClosableOverlay<Value>
{
  overlayInputData!: Data;
  close!: (value: Value) => void;
  reject!: (error: unknown) => void;

  onOverlayInit(
    overlayInputData: Data,
    close: (value: Value) => void,
    reject: (error: unknown) => void,
  ): void {
    this.overlayInputData = overlayInputData;
    this.close = close;
    this.reject = reject;
  }

  abstract onDeviceBack(): void;
}
