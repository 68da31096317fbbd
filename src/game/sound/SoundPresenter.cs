namespace Game;

// Owns a group of sounds. The sound manager first loads the bundle that they lie in, then has them made.
public abstract class SoundPresenter : Presenter
{
    const float RingOut = 4;

    readonly List<SceneObject> made = [];

    protected SoundManager? mSoundManager { get; private set; }
    protected ResourceManager? mResourceManager { get; private set; }

    protected override void Created() =>
        (mSoundManager, mResourceManager) = (Core.Presenter.Get<SoundManager>(), Core.Presenter.Get<ResourceManager>());

    protected void Fetch(eSoundCategory soundCategory)
    {
        if (mSoundManager == null) return;
        mSoundManager.AddSoundPresenter(soundCategory, this);
        Run(mSoundManager.Generate(soundCategory, Id));
    }

    // Makes the sounds.
    public abstract void Generate();

    protected SceneObject? Template(eSoundCategory category, string name) =>
        mResourceManager == null
            ? null : mResourceManager.Get<SceneObject>(category.ToString(), name, ResourceManager.ResourceCategory.Sounds);

    // The template's sound, ready to be played; none when nothing sounds there.
    protected Sound? Make(eSoundCategory category, SceneObject? template)
    {
        if (template == null) return null;
        made.Add(Scene.Create(template, mSoundManager!.Node(category)));
        return made[^1].Get<Sound>();
    }

    // The sounds lie with the manager, so they do not go with an actor by themselves. His last one may ring out.
    protected void ReleaseSounds()
    {
        foreach (var sound in made)
            if (sound != null) sound.Destroy(RingOut);
        made.Clear();
    }
}
