/*
 * Judges returns from outside, by comparing each soldier with what was noted about him in the
 * frame before. Look finds the change from dead to alive and passes it to ComeBack, which measures
 * the new place against the remembered ones. The counters only grow, and ToString reports them.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// Where the dead come back: whether it is one of a soldier's last three places, and how soon somebody hurts him there.
sealed class Returns
{
    const float SamePlace = 4, Soon = 5, NearHisFall = 14, AHit = 10;        // metres; seconds; metres; health
    const int Remembered = 3;

    sealed class Life
    {
        public readonly List<Vector3> Places = [];
        public Vector3 Fell;
        public bool WasDead;
        public float Since = float.PositiveInfinity, Health;
    }

    readonly Dictionary<CharacterHuman, Life> lives = [];

    public int Count { get; private set; }
    public int Again { get; private set; }          // at a place that he knows
    public int AtOnce { get; private set; }         // at the very last one
    public int ByHisFall { get; private set; }
    public int HurtSoon { get; private set; }

    /// Once a frame.
    public void Look()
    {
        foreach (var one in Scene.All<CharacterHuman>())
        {
            if (!lives.TryGetValue(one, out var life)) lives[one] = life = new() { Places = { one.position } };
            // Keeps the place of the first dead frame, even if the body moves later.
            if (one.IsDead()) (life.WasDead, life.Fell) = (true, life.WasDead ? life.Fell : one.position);
            else if (life.WasDead) ComeBack(one, life);
            else if (one.fHealth_s < life.Health - AHit && Clock.Now < life.Since + Soon)
            {
                HurtSoon++;
                // Stops further hits from counting until he is next beyond harm.
                life.Since = float.NegativeInfinity;
            }
            life.Health = one.fHealth_s;
            // Moves on while he cannot be hurt, so the five seconds run from the end of his
            // protection.
            if (!one.CanBeHurt && !one.IsDead()) life.Since = Clock.Now;
        }
    }

    void ComeBack(CharacterHuman one, Life life)
    {
        // All comparisons come before the new place is added, or each return would match itself.
        // The last place exists because Look stores one at first sight.
        Count++;
        if (life.Places.TakeLast(Remembered).Any(place => Vector3.Distance(place, one.position) < SamePlace)) Again++;
        if (Vector3.Distance(life.Places[^1], one.position) < SamePlace) AtOnce++;
        if (Vector3.Distance(life.Fell, one.position) < NearHisFall) ByHisFall++;
        life.Places.Add(one.position);
        life.WasDead = false;
    }

    public override string ToString() => $"{Count} came back, {AtOnce} at their last place, "
        + $"{Again} at one of the last three, {ByHisFall} close to where they fell; {HurtSoon} hurt within {Soon} s";
}
