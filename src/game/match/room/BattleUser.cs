namespace Game;

// Whoever holds a seat of a match, with what his character starts with. Users stand in the order of their seats.
[Stored]
public sealed class BattleUser : IComparable<BattleUser>
{
    public uint uUserID = BattleSeat.NoOwner;
    public int iTeamID;
    public int character = -1;      // the key of his record, in a level file
    [RunTime] public ovCharacterInfo? chracterInfo;
    public ActorInventoryInfo[] UserInventories = [];
    [RunTime] public BattleRoom? battleRoom;
    public int iSeatIndex = -1;
    [RunTime] public BattleSeat? currentSeat;

    public static uint MyUserID() => (uint)Me.USN;

    public ovCharacterInfo? FindCharacter() => chracterInfo != null ? chracterInfo : GameFactory.Find<ovCharacterInfo>(character);

    public void CleanUp() => battleRoom = null;

    // -1 without a seat.
    public int MakeUniqueID() => currentSeat?.MakeUniqueID() ?? -1;
    public int PlayerActorID => currentSeat?.PlayerActorID ?? -1;
    public int EqipmentActorID(int index) => currentSeat?.EquipActorID(index) ?? -1;

    public int CompareTo(BattleUser? other) => other == null ? 1 : iSeatIndex.CompareTo(other.iSeatIndex);
}
