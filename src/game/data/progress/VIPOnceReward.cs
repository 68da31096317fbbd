/*
 * Keeps an item code with a value and a count, the stored entry of ovVIPInfo.OnceReward.
 */
namespace Game;

[Stored]
public sealed class VIPOnceReward
{
    public string itemcode = "";
    public int value;
    public int count;
}
