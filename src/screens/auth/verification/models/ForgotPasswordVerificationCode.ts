import type {PasswordResetResponse} from '@/services/api/requests/auth';
import type {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {startAgainAt, updatePageBeneath} from '../../shared/authNavigation';
import {forgotPasswordLog} from './codeLogs';
import type {VerificationCodeModel} from './VerificationCodeModel';

/** Resets a password: the code comes by e-mail, and leads to the page for a new password. */
export class ForgotPasswordVerificationCode implements VerificationCodeModel {
  readonly useNavigationHeader = true;
  readonly title = 'verification_code_title';
  readonly description = 'verification_code_email_description';
  readonly descriptionOptions: {email: string};
  readonly log = forgotPasswordLog;
  /** Of the reset. Any answer can replace it; the next request then needs the new one. */
  token: string;
  private otp = '';

  constructor(
    private readonly authStore: OrvelloAuthStore,
    {email, token}: {email: string; token: string},
  ) {
    // The text has no blank before the address.
    this.descriptionOptions = {email: ` ${email}`};
    this.token = token;
  }

  getVerificationCode(): Promise<unknown> {
    return this.keepToken(this.authStore.forgotPassword({token: this.token}));
  }

  setOTP(code: string): void {
    this.otp = code;
  }

  verifyPhoneCode(): Promise<unknown> {
    return this.keepToken(this.authStore.verifyOTP({otp: this.otp, token: this.token}));
  }

  async proceed(): Promise<void> {
    startAgainAt({name: 'ChangePassword', params: {token: this.token}});
  }

  private async keepToken(request: Promise<PasswordResetResponse>): Promise<unknown> {
    const answer = await request;
    this.token = answer.data.token ?? this.token;
    updatePageBeneath('ForgotPassword', {token: this.token});
    return answer;
  }
}
