namespace Game;

// Marks an object of a page with its slot.
[Stored]
public sealed class SlotIndex : Component
{
    public int slotIndex;
}
