/*
 * Runs a cycle of two clocks in LateTick: progresstime counts the wait up to Term, then
 * ShowPrgressTime the showing up to ShowTime, after which the renderer is hidden and both start
 * from zero.
 */
using System.Numerics;

namespace Game;

// Shows the object with a running texture for ShowTime, hides it for Term, and so on.
public sealed class CustomScrollingUVs : Component
{
    [Stored] public int materialIndex;
    [Stored] public Vector2 uvAnimationRate = Vector2.UnitX;
    [Stored] public string textureName = "_MainTex";
    [Stored] public float Term, ShowTime;

    Vector2 uvOffset;
    float progresstime, ShowPrgressTime;

    /// <summary>
    /// The wait counts as over, so the first cycle starts with the showing.
    /// </summary>
    protected override void Started() => progresstime = Term;

    protected override void LateTick()
    {
        if (Object.Get<Renderer>() is var renderer && renderer == null) return;
        if (progresstime < Term) progresstime += Clock.Delta;
        else if (ShowPrgressTime < ShowTime) Scroll(renderer);
        else (renderer.Visible, uvOffset, progresstime, ShowPrgressTime) = (false, Vector2.Zero, 0, 0);
    }

    void Scroll(Renderer renderer)
    {
        ShowPrgressTime += Clock.Delta;
        // Grows through one showing and begins at zero in the next: a rate of .5 moves it by 1 in
        // 2 seconds.
        uvOffset += uvAnimationRate * Clock.Delta;
        renderer.Visible = true;
        if (renderer.OwnMaterial(materialIndex) is var material && material != null) material.SetOffset(textureName, uvOffset);
    }
}
