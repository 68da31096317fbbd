/*
 * Tallies the computer's players' shots, hits and kills by gun name and distance band. `Look` runs
 * once a frame and compares each soldier's last shot and kill count with what `last` holds from
 * the frame before. Hits come in separately, through the `Attacked` event and the player's own
 * list of blows, and both end in `NoteHit`. That stores the band of the hit in `last`, from where
 * `Look` takes it when a kill follows. `Begin` must run at each match's start; it forgets the
 * soldiers but keeps the totals of the guns.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// What the computer's players do with each kind of gun, by distance: shots, hits, and kills a minute that it is in somebody's hands.
sealed class GunWatch : iActorEventHandleInterface
{
    /// <summary>
    /// Upper bounds, not included: 6.9 m falls in the first band and 7 m in the second.
    /// </summary>
    static readonly float[] bands = [7, 11, 18, 100];        // metres

    sealed class Gun
    {
        public float Carried;           // seconds
        public readonly int[] Shots = new int[bands.Length], Hits = new int[bands.Length], Kills = new int[bands.Length];
    }

    readonly Dictionary<string, Gun> guns = [];
    readonly Dictionary<CharacterHuman, (float Shot, int Kills, int Band)> last = [];

    /// At the start of each match.
    public void Begin()
    {
        last.Clear();
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
    }

    public void OnActorEvent(ActorEvent hit)
    {
        if (hit.instigator is CharacterHuman shooter && hit.senderActor is CharacterHuman victim) NoteHit(shooter, victim);
    }

    /// Once a frame. The computer hears of its own players' hits only.
    public void Look(CharacterHuman me, IEnumerable<CharacterHuman> soldiers)
    {
        // A blow stays listed after its frame, so its time must equal the present one, or it would
        // be counted again.
        foreach (var blow in me.Harm.Blows)
            if (blow.At == Clock.Now && !blow.IsOfBarrel && blow.By?.GameCharacter is CharacterHuman shooter) NoteHit(shooter, me);
        foreach (var one in soldiers)
        {
            var weapon = one.currentWeapon;
            if (one == me || one.IsDead() || weapon == null) continue;
            var (gun, was) = (Of(weapon), last.GetValueOrDefault(one));
            gun.Carried += Clock.Delta;
            // A shot counts only if its shooter has a target, since without one there is no
            // distance to choose a band by.
            if (weapon.fTimeLastShot > was.Shot && one.Controller is MercenaryAIController { targetChar: var target } && target != null)
                gun.Shots[BandOf(one, target)]++;
            // The kill counter tells no distance, so the kill goes to the band of the shooter's
            // latest noted hit.
            if (one.kill > was.Kills) gun.Kills[was.Band]++;
            last[one] = (weapon.fTimeLastShot, one.kill, was.Band);
        }
    }

    void NoteHit(CharacterHuman shooter, CharacterHuman victim)
    {
        if (shooter.IsPlayedByPerson || shooter.currentWeapon == null) return;
        int band = BandOf(shooter, victim);
        Of(shooter.currentWeapon).Hits[band]++;
        // Shot and kills keep their old values here, so that `Look` still notices what is new in
        // them.
        last[shooter] = last.GetValueOrDefault(shooter) with { Band = band };
    }

    static int BandOf(CharacterHuman one, GameCharacter other)
    {
        float distance = Vector3.Distance(one.position, other.position);
        // From 100 m on no bound fits and `FindIndex` gives -1, which becomes the last band.
        return System.Array.FindIndex(bands, most => distance < most) is >= 0 and var band ? band : bands.Length - 1;
    }

    Gun Of(Weapon weapon)
    {
        string name = weapon.Object.Name;
        return guns.TryGetValue(name, out var gun) ? gun : guns[name] = new();
    }

    public override string ToString() => string.Concat(guns.OrderByDescending(one => one.Value.Carried).Select(one => Tell(one.Key, one.Value)));

    static string Tell(string name, Gun gun) => System.FormattableString.Invariant(
        $"\n    {name,-10} {gun.Carried / 60,5:0.0} min, {gun.Kills.Sum() * 60 / gun.Carried:0.00} kills a minute;")
        + string.Concat(bands.Select((most, i) => System.FormattableString.Invariant(
            $"  to {most:0} m: {gun.Hits[i]}/{gun.Shots[i]} = {100f * gun.Hits[i] / System.Math.Max(1, gun.Shots[i]):0} %, {gun.Kills[i]} kills")));
}
