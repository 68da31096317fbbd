namespace Game;

// The banner between the end of a match and its result.
public sealed class UIWnd_GameOver : UIWndBase
{
    [Stored] public SceneObject victory, defeat;

    public void ShowGameOver(int result)
    {
        SetVisible(true);
        victory.Active = result == (int)eResult.Win;
        defeat.Active = !victory.Active;
    }
}
