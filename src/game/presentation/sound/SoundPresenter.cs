namespace Game;

// Owns a group of sounds. The sound manager first loads the bundle that they lie in, then has them made.
public abstract class SoundPresenter : Presenter
{
    protected SoundManager? mSoundManager { get; private set; }
    protected ResourceManager? mResourceManager { get; private set; }

    protected override void Created() => (mSoundManager, mResourceManager) = (Core.Presenter.Get<SoundManager>(), Core.Presenter.Get<ResourceManager>());

    protected void Fetch(eSoundCategory soundCategory)
    {
        if (mSoundManager == null) return;
        mSoundManager.AddSoundPresenter(soundCategory, this);
        Run(mSoundManager.Generate(soundCategory, Id));
    }

    // Makes the sounds.
    public abstract void Generate();

    protected SceneObject? Template(eSoundCategory category, string name) =>
        mResourceManager == null ? null : mResourceManager.Get<SceneObject>(category.ToString(), name, ResourceManager.ResourceCategory.Sounds);

    // The template's sound, ready to be played; none when nothing sounds there.
    protected Sound? Make(eSoundCategory category, SceneObject? template) => template == null ? null : Scene.Create(template!, mSoundManager!.Node(category)).Get<Sound>();
}
