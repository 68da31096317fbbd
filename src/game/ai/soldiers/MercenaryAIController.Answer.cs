namespace Game;

// A player has the time to answer one enemy: to run, to duck or to shoot back. The worse that one aims, the longer. Several at once leave him
// two thirds of it.
public partial class MercenaryAIController
{
    const float BestAim = 2.1f;         // degrees: whoever aims so well gives no time
    const float ADegree = 1.3f, LongestAnswer = 3;      // seconds that his health lasts, for each degree of worse aim and at the most

    float steadyAt;                     // when he last ran, or had his enemy behind him

    const float Feared = .6f;           // that much less for whom all know

    float TimeToAnswer => bPvP_Play ? Math.Clamp((spreadAngle - BestAim) * ADegree, 0, LongestAnswer) * (1 - Feared * Renown(targetChar)) : 0;

    void NoteSteadiness()
    {
        if (Body.IsMoving()) ranAt = Clock.Now;
        if (Body.IsMoving() || targetChar != null && IsBehind(targetChar)) steadyAt = Clock.Now;
    }

    // Whoever has just arrived, or turned, has yet to find his aim. Who works on a bomb is no quick answer's worth.
    bool FindsHisAim(CharacterHuman player)
    {
        const float Share = .25f;       // of that time
        return !IsAtBomb(player) && Clock.Now < steadyAt + Share * TimeToAnswer;
    }

    bool HitsTooSoon(CharacterHuman player)
    {
        const float BySeveral = 2 / 3f;
        float time = TimeToAnswer;
        return time > 0 && (IsTakenTooSoon(player, time, Body) || IsTakenTooSoon(player, BySeveral * time));
    }

    // Whoever is wounded has a little less time.
    static bool IsTakenTooSoon(CharacterHuman player, float time, GameCharacter? by = null)
    {
        const float AtOnce = .05f, Least = .7f;     // of the player's health
        if (player.Status is not { } full) return false;
        float taken = 0;
        var blows = player.Harm.Blows;
        for (int i = blows.Count - 1; i >= 0 && Clock.Now < blows[i].At + time; i--)
        {
            if (by != null && blows[i].By?.GameCharacter != by) continue;
            taken += blows[i].Amount;
            float had = MathF.Max(player.fHealth_s + taken, Least * full.MaxHealth);
            if (taken > had * (AtOnce + (Clock.Now - blows[i].At) / time)) return true;
        }
        return false;
    }
}
