using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// Enemies who stand or run at arm's length of each other without a shot, as if they were friends.
sealed class CloseQuarters
{
    const float ArmsLength = 3, SameFloor = 1.5f;       // metres
    const float TooLong = 2;                            // seconds

    readonly Dictionary<(CharacterHuman, CharacterHuman), float> since = [];

    /// Of pairs that have done so for too long.
    public int Count { get; private set; }

    /// Once a frame.
    public void Look()
    {
        var soldiers = Scene.All<CharacterHuman>().Where(one => one.CanBeHurt && !one.IsDead()).ToList();
        foreach (var one in soldiers)
            foreach (var other in soldiers)
                if (one.TeamID < other.TeamID) Follow(one, other);
    }

    void Follow(CharacterHuman one, CharacterHuman other)
    {
        Vector3 way = other.position - one.position;
        bool areFriendly = System.MathF.Abs(way.Y) < SameFloor && way.Length() < ArmsLength
            && one.eActionState != EActionState.Fire && other.eActionState != EActionState.Fire;
        if (!areFriendly) since[(one, other)] = Clock.Now;
        else if (since.GetValueOrDefault((one, other), Clock.Now) is var met && Clock.Now > met + TooLong)
        {
            Count++;
            since[(one, other)] = float.PositiveInfinity;       // until they part or fight
        }
    }
}
