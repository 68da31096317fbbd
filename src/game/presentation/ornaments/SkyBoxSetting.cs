namespace Game;

// Ties a sky's material to the loaded shader of its name.
public sealed class SkyBoxSetting : Component
{
    [Stored] public Material? skyBox;

    protected override void Created()
    {
        if (skyBox != null && skyBox.Shader != null) skyBox.SetShader(skyBox.Shader.Name);
    }
}
