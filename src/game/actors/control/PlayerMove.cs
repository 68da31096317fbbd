namespace Game;

// A level's script presses a direction for the player, some seconds after it is activated. Meanwhile his own actions are held back.
public sealed class PlayerMove : GameActor
{
    [Stored] public EWayPointLinkDir button;
    [Stored] public float startTime = 3;
    public CharacterHuman? gPlayer;

    public override void OnActorEvent(ActorEvent eventfromactor)
    {
        base.OnActorEvent(eventfromactor);
        if (eventfromactor.eEventID == EActorEvent.Activate) OnEvent();
    }

    public void OnEvent()
    {
        var match = GetGameInfo();
        if (!IsMaster() || match == null || match.currentGameCamera == null) return;
        gPlayer = match.currentGameCamera.characterTarget as CharacterHuman;
        if (gPlayer != null) Run(PressLater(gPlayer));
    }

    Steps PressLater(CharacterHuman player)
    {
        var commands = player.GameInput;
        if (commands != null) commands.bClearActionButton = true;
        yield return Wait.Seconds(startTime);
        if (player != null) player.OnInput(EInputCommand.Move, new() { iValue = (int)button });
        if (commands != null) commands.bClearActionButton = false;
    }
}
