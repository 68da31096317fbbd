/*
 * ClanMemberInfo.position holds these numbers as replies send them, so they must stay.
 */
namespace Game;

public enum eClanPosition
{
    Member = 0,
    Admin = 1,
    Master = 2,
    Admin1 = 3,
    Admin2 = 4,
    Admin3 = 5,
    Count = 6,
}
