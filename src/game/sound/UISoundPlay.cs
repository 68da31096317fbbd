namespace Game;

// Plays a cue of the scene when its element is clicked, or whenever it is shown.
public sealed class UISoundPlay : Component, IClicked
{
    public enum Trigger { OnClick = 0, Custom = 1, OnEnable = 2, OnDisable = 3 }

    [Stored] public string PlayTag = Cue.Click;
    [Stored] public Trigger trigger;

    public void OnClick()
    {
        if (trigger == Trigger.OnClick) Play(UISound.Trigger.OnClick);
    }

    protected override void Activated()
    {
        if (trigger == Trigger.OnEnable && Core.ScenePresenter is BaseScene scene && (scene.IsLobby || scene.IsMatch))
            Play(UISound.Trigger.OnEnable);
    }

    // Outside a match the cues are all of one kind.
    void Play(UISound.Trigger kind)
    {
        if (Core.ScenePresenter is BaseScene scene && scene.UISound != null)
            scene.UISound.Play(PlayTag, scene.IsMatch ? kind : UISound.Trigger.Custom);
    }
}
