import type { PortalService } from './portal-service';

/** An opener that answers every call with the same dialog until that one has closed. */
export function openDialogOnce(portalService: PortalService): PortalService['openDialog'] {
  let pending: Promise<unknown> | undefined;
  const openDialog: PortalService['openDialog'] = (type, ...data) => {
    pending ??= portalService.openDialog(type, ...data).finally(() => (pending = undefined));
    return pending as ReturnType<typeof portalService.openDialog<never, never>>;
  };
  return openDialog;
}
