namespace Game;

// Has the bundle of effect sounds loaded for a particle effect that names some.
public sealed class EffectSound : SoundPresenter
{
    [Stored] public List<SceneObject> _prefabs = [];

    protected override void Created()
    {
        base.Created();
        if (_prefabs.Count > 0 && Object.Get<Particles>() != null) Fetch(eSoundCategory.SND_Effect);
    }

    public override void Generate() { }
}
