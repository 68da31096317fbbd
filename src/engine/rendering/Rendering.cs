/*
 * Ties file endings to their readers, lets a Shader value be found by its name, and has DevLines
 * cleared in the Present phase.
 */
namespace Engine;

/// Tells the content how files and names become what is drawn.
static class Rendering
{
    internal static void Install()
    {
        Assets.Register(".effect", Effect.Read);
        Assets.Register(".material", MaterialFile.Read);
        Assets.Register(".png", PictureAsset);
        Assets.Register(".jpg", PictureAsset);
        Values.Register<Shader>(Shader.Find);
        Loop.On(Phase.Present, DevLines.Clear);
    }

    static Texture PictureAsset(AssetFile file)
    {
        var picture = Texture.Load(file.Bytes);
        // Load gives null for damaged bytes; stopping here keeps null from reaching the naming
        // below and whoever asked for the asset.
        if (picture == null) throw file.Fail(1, "This is no picture that can be read.");
        picture.Name = file.Name;
        return picture;
    }
}
