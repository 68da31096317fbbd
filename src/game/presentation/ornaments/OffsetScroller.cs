namespace Game;

// Moves the texture sideways on everything that shares this object's material.
public sealed class OffsetScroller : Component
{
    const string Texture = "_MainTex";

    [Stored] public float fScrollSpeed;

    protected override void Tick()
    {
        var material = Object.Get<Renderer>() is var renderer && renderer != null ? renderer.SharedMaterial : null;
        if (material == null) return;
        float run = Clock.Now * fScrollSpeed;
        material.SetOffset(Texture, material.GetOffset(Texture) with { X = run - MathF.Floor(run) });
    }
}
