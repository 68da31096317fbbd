namespace Game;

// Runs the cut scenes of a level, and the finish shot at the end of a fight. None where a level has none.
public sealed partial class CutSceneControl : GameActor
{
    static CutSceneControl? latest;
    static readonly bool reset = Statics.OnReset(() => latest = null);

    public static CutSceneControl? instance => latest == null ? null : latest;

    [Stored] public bool sceneControlEnable;        // off: it listens to no event

    // The first outcome of an act that is reached holds; the opposite one after it is swallowed.
    public bool bWinOccur, bLoseOccur;

    public override void AwakeActor()
    {
        latest = this;
        base.AwakeActor();
        MuteTheFight(false);
    }

    // An ending is left with the camera still off the air.
    protected override void Destroyed()
    {
        base.Destroyed();
        if (isOffAir) MuteTheFight(false);
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        if (!sceneControlEnable) return;
        base.OnActorEvent(actorEvent);
        switch (actorEvent.eEventID)
        {
            case EActorEvent.CutScenePlay: PlayCutScene(actorEvent.intVar1, actorEvent.intVar2); break;
            case EActorEvent.ActionControl: RunActionCode(actorEvent); break;
            case EActorEvent.CoverNodeWarp: PlayerCharacterWarp(actorEvent.actorVar1); break;
        }
    }

    // False when the act is won already.
    public static bool LatchDefeat() => instance == null || !instance.bWinOccur && (instance.bLoseOccur = true);

    public CharacterHuman? GetMyPlayer() => Registry.MyPlayer?.GameCharacter is CharacterHuman me && me != null ? me : null;

    // Who has won an act cannot lose it any more.
    public void SetPlayerGod()
    {
        var me = Registry.MyPlayer?.GameCharacter;
        if (me != null) me.bGodMode = true;
    }
}
