import SparkMD5 from 'spark-md5';

// Public; the app itself doesn't use it.
/** The digest's 16 bytes, one character each. */
export const generateMd5 = (text: string): string => SparkMD5.hash(text, true);

/** 32 lower-case hexadecimal digits. */
export const getMD5Hash = (text: string): string => SparkMD5.hash(text);
