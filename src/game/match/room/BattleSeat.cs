namespace Game;

// A place in a match, with ids of its own for all actors that its holder makes. So the clients never use an id twice.
public sealed class BattleSeat
{
    public const uint NoOwner = uint.MaxValue;
    public const int Range = 0x7FFFFFF;

    public int iSeatIndex = -1;
    public uint uOwnerID = NoOwner;
    public int iStartIndex, iMaxIndex, iNextIndex;

    public BattleSeat() { }

    public BattleSeat(int seatIndex)
    {
        iSeatIndex = seatIndex;
        iStartIndex = seatIndex * Range;
        iMaxIndex = iStartIndex + Range - 1;
        iNextIndex = iStartIndex + BattleSeatTable.ReservedIndex;
    }

    // Of what was made in the match, as a drone is, and not of a seat's own soldier or weapons.
    public static bool IsMadeLater(int actorID) => actorID % Range >= BattleSeatTable.ReservedIndex;

    public int MakeUniqueID() => iNextIndex++;
    public int PlayerActorID => iStartIndex + 1;
    public int EquipActorID(int index) => (uint)index < 6 ? iStartIndex + 2 + index : -1;
}
