/*
 * Sums up what the player, his mates and his enemies do, for one line at the match's end. Look has
 * to run once a frame: it counts kills and deaths afresh from the soldiers, while shots, firing
 * time and plants add up from frame to frame.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// What the player, his mates and his enemies do in a match: whether his side needs him for everything.
sealed class Deeds(CharacterHuman player)
{
    sealed class Share(string name)
    {
        public int Kills, Deaths, Shots, Plants;
        public float Fights;

        public override string ToString() => $"{name} killed {Kills}, fell {Deaths}, planted {Plants}, shot {Shots} times, fired for {Fights:0} s";
    }

    /// <summary>
    /// The order is that of the indices in ShareOf.
    /// </summary>
    readonly Share[] shares = [new("he"), new("his mates"), new("his enemies")];
    readonly Dictionary<CharacterHuman, float> shotAt = [];
    CharacterHuman? planter;
    bool isPlanted;

    Share ShareOf(CharacterHuman one) => shares[one == player ? 0 : one.IsSameTeam(player) ? 1 : 2];

    /// Once a frame.
    public void Look(IEnumerable<CharacterHuman> soldiers)
    {
        // The soldiers carry totals for the match, so adding them without this reset would count
        // each kill again in every frame.
        foreach (var share in shares) (share.Kills, share.Deaths) = (0, 0);
        foreach (var one in soldiers) Follow(one, ShareOf(one));
        var mode = Util.GetGameMode<DemolitionMode>();
        bool wasPlanted = isPlanted;
        isPlanted = mode != null && mode.IsAlreadyBombInstalled();
        // Only the change to planted counts, and it goes to the attacker last seen at work on the
        // bomb.
        if (isPlanted && !wasPlanted && planter != null) ShareOf(planter).Plants++;
    }

    void Follow(CharacterHuman one, Share share)
    {
        (share.Kills, share.Deaths) = (share.Kills + one.kill, share.Deaths + one.death);
        // The fallen add their kills and deaths above, but neither shots nor firing time.
        if (one.IsDead()) return;
        if (one.eActionState == EActionState.Fire) share.Fights += Clock.Delta;
        if (one.WorksBomb && Util.IsOffenceTeam(one)) planter = one;
        // A shot is a newer time on the weapon than the one noted for the soldier, so at most one
        // is counted for him in a frame.
        if (one.currentWeapon == null || one.currentWeapon.fTimeLastShot <= shotAt.GetValueOrDefault(one)) return;
        (shotAt[one], share.Shots) = (one.currentWeapon.fTimeLastShot, share.Shots + 1);
    }

    public override string ToString() => string.Join("; ", (object[])shares);
}
