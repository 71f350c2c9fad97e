/** The account dialogs' names in the dialog queue. */
export const ModalEnum = {
  logOut: 'logOut',
  selectWeight: 'selectWeight',
  selectHeight: 'selectHeight',
} as const;
