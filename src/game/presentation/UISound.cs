namespace Game;

// Plays the cues of the interface.
public sealed partial class UISound : Presenter
{
    public enum Trigger { OnClick = 0, Custom = 1, OnEnable = 2, OnDisable = 3 }

    public void Play(string tag, Trigger trger) { }
    public new void Stop(string tag) { }
}
