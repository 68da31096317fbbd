/*
 * Pairs a friend's name with his id, both empty at first.
 */
namespace Game;

public sealed class stFacebookFriendInfo
{
    public string name = "";
    public string id = "";
}
