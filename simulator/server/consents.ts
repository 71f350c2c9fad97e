import {Refusal} from './http.ts';
import {type Language, POLICIES, type Policy} from './policies.ts';

/** "en_US" and "en" are English, "es" is Spanish; so is every text that nobody translated English. */
export const toLanguage = (locale: string | null): Language =>
  locale?.startsWith('es') ? 'es' : 'en';

/** The brand's policies, and who still has to accept a changed one. */
export class Consents {
  private readonly pending = new Map<number, Policy[]>();

  listPolicies(language: Language) {
    return POLICIES.map(({id, category, slug, name, text}) => ({
      policy_id: id,
      category_name: category,
      policy_slug: slug,
      policy_name: name[language],
      text: text[language],
    }));
  }

  /** The user has to accept these policies. */
  request(userId: number, policyIds: readonly number[]): void {
    this.pending.set(
      userId,
      POLICIES.filter(({id}) => policyIds.includes(id)),
    );
  }

  listPending(userId: number, language: Language) {
    return this.pendingOf(userId).map(({id, name}) => ({
      policy_id: id,
      flow: 'policy_update',
      policy_name: name[language],
    }));
  }

  accept(userId: number, policyId: number): void {
    // Phones send all decisions again when one of them got lost.
    if (!POLICIES.some(({id}) => id === policyId)) {
      throw new Refusal(404, 'There is no such policy');
    }
    this.pending.set(
      userId,
      this.pendingOf(userId).filter(({id}) => id !== policyId),
    );
  }

  private pendingOf(userId: number): Policy[] {
    return this.pending.get(userId) ?? [];
  }
}
