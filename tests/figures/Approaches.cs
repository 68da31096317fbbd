/*
 * Follows each enemy who nears the resting player from outside his picture and tallies how it
 * ended. Look is to be called once a frame: it opens a Coming for a new enemy or hands a known one
 * to Follow, which notes the times of warning, closeness and first hit. When the approach is over,
 * Follow removes it and counts it in ends, which ToString prints.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// What becomes of a player who rests while an enemy comes up to him from out of his picture: whether he was told in time, and who fell.
sealed class Approaches(CharacterHuman me)
{
    const float Begins = 12, Close = 4;                 // metres
    const float Over = 3, TimeToRead = .8f;             // seconds after he was last so close; before the first hit

    sealed class Coming
    {
        public readonly float Since = Clock.Now;
        /// <summary>
        /// The infinities mean "not yet": a CloseAt that was never set stays below Since, and Min
        /// replaces the others with the first real time.
        /// </summary>
        public float CloseAt = float.NegativeInfinity, ToldAt = float.PositiveInfinity, HitAt = float.PositiveInfinity;
    }

    readonly Dictionary<CharacterHuman, Coming> coming = [];
    readonly Dictionary<string, int> ends = [];

    /// Once a frame.
    public void Look()
    {
        // The loop walks the scene and not the dictionary, so Follow may remove entries on the
        // way.
        foreach (var foe in Scene.All<CharacterHuman>())
            if (coming.TryGetValue(foe, out var one)) Follow(foe, one);
            else if (foe != me && !me.IsSameTeam(foe) && Rests && !foe.IsDead() && AwayFrom(foe) < Begins && !IsInPicture(foe)) coming[foe] = new();
    }

    bool Rests => !me.IsDead() && !me.IsMoving() && me.CanBeHurt;

    float AwayFrom(CharacterHuman foe) => Vector3.Distance(foe.position, me.position);

    void Follow(CharacterHuman foe, Coming one)
    {
        bool isTold = GameUI.instance!.Advice == Advice.TurnRound || GameUI.instance.objBeside.Active, isOver = me.IsDead() || foe.IsDead();
        if (isTold) one.ToldAt = System.MathF.Min(one.ToldAt, Clock.Now);
        if (!isOver && AwayFrom(foe) < Close) one.CloseAt = Clock.Now;
        if (me.Harm.Blows.Any(blow => blow.At > one.Since && blow.By?.GameCharacter == foe)) one.HitAt = System.MathF.Min(one.HitAt, Clock.Now);
        bool wasClose = one.CloseAt > one.Since;
        // Before he was close, coming into the picture ends the approach; afterwards only distance
        // or Over seconds since he was last close do.
        bool isPast = AwayFrom(foe) > Begins || (wasClose ? Clock.Now > one.CloseAt + Over : IsInPicture(foe));
        if (!isOver && !isPast) return;
        coming.Remove(foe);
        if (!wasClose) return;
        // Told at 10 s and hit at 10.5 s is late, as reading lasts until 10.8; without a hit any
        // warning is in time.
        string told = one.ToldAt == float.PositiveInfinity ? "untold" : one.ToldAt + TimeToRead < one.HitAt ? "told in time" : "told late";
        string end = told + (me.IsDead() ? " and fell" : foe.IsDead() ? " and won" : " and parted");
        ends[end] = ends.GetValueOrDefault(end) + 1;
    }

    static bool IsInPicture(CharacterHuman foe) =>
        Camera.Main!.WorldToScreen(foe.HeadPosition) is var seen && seen.Z > 0 && seen.X > 0 && seen.X < Screen.Width;

    public override string ToString() => $"{ends.Values.Sum()} enemies came close from out of his picture while he rested ("
        + string.Join(", ", ends.OrderBy(end => end.Key).Select(end => $"{end.Key} {end.Value}")) + ")";
}
