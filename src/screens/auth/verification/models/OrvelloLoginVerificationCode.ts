/*
 * Requests a sign-in code for a phone number and signs in with that number and the code. The typed
 * code stays in the model between setOTP and verifyPhoneCode, so setOTP must come first.
 */
import type {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {loginLog} from './codeLogs';
import {type Addressee, describeAddressee} from './describeAddressee';
import {loadMissingUser} from './loadMissingUser';
import type {VerificationCodeModel} from './VerificationCodeModel';

/** Tells the server which app the code is for. */
const appName = 'ORVELLO';

/** Signs in by phone number and code, in the brand that also has passwords. */
export class OrvelloLoginVerificationCode implements VerificationCodeModel {
  readonly useNavigationHeader = true;
  readonly title = 'verification_code_title';
  readonly description = 'verification_code_description';
  readonly log = loginLog;
  private phoneCode = '';

  constructor(
    private readonly authStore: OrvelloAuthStore,
    private addressee: Addressee = {},
  ) {}

  /**
   * Computed at each reading, so the description follows a number replaced by setPhone.
   */
  get descriptionOptions() {
    return describeAddressee(this.addressee);
  }

  setPhone(phone: string): void {
    this.addressee = {...this.addressee, phone};
  }

  getVerificationCode(): Promise<unknown> {
    return this.authStore.generateSigninPhoneCode({phone: this.phone, appName});
  }

  setOTP(code: string): void {
    this.phoneCode = code;
  }

  verifyPhoneCode(): Promise<unknown> {
    return this.authStore.signin({phone: this.phone, phoneCode: this.phoneCode});
  }

  /**
   * Sends nothing when the user is already loaded, so a retry after a partial success does no
   * harm.
   */
  proceed(): Promise<void> {
    return loadMissingUser(this.authStore.rootStore);
  }

  /**
   * A missing or null number reaches the requests as an empty string.
   */
  private get phone(): string {
    return this.addressee.phone ?? '';
  }
}
