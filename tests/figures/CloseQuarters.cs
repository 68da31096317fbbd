using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// Enemies who stand or run at arm's length of each other without a shot, as if they were friends, and those who part alive.
sealed class CloseQuarters
{
    const float ArmsLength = 3, SameFloor = 1.5f;       // metres
    const float TooLong = 2;                            // seconds
    const float Within = 1, Moment = .5f;               // metres, seconds: one body seems to grow out of the other
    const float Often = .1f;                            // seconds
    const float Apart = 5, Clinch = 1;                  // metres; seconds, for a fight

    float lookedAt;
    readonly Dictionary<(CharacterHuman, CharacterHuman), float> since = [], fightsSince = [], mergedSince = [];
    readonly List<string> places = [];

    /// Of pairs that have done so for too long.
    public int Count { get; private set; }

    /// Pairs that stood or ran within each other.
    public int Merged { get; private set; }

    /// Fights at arm's length that ended with a death, and those from which somebody ran.
    public int FoughtOut { get; private set; }
    public int Parted { get; private set; }

    /// For how long the computer's have stood still between two covers, if that was long.
    readonly List<float> stands = [];
    readonly Dictionary<CharacterHuman, float> standsSince = [];

    void LookAtStand(CharacterHuman one)
    {
        const float Long = 1.5f;
        bool stands = !one.IsDead() && one.IsAIPlayerActor() && one.bNotWayPoint && !one.IsMoving() && !one.Controller!.Pause;
        if (stands) standsSince.TryAdd(one, Clock.Now);
        else if (standsSince.Remove(one, out float began) && Clock.Now > began + Long) this.stands.Add(Clock.Now - began);
    }

    /// Once a frame.
    public void Look()
    {
        if (Clock.Now < lookedAt + Often) return;
        if (Clock.Now > lookedAt + Clinch) standsSince.Clear();      // between two rounds
        lookedAt = Clock.Now;
        var soldiers = Scene.All<CharacterHuman>().Where(one => one.CanBeHurt && !one.IsDead()).ToList();
        if (Util.IsTeamPlay()) foreach (var one in Scene.All<CharacterHuman>()) LookAtStand(one);
        foreach (var one in soldiers)
            foreach (var other in soldiers)
                if (one.iActorID < other.iActorID && (Util.IsIndividualPlay() || one.TeamID != other.TeamID)) Follow(one, other);
        foreach (var (one, other) in fightsSince.Keys.ToList()) EndFight(one, other);
    }

    void EndFight(CharacterHuman one, CharacterHuman other)
    {
        bool falls = one.IsDead() || other.IsDead(), parts = Vector3.Distance(one.position, other.position) > Apart;
        if (!falls && !parts) return;
        bool counts = Clock.Now > fightsSince[(one, other)] + Clinch;
        fightsSince.Remove((one, other));
        if (counts && falls) FoughtOut++;
        else if (counts) Parted++;
    }

    void Follow(CharacterHuman one, CharacterHuman other)
    {
        Vector3 way = other.position - one.position;
        bool areClose = System.MathF.Abs(way.Y) < SameFloor && way.Length() < ArmsLength;
        if (areClose) fightsSince.TryAdd((one, other), Clock.Now);
        bool areMerged = areClose && (way with { Y = 0 }).Length() < Within;
        if (!areMerged) mergedSince[(one, other)] = Clock.Now;
        else if (Clock.Now > mergedSince.GetValueOrDefault((one, other), Clock.Now) + Moment)
        {
            Merged++;
            mergedSince[(one, other)] = float.PositiveInfinity;
            places.Add($"{Clock.Now:0} {Told(one)} and {Told(other)}");
        }
        bool areFriendly = areClose && one.eActionState != EActionState.Fire && other.eActionState != EActionState.Fire;
        if (!areFriendly) since[(one, other)] = Clock.Now;
        else if (since.GetValueOrDefault((one, other), Clock.Now) is var met && Clock.Now > met + TooLong)
        {
            Count++;
            since[(one, other)] = float.PositiveInfinity;       // until they part or fight
        }
    }

    static string Told(CharacterHuman one) => $"{one.Nickname} {one.position:0.0} {one.eMovingState} {one.eActionState}";

    public override string ToString() => $"{Count} times enemies were friends, {Merged} times within each other ({string.Join(", ", places)}); "
        + $"{FoughtOut} fights at arm's length ended with a death, {Parted} without; "
        + $"stood in the open for {string.Join(' ', stands.Select(time => $"{time:0.0}"))} s";
}
