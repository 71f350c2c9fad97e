/** Where a code was sent. */
export interface Addressee {
  email?: string | null;
  phone?: string | null;
}

/** The values for the page's description. Its text has no blank after the e-mail address. */
export const describeAddressee = ({email, phone}: Addressee) => ({
  email: email ? `${email} ` : '',
  phone: phone ?? '',
});
