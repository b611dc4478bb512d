import { holdNextPage } from '@/core/async/hold-next-page';
import './features';
import { renewCopies } from './gallery/renew-copies';
import { addSheetHandle } from './sheet/sheet-handle';
import { keepFilesInUse } from './storage/keep-files';
import { showProgressInTitle } from './shell/progress-title';
import { watchBackButton } from './shell/back-button';
import { openOutsideAddressesBeside } from './shell/outside-links';
import { keepOwnBuild } from './start/application-builds';
import { letApplicationWrite } from './start/device-lock';
import { watchMissingParts } from './start/missing-parts';
import { clearStartAddress } from './start/start-address';
import { startDevice } from './start/start-device';
import { takeControl } from './start/start-service-worker';
import { makeDeviceReadySticky } from './start/sticky-events';
import { followPageLanguage } from './texts';

/**
 * The browser in the part of a phone: loaded before the application, it brings the plug-ins and
 * events of a phone's shell.
 */
const fireDeviceReady = makeDeviceReadySticky(document);
clearStartAddress();
followPageLanguage();
watchBackButton();
openOutsideAddressesBeside();
showProgressInTitle();
document.addEventListener('visibilitychange', () => {
  void (document.visibilityState === 'hidden' ? letApplicationWrite() : takeControl());
});
addEventListener('beforeunload', () => void holdNextPage(letApplicationWrite));

void startDevice().then(() => {
  addSheetHandle();
  fireDeviceReady();
  keepFilesInUse();
  keepOwnBuild();
  watchMissingParts();
  void renewCopies().catch(() => undefined);
});
