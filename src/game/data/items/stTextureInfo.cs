namespace Game;

// A downloaded image, kept by its id. Asked for with another address it is downloaded anew.
public sealed class stTextureInfo(string id, string url, Texture texture)
{
    public string id = id;
    public string url = url;
    public Texture texture = texture;
}
