namespace Game;

// What a character carries.
public sealed partial class InventoryManager : Component
{
    // Equips the character; nothing outside a match.
    public void ApplyActorInventory(ActorInventoryInfo[]? InvInfoArray) { }
}
