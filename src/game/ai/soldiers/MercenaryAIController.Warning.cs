using System.Numerics;

namespace Game;

// Whoever opens fire on a player from out of his picture fires past him at first, through what he sees: he learns where it comes from
// before it costs him health, and has the time to turn or to run.
public partial class MercenaryAIController
{
    const float TimeToTurn = 1.2f;      // seconds of fire
    const float Forgotten = 6;          // seconds without any: then he is warned anew
    const float Aside = .7f;            // metres, and as far as his hand strays

    GameCharacter? warned;
    float warnsUntil, firedAtHimAt;

    Vector3 PastTheUnaware(GameCharacter target, Vector3 place)
    {
        if (!bPvP_Play || target is not CharacterHuman { IsPlayedByPerson: true } player) return place;
        if (player != warned || Clock.Now > firedAtHimAt + Forgotten)
        {
            (warned, warnsUntil) = (player, IsInPictureOf(player) ? 0 : Clock.Now + TimeToTurn * Mercy(player));
            if (Snipes) BeginSnipingAt(player);
        }
        firedAtHimAt = Clock.Now;
        bool misses = Clock.Now < warnsUntil || IsWarningShot || FindsHisAim(player) || DistanceTo(player) > ArmsLength && (IsOverwhelmed(player) || HitsTooSoon(player));
        return misses ? place + WayPast(player) : place;
    }

    // A burst that sits would end him before he has understood where it comes from: half of his health gone, he gets a breath to duck, to run
    // or to shoot back. While he has yet to find out who shoots, and to turn to him, it is a longer one, after half of what he has left. Not
    // over a bomb: he knows that he is shot at, and works on.
    bool IsOverwhelmed(CharacterHuman player)
    {
        const float Breath = 1.01f, LongBreath = 2.51f, Share = .45f, OfFeared = .25f;     // seconds, between two frames; of his health, taken in that time
        if (IsAtBomb(player) || player.Status is not { } full) return false;
        bool isNews = player.Harm.Lasts < LongBreath || !IsInPictureOf(player);
        float taken = player.Harm.TakenWithin(isNews ? LongBreath : Breath);
        return taken > (Share + OfFeared * Renown(player)) * (isNews ? player.fHealth_s + taken : full.MaxHealth);
    }

    // Chest to chest nobody misses: there he holds his fire.
    bool GivesBreathAtArmsLength => bPvP_Play && targetChar is CharacterHuman { IsPlayedByPerson: true } player
        && DistanceTo(player) <= ArmsLength && (IsOverwhelmed(player) || HitsTooSoon(player));

    // Who kills and does not fall looks about him. Where all are enemies nobody can look everywhere.
    static float Mercy(CharacterHuman player)
    {
        const float Even = 1, Feared = 5, Least = .2f, LeastAlone = .8f;        // kills more than deaths; of the time
        return Math.Clamp(1 - (player.kill - player.death - Even) / Feared, Util.IsIndividualPlay() ? LeastAlone : Least, 1);
    }

    Vector3 WayPast(CharacterHuman player)
    {
        var way = (player.position - Body.position) with { Y = 0 };
        var aside = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, way));
        float hand = Body.currentWeapon is var gun && gun != null ? gun.fSpreadAngle : 0, strays = way.Length() * MathF.Tan(float.DegreesToRadians(hand));
        return aside * (Aside + strays) * (Vector3.Dot(aside, player.GetViewDirection()) < 0 ? -1 : 1);
    }

    // His camera follows him at some metres.
    bool IsInPictureOf(CharacterHuman player) => IsInPictureOf(player, Body.position);

    static bool IsInPictureOf(CharacterHuman player, Vector3 place)
    {
        const float Behind = 3, Edge = .77f;        // metres; the cosine
        var view = Vectors.Normalise(player.GetViewDirection() with { Y = 0 });
        return Vector3.Dot(Vectors.Normalise((place - player.position) with { Y = 0 } + view * Behind), view) > Edge;
    }
}
