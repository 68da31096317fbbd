namespace Game;

// Pictures from the web. Each is kept by its id and comes once, unless it is asked for with another address.
public sealed partial class QZManager
{
    readonly HashSet<string> rq_ApplyList = [];         // ids whose widget waits
    readonly List<string> rq_textureList = [];          // addresses on their way

    // Puts the picture into a widget. Asking again while it is on its way does nothing.
    public void RequestTexture2D(string id, Picture? applyTarget, string url, Action<string, Texture?>? onComplete)
    {
        if (url == "") onComplete?.Invoke(id, null);
        else if (applyTarget != null && rq_ApplyList.Add(id)) Bring(id, url, texture =>
        {
            rq_ApplyList.Remove(id);
            if (applyTarget == null) return;            // gone meanwhile
            if (texture != null) applyTarget.Texture = texture;
            onComplete?.Invoke(id, texture);
        });
    }

    // Hands the picture over, in the size that it has. Whoever asks for an address that is on its way already is not told.
    public void RequestTexture2D(string id, int width, int height, string url, Action<string, Texture?>? onComplete)
    {
        if (url == "") onComplete?.Invoke(id, null);
        else if (!IsProgressRequestTexture2D(url)) Bring(id, url, texture => onComplete?.Invoke(id, texture));
    }

    public bool IsProgressRequestTexture2D(string url) => rq_textureList.Contains(url);

    // No texture when it cannot be had; then the next request tries again.
    void Bring(string id, string url, Action<Texture?> take)
    {
        var store = Registry.TextureStore;
        if (store.TryGetValue(id, out var known) && known.url == url)
        {
            take(known.texture);
            return;
        }
        rq_textureList.Add(url);
        Run(FBUtil.DownloadPicture(url, texture =>
        {
            rq_textureList.Remove(url);
            if (texture != null) store[id] = new(id, url, texture);
            take(texture);
        }));
    }
}
