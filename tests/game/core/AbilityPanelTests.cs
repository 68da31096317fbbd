/*
 * Checks that the ability drawing of the developer console shows figures just for an armed
 * character: a small component draws whichever body its field holds, and the test swaps that body
 * between frames.
 */
namespace Game.Tests;

public sealed class AbilityPanelTests
{
    sealed class AbilityPanel : Component
    {
        public GameCharacter Soldier;

        protected override void DrawTools() => GUIConsole.ToggleEnableWindow.DrawAbilities(Soldier);
    }

    [Fact]
    public void A_soldiers_figures_are_drawn_only_while_he_holds_a_weapon()
    {
        using var arena = new Arena();
        var unarmed = arena.SpawnIdle(Monster.Anvil, new(0, 0, 12));
        var panel = new SceneObject("Panel").Add<AbilityPanel>();
        foreach (var (body, drawn) in ((GameCharacter, bool)[])[(unarmed, false), (arena.Me, true)])
        {
            panel.Soldier = body;
            // Drawing happens inside a frame, so the new body needs frames before the flag is
            // read.
            arena.Match.Frames(2);
            Assert.Equal(drawn, Tools.Shown);
        }
        Assert.Empty(arena.Match.Problems);
    }
}
