import type {Account} from './accounts.ts';
import {HOUR} from './durations.ts';
import {Refusal, type Routes, readText, toFields} from './http.ts';
import {createLegacyData} from './legacyData.ts';
import {Limit} from './limits.ts';
import type {World} from './world.ts';

const MOST_WRONG_PASSWORDS = 5;

const isPhoneNumber = (text: string): boolean => /^\+[1-9]\d{6,14}$/.test(text);

const isPassword = (text: string): boolean =>
  /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[^A-Za-z\d\s]).{8,26}$/.test(text);

const INVALID_PHONE = {dataPath: '.phone', message: 'Invalid mobile number'};
const INVALID_PASSWORD = {
  dataPath: '.password',
  message: 'Use 8 to 26 characters with capital and small letters, digits and signs',
};

const refuseFields = (errors: readonly {dataPath: string; message: string}[]): void => {
  if (errors.length > 0) {
    throw new Refusal(400, 'The request is not valid', {errors});
  }
};

const loginPurpose = (phone: string) => `login ${phone}`;
const verificationPurpose = ({user}: Account) => `verify ${user.user_id}`;

/** Everything about who somebody is. */
export const createAccountRoutes = (world: World): Routes => {
  const {accounts, codes, resets, tokens} = world;
  const wrongPasswords = new Limit(MOST_WRONG_PASSWORDS, HOUR);

  const openSession = ({user}: Account) => ({
    data: {
      jwt: tokens.createSession(user.user_id),
      firebaseToken: tokens.createCustomToken(user.user_id),
    },
  });

  const loginByPassword = (email: string, password: string): Account => {
    const key = email.toLowerCase();
    wrongPasswords.check(key);
    const account = accounts.findByEmail(email);
    if (!account || account.password !== password) {
      wrongPasswords.count(key);
      throw new Refusal(401, 'E-mail address or password is wrong');
    }
    wrongPasswords.forget(key);
    return account;
  };

  /** Testers get in without the code when they ask for it. */
  const loginByPhone = (phone: string, code: string, wantsBypass = false): Account => {
    const account = accounts.findByPhone(phone);
    if (!account) {
      throw new Refusal(401, 'Nobody has this phone number');
    }
    if (!(wantsBypass && account.user.test_user_ind === 'Y')) {
      codes.redeem(loginPurpose(phone), code);
    }
    account.user.phone_status = 'VERIFIED';
    return account;
  };

  return {
    'POST /orvello/user/signup': ({body}) => {
      const email = readText(body, 'email');
      const phone = readText(body, 'phone');
      const password = readText(body, 'password');
      const firstName = readText(body, 'first_name');
      const lastName = readText(body, 'last_name');
      refuseFields([
        ...(firstName ? [] : [{dataPath: '.first_name', message: 'First name is required'}]),
        ...(lastName ? [] : [{dataPath: '.last_name', message: 'Last name is required'}]),
        ...(isPhoneNumber(phone) ? [] : [INVALID_PHONE]),
        ...(/^\S+@\S+\.\S+$/.test(email)
          ? []
          : [{dataPath: '.email', message: 'Invalid email address'}]),
        ...(isPassword(password) ? [] : [INVALID_PASSWORD]),
      ]);
      return openSession(accounts.create({email, phone, password, firstName, lastName}));
    },

    'POST /orvello/user/login': ({body}) => {
      const phone = readText(body, 'phone');
      return openSession(
        phone
          ? loginByPhone(phone, readText(body, 'phoneCode'))
          : loginByPassword(readText(body, 'email'), readText(body, 'password')),
      );
    },

    'POST /orvello/user/token': ({body}) => {
      const account = accounts.findByLegacyToken(readText(body, 'accessToken'));
      if (!account) {
        throw new Refusal(401, 'The access token is not known');
      }
      return openSession(account);
    },

    'POST /orvello/user/phone-code': call => {
      const account = world.signedIn(call);
      if (account.user.phone_status === 'VERIFIED') {
        throw new Refusal(400, 'The phone number is verified already');
      }
      codes.send({purpose: verificationPurpose(account), to: account.user.phone});
      return {};
    },

    'PATCH /orvello/user/verify-phone': call => {
      const account = world.signedIn(call);
      codes.redeem(verificationPurpose(account), readText(call.body, 'phoneCode'));
      account.user.phone_status = 'VERIFIED';
      return {};
    },

    'PATCH /orvello/user/add-phone': call => {
      const account = world.signedIn(call);
      const phone = readText(call.body, 'phone');
      refuseFields(isPhoneNumber(phone) ? [] : [INVALID_PHONE]);
      accounts.setPhone(account, phone);
      return {};
    },

    'POST /orvello/user/forgot-password': ({body}) => {
      const token = readText(body, 'token');
      if (token) {
        return {data: resets.sendAgain(token)};
      }
      const account = accounts.findByEmail(readText(body, 'email'));
      if (!account) {
        throw new Refusal(404, 'Nobody has this e-mail address');
      }
      return {data: {email: account.user.email, token: resets.start(account)}};
    },

    'POST /orvello/user/verify-otp': ({body}) => ({
      data: {token: resets.confirm(readText(body, 'token'), readText(body, 'otp'))},
    }),

    'POST /orvello/user/update-password': ({body}) => {
      const password = readText(body, 'password');
      refuseFields(isPassword(password) ? [] : [INVALID_PASSWORD]);
      const account = resets.finish(readText(body, 'token'));
      account.password = password;
      wrongPasswords.forget(account.user.email.toLowerCase());
      tokens.endSessions(account.user.user_id);
      return {};
    },

    'GET /orvello/user/legacy-data': call => {
      const {migrated_at} = world.signedIn(call).user;
      return migrated_at
        ? {status: 'COMPLETED', data: {data: createLegacyData()}}
        : {status: 'FAILED', data: null};
    },

    'POST /auth/phone/code': ({body}) => {
      const phone = readText(body, 'phone');
      const account = accounts.findByPhone(phone);
      const {MSK, ZNT} = account?.user.subscriptions ?? {};
      const isEligible = readText(body, 'type') === 'login-msk' ? MSK || ZNT : account;
      if (!isEligible) {
        throw new Refusal(401, 'Nobody of this program has the phone number');
      }
      codes.send({purpose: loginPurpose(phone), to: phone});
      return {};
    },

    'POST /auth/login': ({body}) => {
      const wantsBypass = toFields(body).bypass === true;
      const {user} = loginByPhone(
        readText(body, 'phone'),
        readText(body, 'phone_code'),
        wantsBypass,
      );
      return {jwt: tokens.createSession(user.user_id)};
    },

    // The old token stays good until it expires: the answer may never reach the phone.
    'POST /auth/refresh': call => ({
      jwt: tokens.createSession(world.signedIn(call, {isRenewal: true}).user.user_id),
    }),

    'GET /user': call => {
      const {user} = world.signedIn(call);
      return {...user, firebase_token: tokens.createCustomToken(user.user_id)};
    },

    'PATCH /user': call => {
      const account = world.signedIn(call);
      const fields = toFields(call.body);
      if ('user_id' in fields && String(fields.user_id) !== String(account.user.user_id)) {
        throw new Refusal(403, "This is another user's record");
      }
      accounts.update(account, fields);
      return account.user;
    },

    'DELETE /user': call => {
      const account = world.signedIn(call);
      accounts.remove(account);
      world.cloud.forget(String(account.user.user_id));
      return {};
    },

    'GET /user/config': call => ({config: world.signedIn(call).config}),

    'POST /user/config': call => {
      const account = world.signedIn(call);
      Object.assign(account.config, toFields(call.body).config);
      return {config: account.config};
    },
  };
};
