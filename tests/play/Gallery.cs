/*
 * Opens each pop-up that PopUpShow offers on a fresh stage per language, gives it frames to settle
 * and be painted, and saves a picture. The stage is cleared after each one, so that the next
 * pop-up starts on an empty page.
 */
using Game.Tests;
using Xunit;

namespace Play.Tests;

/// Every pop-up as the player sees it, a picture for each form and language. GALLERY names the folder to keep them in.
public class Gallery
{
    const int Drawn = 4;      // frames until all pictures of a page are painted

    [Fact]
    public void Pop_ups_in_five_languages()
    {
        string folder = Environment.GetEnvironmentVariable("GALLERY") ?? Directory.CreateTempSubdirectory("gallery").FullName;
        string only = Environment.GetEnvironmentVariable("GALLERY_ONLY") ?? "", tongue = Environment.GetEnvironmentVariable("GALLERY_LANGUAGE") ?? "";
        Window.Open("Gallery", hidden: true);
        int shots = 0;
        for (var language = DeviceLanguage.English; language <= DeviceLanguage.Russian; language++)
        {
            // Without GALLERY_LANGUAGE the beginning is empty, which every name starts with, so
            // nothing is passed over; GALLERY_ONLY works the same way below.
            if (!language.ToString().StartsWith(tongue)) continue;
            using var stage = new PopUpStage(Content, language);
            Scene.Create(Assets.Get<SceneObject>("Levels/Widgets")!);
            stage.Frames(3);
            foreach (var (name, open) in PopUpShow.All())
            {
                if (!name.StartsWith(only)) continue;
                open(stage);
                stage.Frames(8, .1f);
                // Pop-ups whose names begin with Loading get 40 turns instead of 4.
                for (int i = 0; i < (name.StartsWith("Loading") ? 10 * Drawn : Drawn); i++)
                {
                    System.Threading.Thread.Sleep(5);      // large pictures are painted beside the game
                    stage.Frames();
                }
                string file = Path.Combine(folder, $"{name}_{language}.png");
                Window.SaveScreenshot(file);
                stage.Frames();
                Assert.True(File.Exists(file), file);
                shots++;
                stage.Clear();
            }
        }
        Window.Close();
        // Filters that match nothing fail the test instead of passing without a picture.
        Assert.True(shots > 0);
    }

    static string Content
    {
        get
        {
            // Climbs from the folder of the binaries to the one that holds Client.slnx, so the
            // tests must run from inside that tree.
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(folder!.FullName, "Client.slnx"))) folder = folder.Parent;
            return Path.Combine(folder.FullName, "content");
        }
    }
}
