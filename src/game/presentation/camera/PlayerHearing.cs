using System.Numerics;

namespace Game;

// The player's ears are on the camera: a heavy hit and death muffle them, a hall rings in them.
public sealed class PlayerHearing : Component
{
    const float MuffledFrom = 1048, Clear = 7200, Deaf = 2800;     // hertz
    const float FadeStep = .4f, DeafShare = .3f;
    const float HighestRoof = 20, AmbienceIndoors = .5f, AmbienceFadeTime = 1;

    LowPass? filter;
    Reverb? hall;
    float muffledAt, muffledFor;        // a time of the match's clock: it runs down also while a film has another camera
    bool isDead, hasRoof, isInside;

    protected override void Created() => (filter, hall) = (Object.Get<LowPass>(), Object.Get<Reverb>());

    protected override void Started()
    {
        var act = LevelInfo.CurrentActWords();
        if (act is ["Chapter4", ..]) Ring(true);
        hasRoof = act is ["PvP", ..] && Registry.BattleRoom.OVBattleInfo is ovBattleInfo { strSceneName: "3vs3_warehouse" };
    }

    // A second hit does not lengthen the first one's muffle, and the dead feel none.
    public void Muffle(float seconds)
    {
        if (isDead || Clock.Now - muffledAt < muffledFor) return;
        (muffledAt, muffledFor) = (Clock.Now, seconds);
        Apply();
    }

    public void SetDead(bool dead)
    {
        (isDead, muffledFor) = (dead, 0);
        Apply();
    }

    public void Ring(bool on)
    {
        if (hall != null) (hall.Enabled, hall.Room) = (on, Room.Arena);
    }

    protected override void Tick()
    {
        Apply();
        if (hasRoof) ListenForRoof();
    }

    void Apply()
    {
        if (filter == null) return;
        float passed = Clock.Now - muffledAt;
        bool isMuffled = passed < muffledFor;
        (filter.Enabled, filter.Cutoff) = (isDead || isMuffled, isDead ? Deaf : isMuffled ? CutoffAfter(passed) : Clear);
    }

    // It comes back by steps.
    float CutoffAfter(float seconds)
    {
        float passed = MathF.Floor(seconds / FadeStep) * FadeStep / muffledFor;
        return float.Lerp(MuffledFrom, Clear, passed < DeafShare ? 0 : passed);
    }

    void ListenForRoof()
    {
        bool inside = Physics.Ray(Object.Position with { Y = 1 }, Vector3.UnitY, out _, HighestRoof);
        if (inside == isInside) return;
        isInside = inside;
        Ring(inside);
        var ambience = Scene.First<AmbienceSound>();
        if (ambience != null) ambience.SetFadeInAmbienceVolume(AmbienceFadeTime, inside ? AmbienceIndoors : 1);
    }
}
