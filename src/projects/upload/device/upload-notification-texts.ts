import type { TranslateService } from '@ngx-translate/core';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import type { UploadNotificationTexts } from '@/platform/upload/upload-request';

const NOTIFICATION = 'UPLOAD_PROGRESS.NOTIFICATION';

/** The names of the texts in the device's request, which are also the ends of their keys. */
const OWN_TEXTS = [
  'UPLOAD_IN_PROGRESS',
  'UPLOAD_FINISHED_TITLE',
  'UPLOAD_FINISHED_BODY',
  'UPLOAD_ERROR_TITLE',
  'UPLOAD_ERROR_BODY',
  'CHANNEL',
];
const CLOUD_TEXTS = ['UPLOAD_AUTHENTICATION_ERROR_TITLE', 'UPLOAD_AUTHENTICATION_ERROR_BODY'];
const COMMON_TEXTS = {
  UPLOAD_ATTENTION_TITLE: `${NOTIFICATION}.UPLOAD_ATTENTION_TITLE`,
  UPLOAD_ATTENTION_BODY: `${NOTIFICATION}.UPLOAD_ATTENTION_BODY`,
  UPLOAD_PAUSED_TITLE: `${NOTIFICATION}.IOS.UPLOAD_PAUSED.TITLE`,
  UPLOAD_PAUSED_BODY: `${NOTIFICATION}.IOS.UPLOAD_PAUSED.BODY`,
};

/** What the device says about an upload while the application is out of sight. */
export function uploadNotificationTexts(
  purpose: SavePurpose,
  translateService: TranslateService,
): UploadNotificationTexts {
  const isCloud = purpose === SavePurpose.CLOUD;
  const prefix = isCloud ? `CLOUD.${NOTIFICATION}` : NOTIFICATION;
  const names = isCloud ? [...OWN_TEXTS, ...CLOUD_TEXTS] : OWN_TEXTS;
  const ownTexts = names.map((name) => [name, `${prefix}.${name}`] as const);
  const texts = [...ownTexts, ...Object.entries(COMMON_TEXTS)].map(
    ([name, key]) => [name, String(translateService.instant(key))] as const,
  );
  return Object.fromEntries(texts);
}
