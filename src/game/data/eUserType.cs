/*
 * Tells the player himself, at 0, from a friend.
 */
namespace Game;

public enum eUserType
{
    MyUser = 0,
    FriendUser = 1,
}
