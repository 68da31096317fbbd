/*
 * States of hiring a friend; a new stFriendInfo starts as Normal.
 */
namespace Game;

public enum eFriendHireState
{
    Normal = 0,
    Hire = 1,
    Timer = 2,
    None = 3,
}
