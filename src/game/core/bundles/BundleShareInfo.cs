namespace Game;

// What a template shares with others of its bundle, written down when the content is made.
public sealed class BundleShareInfo : Component
{
    [Stored] public List<Shader> shaderList = [];
    [Stored] public List<Texture> textureList = [];
    [Stored] public List<Material> materialList = [];
    [Stored] public List<SoundClip> soundList = [];
}
