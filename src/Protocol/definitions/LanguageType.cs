/*
 * Numbers the languages from 0 to 12, so a default value is CN.
 */
namespace ServerCommon;

public enum LanguageType { CN = 0, KOR = 1, EN = 2, TH = 3, VN = 4, FR = 5, PT = 6, ID = 7, TC = 8, SP = 9, RU = 10, DE = 11, JP = 12 }
