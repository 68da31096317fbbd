namespace Game;

public sealed class BattleSeatTable
{
    public const int MaxCount = 16;         // so many ranges of ids fit into an int
    public const int ReservedIndex = 10;    // the first ids of a seat: its soldier and his weapons
    const int Seats = 14;

    public readonly List<BattleSeat> FreeSeats = [], AllocSeats = [];

    public BattleSeatTable() => Init();

    public void Init()
    {
        FreeSeats.Clear();
        AllocSeats.Clear();
        for (int i = 1; i <= Seats; i++) FreeSeats.Add(new(i));
    }

    public int GetFreeSeatIndex() => FreeSeats.Count > 0 ? FreeSeats[0].iSeatIndex : -1;

    // None when the seat is taken or does not exist.
    public BattleSeat? PossessSeat(int iSeatIndex, uint uUserID)
    {
        if (FreeSeats.Find(free => free.iSeatIndex == iSeatIndex) is not { } seat) return null;
        seat.uOwnerID = uUserID;
        AllocSeats.Add(seat);
        FreeSeats.Remove(seat);
        return seat;
    }

    public void ReturnSeat(uint uUserID)
    {
        if (AllocSeats.Find(taken => taken.uOwnerID == uUserID) is not { } seat) return;
        seat.uOwnerID = BattleSeat.NoOwner;
        FreeSeats.Add(seat);
        AllocSeats.Remove(seat);
    }
}
