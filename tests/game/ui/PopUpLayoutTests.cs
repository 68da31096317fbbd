/*
 * Opens every entry of PopUpShow.All on one stage per language and checks that texts fit and
 * buttons answer. Faults are gathered over all pop-ups before anything is asserted, so one run
 * lists them all.
 */
using System.Numerics;

namespace Game.Tests;

public class PopUpLayoutTests
{
    [Theory]
    [InlineData(DeviceLanguage.English)]
    [InlineData(DeviceLanguage.Korean)]
    [InlineData(DeviceLanguage.Spanish)]
    [InlineData(DeviceLanguage.Portuguese)]
    [InlineData(DeviceLanguage.Russian)]
    public void Every_pop_up_can_be_read(DeviceLanguage language)
    {
        using var stage = new PopUpStage(Client.Content, language);
        var wrong = new List<string>();
        foreach (var (name, open) in PopUpShow.All())
        {
            open(stage);
            stage.Frames(10, .1f);
            // Marks where this pop-up's faults begin, so that the loop below puts its name before
            // these only.
            int texts = wrong.Count;
            foreach (var root in Scene.All<UIRoot>()) wrong.AddRange(TextFit.Check(root.Object));
            foreach (var button in Scene.All<Button>())
                if (button.Enabled && !TextFit.IsScrolledAway(button.Object) && !Answers(button))
                    wrong.Add($"the button {button.Object.Name} does not answer");
            for (int i = texts; i < wrong.Count; i++) wrong[i] = $"{name}: {wrong[i]}";
            stage.Clear();
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Empty(stage.Problems);
    }

    /// <summary>
    /// A button answers if its click is bound and pointing at its position finds the button itself,
    /// not something over it. Positions count from the middle of the screen.
    /// </summary>
    static bool Answers(Button button) =>
        button.Click.Bindings.Count > 0
            && Pointing.At(Screen.Size / 2 + new Vector2(button.Object.Position.X, button.Object.Position.Y)) is var area && area != null
            && area.Object == button.Object;
}
