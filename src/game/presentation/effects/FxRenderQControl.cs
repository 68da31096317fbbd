namespace Game;

// Lifts the effects below it over the page or window that they belong to.
public sealed class FxRenderQControl : Component
{
    public enum EFxPlace { Page = 0, PopUp = 1 }

    [Stored] EFxPlace ePlace;
    List<Particles> psr = [];

    protected override void Started() => psr = Object.AllInChildren<Particles>();

    protected override void Tick()
    {
        var (covered, above) = ePlace == EFxPlace.Page ? (4101, 4200) : (5101, 5200);
        foreach (var effect in psr)
            if (effect != null && effect.SharedMaterial is var material && material != null && material.RenderQueue < covered)
                material.RenderQueue = above;
    }
}
