namespace Game;

// The places of the lobby's characters.
public enum UserSlotType
{
    Master = 0,
    Mercenary1 = 1,
    Friend = 2,
    Mercenary2 = 3,
    AI_Player = 4,
    SlotCount = 5,
    DisableSlot = 6,
}
