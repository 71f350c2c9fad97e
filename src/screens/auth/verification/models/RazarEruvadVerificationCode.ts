/*
 * Requests a code for one phone number and logs in with that number and the remembered code. The
 * number is fixed at construction, so another number needs another model; setOTP has to precede
 * verifyPhoneCode.
 */
import type {KindraAuthStore} from '@/stores/auth/KindraAuthStore';
import {signupLog} from './codeLogs';
import {loadMissingUser} from './loadMissingUser';
import type {VerificationCodeModel} from './VerificationCodeModel';

/** Signs in by phone number and code, in the brand without passwords. */
export class RazarEruvadVerificationCode implements VerificationCodeModel {
  readonly useNavigationHeader = false;
  readonly title = 'verification_code_title';
  readonly description = 'verification_code_description';
  readonly log = signupLog;
  private phoneCode = '';

  constructor(
    private readonly authStore: KindraAuthStore,
    private readonly phone: string,
  ) {}

  /**
   * The empty email keeps the same keys as describeAddressee gives the other phone models, which
   * share this description text.
   */
  get descriptionOptions() {
    return {email: '', phone: this.phone};
  }

  getVerificationCode(): Promise<unknown> {
    return this.authStore.getVerificationCode(this.phone);
  }

  setOTP(code: string): void {
    this.phoneCode = code;
  }

  verifyPhoneCode(): Promise<unknown> {
    return this.authStore.login(this.phone, this.phoneCode);
  }

  proceed(): Promise<void> {
    return loadMissingUser(this.authStore.rootStore);
  }
}
