/** The account dialogs' names in the dialog queue. */
export const ModalEnum = {
  logOut: 'logOut',
  personalInfo: 'personalInfo',
  selectWeight: 'selectWeight',
  selectHeight: 'selectHeight',
} as const;
