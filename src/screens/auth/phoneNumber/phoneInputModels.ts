import {PhoneVerificationStatus} from '@/constants/apiConstants';
import type {KindraAuthStore} from '@/stores/auth/KindraAuthStore';
import type {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {unawaited} from '@/utils/unawaited';

/** What the phone-number page does with the number. */
export interface PhoneInputModel {
  /** The number already on record. */
  readonly prefill?: string;
  /** E.164 */
  setPhone(phone: string): void;
  /** Resolves when the page for the code can open. */
  handleNumberInput(): Promise<unknown>;
  /**
   * Enters the number that was accepted into the user's record. To be called in the same step in which the page
   * for the code opens: that page asks for another code whenever its number changes.
   */
  recordNumber(): void;
}

/** Writes the number to the account of the signed-in user. */
export class OrvelloUpdatePhoneVerificationInput implements PhoneInputModel {
  prefill?: string;
  private phone = '';

  constructor(
    private readonly authStore: OrvelloAuthStore,
    {phone}: {phone?: string | null},
  ) {
    this.prefill = phone || undefined;
  }

  setPhone(phone: string): void {
    this.phone = phone;
  }

  async handleNumberInput(): Promise<void> {
    const {phone} = this;
    if (phone !== this.prefill) {
      await this.authStore.updatePhone({phone});
      this.prefill = phone;
    }
  }

  recordNumber(): void {
    const {phone} = this;
    if (phone !== this.authStore.rootStore.userStore.currentUser?.phone) {
      const phoneStatus = PhoneVerificationStatus.pending;
      unawaited('Storing the phone number', this.authStore.setUser({phone, phoneStatus}));
    }
  }
}

/** Sends a sign-in code to the number. */
export class KindraLoginVerificationPhoneInput implements PhoneInputModel {
  private phone = '';

  constructor(private readonly authStore: KindraAuthStore) {}

  setPhone(phone: string): void {
    this.phone = phone;
  }

  handleNumberInput(): Promise<unknown> {
    return this.authStore.getVerificationCode(this.phone);
  }

  /** Nobody is signed in yet. */
  recordNumber(): void {}
}
