/** Where a code has gone. */
export interface Addressee {
  email?: string | null;
  phone?: string | null;
}

/** For a text in which the e-mail address, if there is one, stands right before the next word. */
export const describeAddressee = ({email, phone}: Addressee) => ({
  email: email ? `${email} ` : '',
  phone: phone ?? '',
});
