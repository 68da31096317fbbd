namespace Game;

// What a hit looks like, by what was hit.
public sealed class HitEffect : Presenter
{
    [Stored]
    public struct sHitEffectInfo
    {
        public Surface? physicMaterial;
        public SceneObject? materialEffect;
        public float mark;              // the radius of what a shot leaves on it, in metres; 0 for nothing
        public CardShape hole;          // what that looks like
        public Color bare;              // the stuff below the paint
    }

    [Stored] public sHitEffectInfo[] materialEffects = [];
}
