namespace Game;

// What a hit looks like, by what was hit.
public sealed class HitEffect : Presenter
{
    [Stored]
    public struct sHitEffectInfo
    {
        public Surface? physicMaterial;
        public SceneObject? materialEffect;
    }

    [Stored] public sHitEffectInfo[] materialEffects = [];
}
