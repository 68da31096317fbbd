/*
 * Opens the language list as a player would, picks entries and checks that a language other than
 * the present one is saved at once and used for texts.
 */
namespace Game.Tests;

public sealed class LanguageChoiceTests : IDisposable
{
    readonly Client client = new Client().Start();
    readonly Label name = new SceneObject("Name", null).Add<Label>();

    DropDown Open()
    {
        // Built while inactive, so that LanguageSelect has its Typetext before it is switched on.
        var home = new SceneObject("List", null) { Active = false };
        home.Add<LanguageSelect>().Typetext = name;
        home.Active = true;
        return home.Get<DropDown>()!;
    }

    /// <summary>
    /// Returns the saved choice, or -1 if nothing was ever saved.
    /// </summary>
    static int Pick(DropDown list, int index)
    {
        list.Index = index;
        list.Object.Get<LanguageSelect>()!.SelectLanguage();
        Preferences.Reset();                                    // what is left was saved
        return Preferences.Get(LanguageManager.ChoiceKey, -1);
    }

    [Fact]
    public void Another_language_is_saved_at_once()
    {
        Device.Current = new DesktopDevice(DeviceLanguage.Portuguese);
        var list = Open();
        Assert.Equal((5, "Português"), (list.Items.Count, name.Text));
        Assert.Equal(-1, Pick(list, 3));                        // the game speaks it already
        Assert.Equal(0, Pick(list, 0));
        Assert.Equal(2, Pick(list, 2));
        list = Open();
        Assert.Equal("Español", name.Text);
        // Picking the present language again leaves the saved choice as it is.
        Assert.Equal(2, Pick(list, 2));
        Assert.Equal("El idioma ha cambiado.\nEl juego se reiniciará.", Util.GetStringLanguageTable(10072));
    }

    public void Dispose() => client.Dispose();
}
