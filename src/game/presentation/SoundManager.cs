namespace Game;

public sealed partial class SoundManager : Presenter, IInitializer, IDestroyer
{
    public void Initialize() { }
    public void Destroy() { }

    // Ends all sounds of the scene that is being left.
    public void SceneUsedCleanup() { }

    public void SoundPause() { }

    public bool EffectMute { get; private set; }
    public bool BGMMute { get; private set; }

    public void OnEffectSound(bool on) => EffectMute = !on;
    public void OnBGMSound(bool on) => BGMMute = !on;
}
