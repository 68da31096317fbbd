/*
 * Numbers the account platforms; None is 99, so a default value of 0 is no member.
 */
namespace Game;

public enum ePlatform
{
    forKakao = 1,
    withNaver = 2,
    Facebook = 4,
    OneAccount = 5,
    GameCenter = 6,
    GooglePlay = 7,
    None = 99,
}
