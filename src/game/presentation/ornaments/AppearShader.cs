namespace Game;

// Lets an object come into being: drawn with another shader until it is all there.
public sealed class AppearShader : Component
{
    [Stored] public Shader? shader;
    [Stored] public Texture? texture;
    [Stored] public float timer = 3;

    Material? material;                                     // none when it is over
    Shader? originShader;
    float _startedTime;

    protected override void Started()
    {
        material = Object.Get<Renderer>() is var renderer && renderer != null ? renderer.Material : null;
        if (material == null || shader == null) return;
        (originShader, material.Shader) = (material.Shader, shader);
        material.SetTexture("_AppearTex", texture);
    }

    protected override void LateTick()
    {
        if (material == null) return;
        _startedTime += Clock.Delta;
        float done = _startedTime < timer ? _startedTime / timer : 1;
        material.SetFloat("_Delta", 1 - done);
        if (done < 1) return;
        material.Shader = originShader;
        material = null;
    }
}
