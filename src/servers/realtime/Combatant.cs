using System;
using Game;

namespace Servers;

/// Somebody in a match: a client's player, or a computer-controlled one whom the host's client moves.
sealed class Combatant(PlayerCard card, uint netId, byte team, byte seat)
{
    public readonly PlayerCard Card = card;
    public readonly uint NetId = netId;
    public readonly byte Team = team, Seat = seat;

    public GamePeer? Line;                      // none for a computer-controlled one, and until the client comes
    public bool IsAI;
    public byte[] Loadout = [];                 // his character, armour, weapons and skills as his client has sent them
    public byte[] Move = [];                    // the last change of his moving state, with all its values
    public float Health, FullHealth;            // 0: not loaded yet
    public int Kills, Deaths, Assists, Headshots;
    public long ReturnsAt;                      // while dead
    public long AwaitsPlaceSince;               // he is back, and the host has not yet said where; else 0
    public float Exposure = 1;                  // the share that he takes of a hit by the computer's players
    public bool Defuses;                        // he kneels at the bomb, and keeps still
    public int Step;                            // how far his results have brought him
    public bool IsPoorHost;                     // he has left others waiting for their place

    public Score Score => new(Kills, Deaths, Assists);
    public bool Loaded => FullHealth > 0;
    public bool Alive => Health > 0;

    public const int MoveLength = 37;           // state, actor, place, rotation and a number

    // A change may come without values.
    public void KeepMove(ReadOnlySpan<byte> change)
    {
        const int RotationW = 29;
        if (change.IsEmpty) return;
        if (Move.Length == 0) Move = new byte[MoveLength];
        if (change.Length >= MoveLength)
        {
            change[..MoveLength].CopyTo(Move);
            return;
        }
        Array.Clear(Move);
        Move[0] = change[0];
        iuConverter.EncodeFloat(Move.AsSpan(RotationW), 1);
    }

    public MatchResult Result(MatchOutcome outcome, int foes) => new(Card.Usn, outcome, Kills, Deaths, Headshots, foes);

    public void Revive() => (Health, ReturnsAt, Defuses) = (FullHealth, 0, false);

    /// Every seat has a range of ids for the actors that its player makes.
    public bool Owns(uint actorId) => actorId / BattleSeat.Range == Seat;

    /// The computer takes the place of a player who is not there. His weapons are such as somebody with so much experience can have.
    public void BecomeAI(eModeType mode, int exp, string soldier, IAccounts accounts) =>
        (IsAI, Line, Loadout) = (true, null, Servers.Loadout.OfComputer(Seat, exp, mode, accounts, soldier));

    /// As the others' clients are told of him.
    public void Write(Packet packet)
    {
        packet.Write((byte)(IsAI ? 1 : 0));
        packet.Write(NetId);
        packet.Write(Card.Nick);
        packet.Write(Team);
        packet.Write(Seat);
        packet.Write((uint)Card.Exp);
        packet.Write(Card.Elo);
        packet.Write(Card.Place);
        packet.Write(Card.ClanName);
        packet.Write(Card.ClanMark);
        packet.Write(Loadout);
    }
}
