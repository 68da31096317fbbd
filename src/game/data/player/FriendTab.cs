/*
 * Keys the friend lists of User and GameRegistry; the tabs below Count get a list in
 * User.friendData, None gets none.
 */
namespace Game;

public enum FriendTab
{
    Normal = 0,
    LikeFriend = 1,
    AnswerList = 2,
    RequestList = 3,
    Kakao = 4,
    SearchUser = 5,
    Facebook = 6,
    AllFriendList = 7,
    Count = 8,
    None = 9,
}
