namespace Game;

// One cut scene: its sequence, the objects that belong to it, and how it holds the battle.
public sealed class SequenceControl : Component
{
    [Stored] public Sequence sequence;
    [Stored] public bool RemainTimePause;           // the match's clock stands
    [Stored] public bool AI_Paused;                 // the player's input is locked at once, the enemies stop after the delay
    [Stored] public float pauseDealyTime = 1;
    [Stored] public SceneObject?[] objectList = []; // hidden before and after; the sequence shows them

    public bool bPlaying, bPause;

    // Its events are about the controller that it stands below, unless the level says otherwise.
    protected override void Created()
    {
        if (Object.Get<Timeline>() is Timeline line && line.Target == null && Object.InParents<CutSceneControl>() is CutSceneControl above)
            line.Target = above.Object;
        SequenceInitial();
    }

    public void SequenceInitial()
    {
        foreach (var member in objectList)
            if (member != null) member.Active = false;
        bPlaying = false;
    }

    // An event of the first frame may pause it already.
    public void PlaySequence()
    {
        (bPlaying, bPause) = (true, false);
        sequence.Play();
    }

    public void StopSequence()
    {
        sequence.Stop();
        bPlaying = false;
    }

    // Ends it when it has run out, and says so.
    public bool CheckSequence()
    {
        if (bPause || sequence.Frame < sequence.Length) return false;
        StopSequence();
        SequenceInitial();
        return true;
    }

    public void PauseSequence()
    {
        sequence.Pause();
        SetPaused(true);
    }

    public void ResumeSequence()
    {
        sequence.Resume();
        SetPaused(false);
    }

    void SetPaused(bool paused)
    {
        bPause = paused;
        foreach (var member in objectList)
            if (member != null && member.Active && member.Get<MovingPath>() is MovingPath mover) mover.Pause(paused);
    }
}
