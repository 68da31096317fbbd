namespace Game;

// The overlay that asks the player to wait.
public sealed class LoadWait : Component
{
    const string Unchanged = "Now loading";      // who sends this wants the last text to stay

    [Stored] public Label _msgLabel;
    [Stored] public Sprite _bgImage;

    protected override void Created() => Object.KeepAcrossLevels();

    public void SetMsg(string msg)
    {
        if (msg != Unchanged) _msgLabel.Text = msg;
    }

    public void SetBackGroundImage(string spriteName)
    {
        _bgImage.SpriteName = spriteName;
    }
}
