/*
 * Checks how the settings file is repaired, written and read back across a restart of the client.
 */
using System.IO;

namespace Game.Tests;

public class SettingsFileTests
{
    /// <summary>
    /// Null stands for no file at all. "[1]" is valid JSON but a list where an object is needed, so
    /// it has to fall back as well.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("\0")]
    [InlineData("[1]")]
    public void A_missing_or_damaged_file_becomes_the_defaults(string? text)
    {
        using var client = new Client().Start();
        if (text != null) Files.Write("SettingData", text, Files.Utf16);
        Core.Presenter.Get<PluginManager>()!.CheckSettingFile();
        Assert.Equal("""{"cancelURL":"","gcmToken":"","isNewInstall":true,"completeCheckTerms":false,"lastLoginType":-1}""",
            File.ReadAllText(ClientFileManager.FilePath, Files.Utf16));
        Assert.Equal(eLoginType.TYPE_LOGOUT, PluginManager.LastLoginType);
    }

    [Fact]
    public void A_log_in_is_stored_at_once_and_known_from_the_next_start_on()
    {
        using var client = new Client().Start();
        Files.Write("SettingData", "{}", Files.Utf16);
        Core.Presenter.Get<PluginManager>()!.CheckSettingFile();
        ClientFileManager.setLastLoginType((int)eLoginType.TYPE_FACEBOOK);
        ClientFileManager.NoNewIntall();
        // The stored values are already changed, but PluginManager keeps what CheckSettingFile
        // read. The new ones show after a restart and another check.
        Assert.Equal((eLoginType.TYPE_LOGOUT, true), (PluginManager.LastLoginType, PluginManager.isNewInstall));
        client.Restart();
        client.Start();
        Core.Presenter.Get<PluginManager>()!.CheckSettingFile();
        Assert.Equal((eLoginType.TYPE_FACEBOOK, false), (PluginManager.LastLoginType, PluginManager.isNewInstall));
    }
}
