import type {QAEvent} from '@/constants/logEvents';
import type {LogTag} from '@/constants/logVocabulary';
import type {TextKey, TranslationOptions} from '@/i18n/i18n';

/** What one way of using codes says and does: the page of the codes is the same for all. */
export interface VerificationCodeModel {
  /** Whether the page has the stack's header. */
  readonly useNavigationHeader: boolean;
  readonly title: TextKey;
  readonly description: TextKey;
  readonly descriptionOptions: TranslationOptions;
  readonly log: CodeLog;
  /** Asks the server to send a new code. */
  getVerificationCode(): Promise<unknown>;
  /** Remembers what the user has typed so far. */
  setOTP(code: string): void;
  /** Sends the remembered code. */
  verifyPhoneCode(): Promise<unknown>;
  /** Leads on once the user has seen that the code was right. May be tried again. */
  proceed(): Promise<void>;
}

/** How the log calls what happens with the codes. */
export interface CodeLog {
  tag: LogTag;
  resend: QAEvent;
  submit: QAEvent;
  incorrect: QAEvent;
  /** None where there is no number to correct. */
  retypeNumber?: QAEvent;
}
