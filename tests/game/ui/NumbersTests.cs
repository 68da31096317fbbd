/*
 * Checks that Written uses the number marks of the player's language while the current culture
 * keeps its own.
 */
using System.Globalization;

namespace Game.Tests;

public sealed class NumbersTests
{
    [Theory]
    [InlineData(DeviceLanguage.English, "20,000", "4.5")]
    [InlineData(DeviceLanguage.Korean, "20,000", "4.5")]
    [InlineData(DeviceLanguage.Portuguese, "20.000", "4,5")]
    [InlineData(DeviceLanguage.Spanish, "20\u00A0000", "4,5")]
    [InlineData(DeviceLanguage.Russian, "20\u00A0000", "4,5")]
    public void Numbers_have_the_marks_of_the_players_language_on_the_screen_only(DeviceLanguage language, string thousands, string half)
    {
        using var world = new Engine.Tests.World();
        // Device.Current is static, so a plain device is put back at the end.
        Device.Current = new PlainDevice { Language = language };
        Assert.Equal((thousands, half), (20000.Written(), 4.5f.Written("0.0")));
        // A Russian player sees "4,5", yet ordinary formatting still gives "4.5".
        Assert.Equal("4.5", 4.5f.ToString(CultureInfo.CurrentCulture));
        Device.Current = new PlainDevice();
    }
}
