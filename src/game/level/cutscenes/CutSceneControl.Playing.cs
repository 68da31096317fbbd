namespace Game;

// A cut scene from its start to its end, with the battle held still around it.
public sealed partial class CutSceneControl
{
    const string DefeatScene = "Cutscene_Failed";

    [Stored] public SequenceControl?[] sequenceCtrl = [];       // by the numbers that triggers send
    public SequenceControl? currentSequence;                    // begun last; it stays after its end
    readonly List<SequenceControl> playing = [];

    // Also while it is paused.
    public bool IsCutscenePlaying() => currentSequence != null && currentSequence.bPlaying;

    public bool HoldsTheClock => playing.Exists(static scene => scene.RemainTimePause);

    // With a higher second number a coin chooses between the two.
    void PlayCutScene(int first, int second)
    {
        int index = first < second && Chance.Game.Range(0, 2) == 1 ? second : first;
        if ((uint)index >= sequenceCtrl.Length) Log.Error($"The level has no cut scene {index}.");
        else if (sequenceCtrl[index] is SequenceControl scene) Begin(scene);
    }

    void Begin(SequenceControl scene)
    {
        var effects = SceneEffectControl.instance;
        if (scene.Object.Name == DefeatScene && effects != null)
            for (int i = 0; i < effects.group.Length; i++) effects.ObjectOnOff(i, true);
        currentSequence = scene;
        StartSequencePlay();
        SetPlayerGod();
        if (GetMyPlayer() is CharacterHuman me && me.currentWeapon != null) me.currentWeapon.StopSoundQZ(SoundTag.FireLoop);
    }

    public void StartSequencePlay()
    {
        var scene = currentSequence;
        if (scene == null) return;
        bool watched = playing.Contains(scene);
        if (!watched) playing.Add(scene);
        if (scene.AI_Paused)
        {
            Run(DelayAISkillPause(scene));
            Run(PlayerInputEnable(scene, false));
        }
        scene.PlaySequence();
        if (scene.RemainTimePause) SetClockBreak(true);
        if (!watched) Run(CheckSequencePlaying(scene));
    }

    // Neither of these two outlasts its scene: nobody would undo it.
    Steps DelayAISkillPause(SequenceControl scene)
    {
        yield return Wait.Seconds(scene.pauseDealyTime);
        while (playing.Contains(scene) && !Util.PauseAllAI()) yield return Wait.Frame;
    }

    Steps PlayerInputEnable(SequenceControl scene, bool enable)
    {
        while (playing.Contains(scene) && !Util.EnableMyPlayerInput(enable)) yield return Wait.Frame;
    }

    Steps CheckSequencePlaying(SequenceControl scene)
    {
        while (!scene.CheckSequence()) yield return Wait.Frame;
        EndSequence(scene);
    }

    // It undoes also what this scene has not done.
    public void EndSequence(SequenceControl scene)
    {
        playing.Remove(scene);
        ActorEventListener.OnActorEvent(EActorEvent.AI_Resume);
        Util.EnableMyPlayerInput(true);
        if (GetMyPlayer() is CharacterHuman me) me.bGodMode = false;
        if (scene.RemainTimePause) SetClockBreak(HoldsTheClock);
    }

    static void SetClockBreak(bool stands)
    {
        if (Util.GetGameMode<Mode>() is Mode mode) mode.Time.Break = stands;
    }

    public void PauseSequence()
    {
        if (currentSequence != null) currentSequence.PauseSequence();
    }

    public void ResumeSequence()
    {
        if (currentSequence != null) currentSequence.ResumeSequence();
    }
}
