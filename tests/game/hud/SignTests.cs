using System.Linq;

namespace Game.Tests;

/// Signs in the picture that want something of him.
public sealed class SignTests
{
    static GameUI Hud => GameUI.instance!;

    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("3vs3_whitenight")]
    public void A_newcomer_is_shown_one_at_a_time(string level)
    {
        const string Rifle = "AR00501";
        const float Seldom = .02f;          // between two frames one takes the other's place
        using var match = new LocalMatch(level, 3, new() { Weapons = [Rifle, Rifle], Seconds = 120 });
        using var hand = new LedHand();
        Dictionary<string, int> together = [];
        int frames = 0, some = 0;
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            if (match.Me.IsDead()) continue;
            SceneObject[] signs = [Hud.objWayMark, Hud.objPeril, Hud.objAid, Hud.objBeside, Hud.objDrum, Hud.foeArrow, Hud.foeRing];
            string[] seen = [.. signs.Where(static sign => sign.ActiveInTree).Select(static sign => sign.Name)];
            frames++;
            if (seen.Length > 0) some++;
            if (seen.Length > 1) together[string.Join(" and ", seen)] = together.GetValueOrDefault(string.Join(" and ", seen)) + 1;
        }
        Assert.True(together.Values.Sum() < frames * Seldom, string.Join(", ", together.Select(one => $"{one.Key} in {one.Value} of {frames} frames")));
        Assert.True(some > frames / 3);
    }
}
