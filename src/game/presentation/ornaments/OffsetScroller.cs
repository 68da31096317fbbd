namespace Game;

// Moves the texture sideways on everything that shares this object's material.
public sealed class OffsetScroller : Component
{
    const string Texture = "_MainTex";

    [Stored] public float fScrollSpeed;

    protected override void Tick()
    {
        if (Object.Get<Renderer>() is var renderer && renderer == null || renderer.SharedMaterial is var material && material == null) return;
        float run = Clock.Now * fScrollSpeed;
        material.SetOffset(Texture, material.GetOffset(Texture) with { X = run - MathF.Floor(run) });
    }
}
