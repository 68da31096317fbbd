/*
 * Pairs an item code with a count; ovModeInfo takes the first pair whose code matches, and 0
 * without one.
 */
namespace Game;

[Stored]
public sealed class ovLimitItemInfo
{
    public string ItemCode = "";
    public int ItemCount;
}
