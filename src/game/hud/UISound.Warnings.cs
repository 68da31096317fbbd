namespace Game;

// The warning that some triggers of a story sound, and the beeps of bombs.
public sealed partial class UISound
{
    [Stored]
    public sealed class ActTriger
    {
        public string Act = "";
        public List<string> Triger = [];
    }

    const float BeepsApart = 5;     // seconds to go from which on every one has its own beep

    [Stored] List<ActTriger> _ActTrigger = [];
    [Stored] bool bShowTriggerWarning;
    List<string>? _TriggerList;
    bool bChapterEnable;
    readonly Dictionary<string, float> _BombTimer = [];     // seconds to go, by actor
    float fPlayedBombSecond;

    // The act is called "Chapter4 Act2" or the like.
    partial void ReadWarnings(UISound list)
    {
        if (!Util.IsStoryModePlay()) return;
        bShowTriggerWarning = list.bShowTriggerWarning;
        if (Core.ScenePresenter is not InGameScene) return;
        var words = LevelInfo.CurrentActWords();
        if (words.Length < 2) return;
        bChapterEnable |= words[0] == "Chapter4";
        foreach (var act in list._ActTrigger)
            if (act.Act == words[1] && act.Triger.Count > 0) _TriggerList = act.Triger;
    }

    public void TrigerWarning(string triger)
    {
        if (bChapterEnable && _TriggerList != null && _TriggerList.Contains(triger.Split('(')[0].Replace(" ", "")))
            Play(Cue.Warning, Trigger.Custom);
    }

    public void SetBombTimer(string sActID, float fRemainTime)
    {
        if (fRemainTime <= 0 && _BombTimer.Remove(sActID)) return;
        _BombTimer[sActID] = fRemainTime;
        if (IsMinimumTimeActor(sActID) && (int)fRemainTime != (int)fPlayedBombSecond) PlayBombTimer(sActID, fRemainTime);
    }

    // Whether the actor's bomb is the next to go off; of two at once, the first one.
    public bool IsMinimumTimeActor(string sActorID)
    {
        var (next, time) = ("", 0f);
        foreach (var (actor, remaining) in _BombTimer)
            if (time == 0 || remaining < time) (next, time) = (actor, remaining);
        return _BombTimer.Count > 0 && next == sActorID;
    }

    public void PlayBombTimer(string sActorID, float fMinTime)
    {
        if (fMinTime <= 0) return;
        fPlayedBombSecond = fMinTime;
        Play(fMinTime > BeepsApart ? Cue.BombCount[^1] : Cue.BombCount[(int)fMinTime], Trigger.Custom);
    }
}
