import {BRAND_NAME} from '@/constants/appConstants';
import type {t} from '@/i18n/i18n';
import {phone} from '@/platform/phone';
import {timeZone} from '@/platform/timeZone';
import type {UserRecord} from '@/stores/user/UserRecord';
import {getUserEmail, getUserSignUpDate, type PairedDevice} from '@/utils/userUtils';

const MISSING = 'N/A';

/**
 * What the support team needs to know of the user, the app, the phone and the sensors. They read it
 * by its form, so that a new line comes last.
 */
export async function createSupportEmail(
  user: UserRecord | null | undefined,
  pairedDevices: readonly PairedDevice[] | null | undefined,
  translate: typeof t,
): Promise<{subject: string; body: string}> {
  const deviceName = await phone.getName();
  const options = {brand: BRAND_NAME};
  const platform = phone.os === 'ios' ? 'iOS' : 'AN';
  const {firstName, lastName} = user ?? {};
  const email = getUserEmail(user, MISSING);
  const subject = translate('support_email.subject', options);

  const body = [
    translate('support_email.email_body'),
    `${translate('support_email.email_body2')} ${email}`,
    `${translate('support_email.email_body3')} ${firstName ? `${firstName} ${lastName ?? ''}`.trim() : MISSING}`,
    `${translate('support_email.email_body4')} ${user?.brazeIdentifier || MISSING}`,
    `${translate('support_email.email_body5')} ${getUserSignUpDate(user, MISSING)}`,
    `${translate('support_email.email_body6')} ${user?.migratedAt || '-'}`,
    `${translate('support_email.email_body7')} ${timeZone.current}`,
    `${translate('support_email.email_body8')} ${phone.appVersion}`,
    `${translate('support_email.email_body9')} ${platform} - ${phone.systemVersion}`,
    `${translate('support_email.email_body10')} ${deviceName}`,
  ];
  if (!(user?.email || user?.emailVisible || user?.phone)) {
    return {subject, body: body.join('')};
  }

  const sensors = (pairedDevices ?? []).flatMap(sensor => Object.entries(sensor));
  const describe = ([id, {hw, fw, name}]: (typeof sensors)[number], index: number) =>
    [
      `\n   ${index + 1}. ${translate('support_email.email_body12')}  ${id}`,
      `${translate('support_email.email_body13')} ${hw || MISSING}`,
      `${translate('support_email.email_body14')} ${fw || MISSING}`,
      `${translate('support_email.email_body15')} ${name || MISSING}`,
    ].join('\n      ');
  body.push(
    translate('support_email.email_body11', options),
    ...(sensors.length > 0 ? sensors.map(describe) : [MISSING]),
  );
  const name = `${firstName || MISSING} ${lastName || MISSING}`;
  return {subject: `${subject}- ${email} - ${name} - ${platform}`, body: body.join('')};
}
