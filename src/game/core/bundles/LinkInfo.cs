namespace Game;

// A bundle's neighbours in a chain.
public sealed class LinkInfo
{
    public string prev = "", next = "";
}
