/*
 * Joins the parts of the simulated backend into one state, some of them built on others. The
 * constructor then goes through the seeds and gives their accounts the password resets, cloud
 * history, consent requests and past assessments they ask for. A request is traced from its bearer
 * token to a user id and on to an account, or refused with 401.
 */
import {type Account, Accounts} from './accounts.ts';
import {Assessments} from './assessment/Assessments.ts';
import {CloudStorage} from './assessment/CloudStorage.ts';
import {CarePlans} from './carePlans.ts';
import {Chats} from './chat.ts';
import {CloudDocuments} from './cloudDocuments.ts';
import {createCloudHistory} from './cloudHistory.ts';
import {Codes} from './codes.ts';
import {Consents} from './consents.ts';
import {DAY} from './durations.ts';
import {type Call, Refusal} from './http.ts';
import {Outbox} from './outbox.ts';
import {PasswordResets} from './passwordResets.ts';
import {SEEDS} from './seeds.ts';
import {Tokens} from './tokens.ts';

/** What the backend knows. A new one knows the seed users only. */
export class World {
  /**
   * Fields are set from top to bottom, so a part comes before those built with it: outbox, codes,
   * resets; accounts before chats; storage before assessments.
   */
  readonly outbox = new Outbox();
  readonly tokens = new Tokens();
  readonly accounts = new Accounts(SEEDS);
  readonly codes = new Codes(this.outbox);
  readonly resets = new PasswordResets(this.codes);
  readonly consents = new Consents();
  readonly carePlans = new CarePlans();
  readonly chats = new Chats(this.accounts);
  readonly cloud = new CloudDocuments();
  readonly storage = new CloudStorage();
  readonly assessments = new Assessments(this.storage);

  constructor() {
    for (const {email, forgotPassword, pendingPolicies, daysInCloud, assessments} of SEEDS) {
      const account = this.accounts.findByEmail(email);
      if (account && forgotPassword) {
        this.resets.start(account, DAY);
      }
      if (account && daysInCloud) {
        const userId = String(account.user.user_id);
        account.user.created_at = new Date(Date.now() - daysInCloud * DAY).toISOString();
        this.cloud.fillLater(userId, () => createCloudHistory(userId, daysInCloud));
      }
      if (account && pendingPolicies) {
        this.consents.request(account.user.user_id, pendingPolicies);
      }
      if (account && assessments) {
        this.assessments.addPast(String(account.user.user_id), assessments);
      }
    }
  }

  /** As if all sessions had expired: every phone has to sign in again. */
  endAllSessions(): void {
    // A raised generation outdates the user's session tokens, even for renewal. Chat tokens carry
    // no generation and stay valid until they expire.
    for (const {user} of this.accounts.all) {
      this.tokens.endSessions(user.user_id);
    }
  }

  /** Whose request it is. Nobody names a user in a request: the token alone opens an account. */
  signedIn({headers}: Call, options?: {isRenewal: boolean}): Account {
    const token = headers.authorization?.replace(/^Bearer /, '') ?? '';
    // With isRenewal a session token still counts for 90 days after its expiry, unless its session
    // was ended.
    const userId = this.tokens.readSession(token, options);
    const account = userId === undefined ? undefined : this.accounts.get(userId);
    if (!account) {
      throw new Refusal(401, 'Please sign in');
    }
    return account;
  }
}
