using System.Numerics;

namespace Game;

// A record that puts actors into a level. First it names its bundles, then it finds its templates in them, then it makes actors.
public interface IActorSpawnInterface
{
    void CollectBundleInfos(HashSet<string> bundles);

    // None without a template. Whoever asks gives the actor its team and its inventory.
    GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation);

    ActorInventoryInfo[]? GetDefaultInventory();
}
