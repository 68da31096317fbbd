using System.Linq;

namespace Game;

// Who and what has taken a person's health in his last seconds.
public sealed class Harm
{
    const float Remembered = 5;         // seconds; after so many without a blow the next begins a fight

    // Of a barrel's blast it is whoever shot at it. A monster is no player, but has a name.
    public readonly record struct Blow(float At, float Amount, Player? By, string Name, bool IsOfBarrel);

    static readonly Predicate<Blow> isOld = static blow => Clock.Now > blow.At + Remembered;

    readonly List<Blow> blows = [];

    public IReadOnlyList<Blow> Blows => blows;

    float beganAt;

    // He has been in this fight for so long.
    public float Lasts => blows.Count > 0 ? Clock.Now - beganAt : 0;

    public void Note(DamageInstance hit)
    {
        blows.RemoveAll(isOld);
        if (blows.Count == 0) beganAt = Clock.Now;
        var by = Util.PlayerBehind(hit.attackerTop);
        string name = by != null ? by.ShownName : hit.attackerTop is GameCharacter monster ? monster.Nickname : "";
        blows.Add(new(Clock.Now, hit.fDamageAmount, by, name, hit.eDamageType == EDamageType.ObjectExplosion && hit.attackerWeapon == null));
    }

    public void Forget() => blows.Clear();

    public float TakenWithin(float seconds)
    {
        float taken = 0;
        for (int i = blows.Count - 1; i >= 0 && Clock.Now < blows[i].At + seconds; i--) taken += blows[i].Amount;
        return taken;
    }

    // Besides his killer, if he has one: the names of those who took so much, and whether a barrel did.
    public (List<string> Others, bool Barrel) TakenBeside(Player? killer, float least)
    {
        var others = new Dictionary<string, float>();
        float byBarrel = 0;
        foreach (var blow in blows)
            if (blow.IsOfBarrel) byBarrel += blow.Amount;
            else if (blow.Name != "" && (killer == null || blow.By != killer)) others[blow.Name] = others.GetValueOrDefault(blow.Name) + blow.Amount;
        return ([.. others.Where(one => one.Value >= least).OrderByDescending(one => one.Value).Select(one => one.Key)], byBarrel >= least);
    }
}
