/** The device's features; each module registers its plug-ins and sheet sections while it loads. */
import './plugins/browser';
import './plugins/credential-key';
import './plugins/device-info';
import './plugins/filesystem';
import './plugins/power-management';
import './plugins/sqlite';
import './plugins/translation-sync';
import './plugins/user-tracking';
import './analysis/ai-wrapper';
import './gallery/file-drop';
import './gallery/gallery-api';
import './start/application-builds';
import './upload/file-upload-api';
import './upload/notification-section';
import './backup/storage-section';
