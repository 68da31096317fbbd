namespace Game;

// Fetches a control file from where the patch comes from.
public sealed class WWWImportControlFile
{
    public string Text { get; private set; } = "";
    public string? Error { get; private set; }

    public Steps Load(string address)
    {
        while (!BundleCache.Ready) yield return Wait.Frame;
        var file = new PatchFile(address);
        yield return Wait.For(file);
        (Text, Error) = (file.Text, file.Error);
    }
}
