namespace Game;

// Plays a scene's music.
public sealed partial class BGMSound : Presenter
{
    public void Play() { }
}
