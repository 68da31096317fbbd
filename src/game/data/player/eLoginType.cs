/*
 * Numbers the ways to log in; TYPE_COUNT follows the last, and -1 means logged out.
 */
namespace Game;

public enum eLoginType
{
    TYPE_LOGOUT = -1,
    TYPE_DEVICE = 0,
    TYPE_FACEBOOK = 1,
    TYPE_KAKAO = 2,
    TYPE_NAVER = 3,
    TYPE_GOOGLE = 4,
    TYPE_LINE = 5,
    TYPE_GUEST = 6,
    TYPE_GAMECENTER = 7,
    TYPE_COUNT = 8,
}
