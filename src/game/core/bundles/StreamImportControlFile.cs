namespace Game;

// Reads a control file of this machine.
public sealed class StreamImportControlFile
{
    public string Text { get; private set; } = "";

    // One that is missing is made, empty.
    public void Load(string path)
    {
        if (!System.IO.File.Exists(path)) Files.Write(path, "");
        Text = Files.ReadText(path) ?? "";
    }
}
