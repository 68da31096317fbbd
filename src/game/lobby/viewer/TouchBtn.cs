namespace Game;

// A button of the viewer: one step in each frame in which it is held.
public sealed class TouchBtn : Component, IPressed
{
    [Stored] public CharacterDirection cruBtnDirection;
    bool isDownBtn;

    public void OnPress(bool isDown) => isDownBtn = isDown;

    protected override void Tick()
    {
        if (isDownBtn) MoveCharacter.Instance.MoveAction(cruBtnDirection);
    }
}
