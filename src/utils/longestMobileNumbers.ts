/**
 * Countries whose mobile numbers can be longer than the library's example of one: a longest number,
 * as people there write it.
 */
export const longestMobileNumbers: Readonly<Record<string, string>> = {
  AD: '690 123 456',
  AT: '0664 1123456789',
  AX: '041 23123456',
  BA: '067 12 34 567',
  BG: '087 123 4567',
  FI: '041 23123456',
  GM: '83 312 3456',
  ID: '0812-3123-45678',
  IS: '385 123 456',
  KH: '031 234 5678',
  MM: '09 251 234 567',
  MY: '011-2345 6789',
  NL: '0970 123 45678',
  NZ: '021 121 23456',
  PM: '708 412 345',
  RS: '067 12345678',
  SO: '71 121 2345',
  TK: '7290123',
  TV: '71 23456',
  WS: '891 2345678',
};
