import type {QAEvent} from '@/constants/logEvents';
import type {LogTag} from '@/constants/logVocabulary';
import type {TextKey, TranslationOptions} from '@/i18n/i18n';

/** What one use of verification codes needs: the texts and the requests of the page. */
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
  /** Leads to the next page after a right code. Can be called again when it fails. */
  proceed(): Promise<void>;
}

/** The names of log events for one use of codes. */
export interface CodeLog {
  tag: LogTag;
  resend: QAEvent;
  submit: QAEvent;
  incorrect: QAEvent;
  /** Missing where no phone number is involved; the page then has no link to retype it. */
  retypeNumber?: QAEvent;
}
