import {type Fields, Refusal} from './http.ts';

type Program = 'MSK' | 'PST' | 'ZNT';

/** The user as GET "/user" gives it. */
export interface UserRecord {
  user_id: number;
  email: string;
  email_visible: string;
  first_name: string;
  last_name: string;
  phone: string;
  phone_status: 'PENDING' | 'VERIFIED';
  gender: string | null;
  /** cm */
  height: number | null;
  /** kg */
  weight: number | null;
  dt_bd: string | null;
  employer_id: number | null;
  eligibility_id: string | null;
  test_user_ind: 'Y' | 'N';
  braze_identifier: string;
  dt_insert: string;
  dt_update: string;
  created_at: string;
  /** Set for people who came over from the brand's former app. */
  migrated_at: string | null;
  subscriptions: Partial<Record<Program, {opt_in?: boolean}>>;
}

export interface Account {
  user: UserRecord;
  /** What the phones keep here: progress flags, sensor settings, the daily goal. */
  config: Fields;
  password: string;
  /** Access token of the brand's former app. */
  legacyToken: string | null;
}

interface NewAccount {
  email: string;
  phone: string;
  password: string;
  firstName: string;
  lastName: string;
}

/** What a person may change about themselves. */
const EDITABLE_FIELDS = [
  'first_name',
  'last_name',
  'gender',
  'height',
  'weight',
  'dt_bd',
  'realm_userid',
];

const FIRST_SEED_ID = 1001;

const createUser = (id: number, {email, phone, firstName, lastName}: NewAccount): UserRecord => {
  const now = new Date().toISOString();
  return {
    user_id: id,
    email,
    email_visible: email,
    first_name: firstName,
    last_name: lastName,
    phone,
    phone_status: 'PENDING',
    gender: null,
    height: null,
    weight: null,
    dt_bd: null,
    employer_id: null,
    eligibility_id: null,
    test_user_ind: 'N',
    braze_identifier: `simulated-${id}`,
    dt_insert: now,
    dt_update: now,
    created_at: now,
    migrated_at: null,
    subscriptions: {PST: {opt_in: true}},
  };
};

/** Somebody who has an account when the simulator starts. */
export interface Seed {
  /** Tells a developer what the person is good for. */
  about: string;
  brand: 'orvello' | 'razareruvad';
  email: string;
  phone: string;
  password: string;
  firstName: string;
  lastName: string;
  /** What differs from a new account. */
  user?: Partial<UserRecord>;
  config?: Fields;
  legacyToken?: string;
  /** The person asked for a new password just before the simulator started. */
  forgotPassword?: true;
  /** So many days with a sensor, which earlier phones have brought to the cloud. */
  daysInCloud?: number;
  /** How many days ago each movement assessment was, oldest first; null when nobody knows any more. */
  assessments?: (number | null)[];
  /** The policies that the person still has to accept, by id. */
  pendingPolicies?: number[];
}

export class Accounts {
  private readonly accounts = new Map<number, Account>();
  private nextId = FIRST_SEED_ID;

  constructor(seeds: readonly Seed[]) {
    for (const {user = {}, config = {}, legacyToken = null, ...seed} of seeds) {
      const account = this.add(seed);
      Object.assign(account.user, user);
      Object.assign(account, {config: {...config}, legacyToken});
    }
  }

  get all(): Account[] {
    return [...this.accounts.values()];
  }

  create(account: NewAccount): Account {
    this.refuseDuplicate({email: account.email});
    this.refuseDuplicate({phone: account.phone});
    return this.add(account);
  }

  get(id: number): Account | undefined {
    return this.accounts.get(id);
  }

  findByEmail(email: string): Account | undefined {
    return this.find(({user}) => user.email.toLowerCase() === email.toLowerCase());
  }

  findByPhone(phone: string): Account | undefined {
    return this.find(({user}) => user.phone === phone);
  }

  findByLegacyToken(token: string): Account | undefined {
    return token ? this.find(({legacyToken}) => legacyToken === token) : undefined;
  }

  update({user}: Account, fields: Fields): void {
    const changes = EDITABLE_FIELDS.filter(name => name in fields);
    Object.assign(user, Object.fromEntries(changes.map(name => [name, fields[name]])));
    user.dt_update = new Date().toISOString();
  }

  setPhone({user}: Account, phone: string): void {
    if (phone !== user.phone) {
      this.refuseDuplicate({phone});
    }
    user.phone = phone;
    user.phone_status = 'PENDING';
  }

  remove({user}: Account): void {
    this.accounts.delete(user.user_id);
  }

  private add(account: NewAccount): Account {
    const user = createUser(this.nextId, account);
    const added: Account = {user, config: {}, password: account.password, legacyToken: null};
    this.accounts.set(this.nextId, added);
    this.nextId += 1;
    return added;
  }

  private find(matches: (account: Account) => boolean): Account | undefined {
    return this.all.find(matches);
  }

  private refuseDuplicate({email, phone}: {email?: string; phone?: string}): void {
    if (email && this.findByEmail(email)) {
      throw new Refusal(409, 'This e-mail address has an account', {error: 'DuplicateUserEmail'});
    }
    if (phone && this.findByPhone(phone)) {
      throw new Refusal(409, 'This phone number has an account', {error: 'DuplicateUserPhone'});
    }
  }
}
