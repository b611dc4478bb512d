export abstract class OrientationService {
  abstract lockPortrait(): void;
  abstract unlock(): void;

  lockDefaultOrientation(): void {
    this.lockPortrait();
  }
}
