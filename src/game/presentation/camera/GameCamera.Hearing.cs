/*
 * Drives a low-pass and a reverb filter, either of which may be missing. SetLowPassFilter starts
 * Muffle, which switches the filter on for the whole time and runs FadeMuffle beside it to raise
 * the cutoff in steps; bDead ends both early. Reverb is set by the act at the start, and later by
 * ListenForRoof.
 */
using System.Numerics;

namespace Game;

// The player's ears are on the camera: a heavy hit and death muffle them, a hall rings in them.
public sealed partial class GameCamera
{
    const float fLowPassFrequencyMin = 1048, fLowPassFrequencyMax = 7200, fLowPassFrequencyDead = 2800;     // hertz
    const float FadeStep = .4f, DeafShare = .3f;
    const float HighestRoof = 20, AmbienceIndoors = .5f, AmbienceFadeTime = 1;

    public LowPass? audioLowPassFilter;
    public Reverb? audioReverbFilter;
    public bool bDead;
    public bool bIswarehouse, bIsInside;
    float fLowPassTime, fLowPassFrequencyTime;          // the muffle's length, and what is left of its fade

    public void OnLowPassFilter(bool bOn)
    {
        if (audioLowPassFilter == null) return;
        audioLowPassFilter.Enabled = bOn;
        // Tells a fade that still runs to leave the cutoff alone; it only counts down from here.
        if (!bOn) fLowPassTime = 0;
    }

    void SetCutoff(float hertz)
    {
        if (audioLowPassFilter != null) audioLowPassFilter.Cutoff = hertz;
    }

    // Muffles what is heard for so many seconds, unless a muffle is fading already.
    public void SetLowPassFilter(float time)
    {
        if (bDead)
        {
            Stop(nameof(Muffle));
            fLowPassTime = 0;
        }
        else if (fLowPassFrequencyTime <= 0)
        {
            fLowPassTime = time;
            if (Object.ActiveInTree) Run(Muffle(time));
        }
    }

    Steps Muffle(float time)
    {
        OnLowPassFilter(true);
        // Set before the fade starts, which counts it down; while it is above zero
        // SetLowPassFilter turns new muffles away.
        fLowPassFrequencyTime = fLowPassTime;
        Run(FadeMuffle());
        yield return Wait.Seconds(time);
        if (!bDead) OnLowPassFilter(false);
    }

    Steps FadeMuffle()
    {
        do
        {
            // A muffle of 1 second gives 1048 hertz at first, about 3509 after .4 seconds, and
            // 7200 after .8, when less than a step is left. Shares below DeafShare stay at the
            // lowest.
            if (fLowPassTime != 0 && (fLowPassTime - fLowPassFrequencyTime) / fLowPassTime is var passed)
                SetCutoff(float.Lerp(fLowPassFrequencyMin, fLowPassFrequencyMax, passed < DeafShare ? 0 : passed));
            yield return Wait.Seconds(FadeStep);
            fLowPassFrequencyTime -= FadeStep;
            if (bDead) yield break;
        }
        while (fLowPassFrequencyTime >= FadeStep);
        SetCutoff(fLowPassFrequencyMax);
        fLowPassFrequencyTime = 0;
    }

    public void SetReverbFilter(bool bOn)
    {
        if (audioReverbFilter != null) (audioReverbFilter.Enabled, audioReverbFilter.Room) = (bOn, Room.Arena);
    }

    void StartAudioEnvironment()
    {
        var act = LevelInfo.CurrentActWords();
        if (act is ["Chapter4", ..]) SetReverbFilter(true);
        bIswarehouse = act is ["PvP", ..] && Registry.BattleRoom.OVBattleInfo is ovBattleInfo { strSceneName: "3vs3_warehouse" };
    }

    void ListenForRoof()
    {
        // Cast from height 1 whatever the camera's own height, so a roof counts up to height 21.
        bool inside = Physics.Ray(Object.Position with { Y = 1 }, Vector3.UnitY, out _, HighestRoof);
        // Only a change goes on, so the ambience fade is not begun anew at each call.
        if (inside == bIsInside) return;
        bIsInside = inside;
        SetReverbFilter(inside);
        var ambience = Scene.First<AmbienceSound>();
        if (ambience != null) ambience.SetFadeInAmbienceVolume(AmbienceFadeTime, inside ? AmbienceIndoors : 1);
    }
}
