namespace Game;

// The warning that some triggers of an act sound, and the beeps of bombs.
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
    readonly Dictionary<string, float> _BombTimer = [];     // seconds to go, by actor
    float fPlayedBombSecond;

    partial void ReadWarnings(UISound list) => _ActTrigger = list._ActTrigger;

    // The act's name is the second word of its level's, as in "Training Depot". The trigger's may end in a remark in brackets.
    public void TrigerWarning(string triger)
    {
        string listed = triger.Split('(')[0].Replace(" ", "");
        if (_ActTrigger.Exists(act => act.Triger.Contains(listed) && LevelInfo.CurrentActWords() is [_, var name, ..] && name == act.Act))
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
