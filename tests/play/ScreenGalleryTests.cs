/*
 * Opens every wanted pop-up and every wanted match display in turn and saves a picture of it.
 * Pop_ups and Match_display each open a hidden window and go through the languages. They share
 * Save, which lets the stage settle, takes the screenshot and fails if no file came of it. What is
 * wanted is read from the environment once, into static fields, and so holds for the whole run.
 */
using System.Linq;
using Game;
using Game.Tests;

namespace Play.Tests;

/// Every pop-up as the player sees it, in all its forms. With GALLERY=FOLDER it keeps a picture of each in five languages; otherwise it
/// is content with small ones in one language. GALLERY_ONLY names the beginnings of those wanted, GALLERY_LANGUAGE one language.
public class ScreenGalleryTests
{
    static readonly string? kept = Environment.GetEnvironmentVariable("GALLERY");
    static readonly string[] only = (Environment.GetEnvironmentVariable("GALLERY_ONLY") ?? "").Split(',');

    /// <summary>
    /// GALLERY_LANGUAGE counts only together with GALLERY. TryParse heeds upper and lower case, and
    /// a value it does not know leads to the whole range. That range goes by the enum's numbers, so
    /// a language put between English and Russian joins it by itself.
    /// </summary>
    static readonly DeviceLanguage[] languages = kept == null ? [DeviceLanguage.English]
        : Enum.TryParse(Environment.GetEnvironmentVariable("GALLERY_LANGUAGE"), out DeviceLanguage one) ? [one]
        : [.. Enum.GetValues<DeviceLanguage>().Where(static language => language is >= DeviceLanguage.English and <= DeviceLanguage.Russian)];

    public static bool IsWanted(string name) => Array.Exists(only, name.StartsWith);

    [Fact]
    public void Whoever_asks_for_a_picture_gets_one()
    {
        Assert.SkipWhen(only is [""], "Only for GALLERY_ONLY.");
        using var client = new Client().Start();
        foreach (string table in (string[])["SkillInfo", "MonsterInfo"])
            Core.Presenter.Get<GameFactory>()!.Register(Assets.Get<ovFactoryBase>($"Factories/{table}")!);
        string[] names = [.. PopUpShow.All().Select(show => show.Name), .. HudShow.All().Select(sight => sight.Name), .. MonsterGalleryTests.Names];
        // A mistyped GALLERY_ONLY would let the other tests pass without a single picture, as they
        // merely pass over unwanted names.
        Assert.True(names.Any(IsWanted), $"No picture's name begins so. There are {string.Join(", ", names.Distinct().Order())}.");
    }

    [Fact]
    public void Pop_ups()
    {
        string folder = kept ?? Directory.CreateTempSubdirectory("gallery").FullName;
        // Without GALLERY both sides are halved, which leaves a quarter of the pixels to draw.
        int part = kept == null ? 2 : 1;
        Window.Open("Gallery", Screen.Width / part, Screen.Height / part, hidden: true);
        foreach (var language in languages)
        {
            using var stage = new PopUpStage(Client.Content, language);
            if (kept != null) stage.RaiseHall();
            stage.Frames(3);
            foreach (var (name, open) in PopUpShow.All())
                if (IsWanted(name)) Keep(stage, open, Path.Combine(folder, $"{name}_{language}.png"));
        }
        Window.Close();
    }

    [Fact]
    public void Match_display()
    {
        string folder = kept ?? Directory.CreateTempSubdirectory("gallery").FullName;
        int part = kept == null ? 2 : 1;
        Window.Open("Gallery", Screen.Width / part, Screen.Height / part, hidden: true);
        foreach (var language in languages)
            foreach (var sight in HudShow.All())
            {
                if (!IsWanted(sight.Name)) continue;
                // Mode and touch are fixed when the stage is made, so each sight needs its own,
                // while pop-ups share one per language.
                using var stage = new HudStage(Client.Content, sight.Mode, language, sight.Touch);
                var backdrop = new SceneObject("Backdrop").Add<UIRoot>().Object.Add<Sprite>();
                (backdrop.SpriteName, backdrop.Size, backdrop.Color, backdrop.Foot) =
                    ("Plain", Screen.Size, Color.Hex(0x7FA3CC), Color.Hex(0xB5A48C));
                sight.Open(stage);
                Save(stage.Frames, Path.Combine(folder, $"{sight.Name}_{language}.png"));
            }
        Window.Close();
    }

    static void Keep(PopUpStage stage, Action<PopUpStage> open, string file)
    {
        open(stage);
        Save(stage.Frames, file);
        // The next pop-up opens on the same stage, so this one has to go first.
        stage.Clear();
    }

    static void Save(Action<int, float> frames, string file)
    {
        frames(5, .1f);
        // At most 300 rounds, which is 3 seconds of sleep and 6 of game time. After that the
        // picture is taken even if painting still goes on.
        for (int i = 0; i < 300 && Interface.Painting; i++)      // they are painted beside the game
        {
            System.Threading.Thread.Sleep(10);
            frames(1, .02f);
        }
        frames(2, .02f);
        Window.SaveScreenshot(file);
        frames(1, .02f);
        Assert.True(File.Exists(file), file);
    }
}
