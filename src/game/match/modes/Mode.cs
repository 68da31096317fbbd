namespace Game;

// The rules of a match.
public abstract partial class Mode : Presenter
{
    public eResult mGameResult = eResult.None;      // for the player; none until the end
}
