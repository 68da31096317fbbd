namespace Game;

// The battle of a developers' level.
public sealed class GameInfoDev : GameInfo
{
    protected override void Created() => GameEngineDev.GiveWay(Object, nameof(GameInfo));
}
