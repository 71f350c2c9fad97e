import {PhoneCodeActions, PhoneVerificationStatus} from '@/constants/apiConstants';
import type {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {signupLog} from './codeLogs';
import {type Addressee, describeAddressee} from './describeAddressee';
import type {VerificationCodeModel} from './VerificationCodeModel';

const action = PhoneCodeActions.phoneVerification;

/** Verifies the phone number of somebody who has just signed up or changed it. */
export class OrvelloVerificationCode implements VerificationCodeModel {
  readonly useNavigationHeader = true;
  readonly title = 'verification_code_title';
  readonly description = 'verification_code_description';
  readonly log = signupLog;
  private otp = '';

  constructor(
    private readonly authStore: OrvelloAuthStore,
    private readonly addressee: Addressee = {},
  ) {}

  get descriptionOptions() {
    return describeAddressee(this.addressee);
  }

  getVerificationCode(): Promise<unknown> {
    return this.authStore.generatePhoneCode({action});
  }

  setOTP(code: string): void {
    this.otp = code;
  }

  verifyPhoneCode(): Promise<unknown> {
    return this.authStore.verifyPhoneCode({action, phoneCode: this.otp});
  }

  proceed(): Promise<void> {
    return this.getUser();
  }

  /** Loads the record of the user, who is verified now. */
  async getUser(): Promise<void> {
    const {userStore} = this.authStore.rootStore;
    try {
      await this.authStore.getUser();
    } catch (reason) {
      if (!userStore.currentUser?.userId) {
        // The app does not know yet whose number it is.
        throw reason;
      }
    }
    if (userStore.currentUser?.phoneStatus !== PhoneVerificationStatus.verified) {
      // The server has taken the code, and it would not take it a second time.
      await this.authStore.setUser({phoneStatus: PhoneVerificationStatus.verified});
    }
  }
}
