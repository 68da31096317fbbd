/*
 * Opens each sight of HudShow.All on a fresh HudStage in one language, lets it run and gathers the
 * complaints of TextFit and of the stage.
 */
namespace Game.Tests;

public class HudLayoutTests
{
    [Theory]
    [InlineData(DeviceLanguage.English)]
    [InlineData(DeviceLanguage.Korean)]
    [InlineData(DeviceLanguage.Spanish)]
    [InlineData(DeviceLanguage.Portuguese)]
    [InlineData(DeviceLanguage.Russian)]
    public void Every_window_can_be_read(DeviceLanguage language)
    {
        var wrong = new List<string>();
        foreach (var sight in HudShow.All())
        {
            using var stage = new HudStage(Client.Content, sight.Mode, language, sight.Touch);
            sight.Open(stage);
            // Six frames of .1 s give the opened windows .6 s to settle before their texts are
            // measured.
            stage.Frames(6, .1f);
            var window = sight.Window == "" ? stage.Hud.Object : stage.Hud.Object.Find(sight.Window)!;
            // Over the fight, key caps and captions hang on their buttons by design.
            foreach (string line in TextFit.Check(window))
                if (sight.Window != "" || line.EndsWith("cut off")) wrong.Add($"{sight.Name}: {line}");
            wrong.AddRange(stage.Problems);
        }
        // The complaints of all sights are joined, so one failure names each sight at fault.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
