/*
 * Checks small helpers of the HUD and the UI: crossing lines, markers for places out of sight,
 * radio toggles, delayed parts and bits. The tests share nothing but the World, which xUnit makes
 * anew for each of them, and which Dispose ends.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class RankDisplayTests : IDisposable
{
    readonly World world = new();

    static Vector2 At(float x, float y) => new(x, y);

    [Fact]
    public void Lines_meet_or_not()
    {
        Assert.True(Math2d.LineSegmentsIntersection(At(0, 0), At(4, 4), At(0, 4), At(4, 0), out var point) && point == At(2, 2));
        // Touching ends count as a meeting.
        Assert.True(Math2d.LineSegmentsIntersection(At(0, 0), At(2, 0), At(2, 0), At(2, 5), out point) && point == At(2, 0));
        // Lines on top of each other have no single point and do not count, nor do those that
        // would meet only if drawn longer: the first ends at (1, 1), short of (2, 2).
        Assert.False(Math2d.LineSegmentsIntersection(At(0, 0), At(4, 0), At(1, 0), At(2, 0), out _)
            || Math2d.LineSegmentsIntersection(At(0, 0), At(1, 1), At(0, 4), At(4, 0), out _));
    }

    // From the lower left of a screen of 100 by 100, in a HUD that is designed 200 by 200, with a frame 20 from the edge.
    [Theory]
    [InlineData(75, 50, 1, true, 50, 0), InlineData(0, 50, 1, false, -80, 0), InlineData(150, 150, 1, false, 80, 80),
        InlineData(75, 50, -1, false, -80, 0), InlineData(50, 50, -1, false, 1e8f, 1e8f)]
    public void What_is_out_of_sight_is_shown_at_the_edge(float x, float y, float z, bool seen, float toX, float toY)
    {
        var root = new SceneObject("HUD", null).Add<UIRoot>();
        (root.manualWidth, root.manualHeight) = (200, 200);
        root.Object.Active = false;     // it has no parts to start
        Only<GameUI>.Live = root.Object.Add<GameUI>();
        // 75 of 100 is 25 right of the middle, which makes 50 in a HUD twice as wide. Places
        // outside stop at 100 - 20 = 80. Behind the camera (z = -1) the side is swapped, so 75
        // goes to -80; the exact middle has no side and gives 1e8.
        var place = new Vector3(x * Screen.Width / 100, y * Screen.Height / 100, z);
        Assert.Equal(seen, UIUtil.ConvertPosToUIEx(out var result, place, 20, 20));
        Assert.True(MathF.Abs(result.X - toX) < .01f && MathF.Abs(result.Y - toY) < .01f, result.ToString());
        if (seen) Assert.Equal(result, UIUtil.ConvertPosToUI(place));
    }

    [Fact]
    public void One_of_the_toggles_is_on_and_the_others_may_be_locked()
    {
        var home = new SceneObject("Home", null);
        var toggles = new Toggle[3];
        for (int i = 0; i < 3; i++) (toggles[i] = new SceneObject("Toggle", home).Add<Toggle>()).Radio = true;
        // On beforehand, so the call has to switch it off and not merely leave it.
        toggles[0].Value = true;
        Util.InitRadioBtnControl(toggles, 2, true);
        Assert.Equal([(false, false), (false, false), (true, true)], Array.ConvertAll(toggles, toggle => (toggle.Value, toggle.Enabled)));
        // No toggles at all must not throw, even with an index of 0.
        Util.InitRadioBtnControl([], 0, true);
    }

    [Fact]
    public void Parts_appear_later_every_time()
    {
        // Inactive from the start, so that the timer and the parts are in place before the first
        // activation.
        var home = new SceneObject("Home", null) { Active = false };
        var part = new SceneObject("Part", new SceneObject("Branch", home));
        home.Add<DelayTimer>().delayTime = .1f;
        for (int i = 0; i < 2; i++)
        {
            home.Active = true;
            // The second round matters here: the part was shown before and must be hidden again
            // when its home returns.
            Assert.False(part.Active);
            world.Frames(7);
            Assert.True(part.ActiveInTree);
            home.Active = false;
        }
        home.Active = true;
        // Ends the wait before the delay has passed; the next activation must still bring the part
        // out.
        home.Active = false;    // cut short
        home.Active = true;
        world.Frames(7);
        Assert.True(part.ActiveInTree);
    }

    /// <summary>
    /// C# takes a shift count modulo 32, so bit 35 is bit 3, which 8 has. Bit 31 of -1 is expected
    /// as not set: that mask is negative, so it fails a test for greater than zero.
    /// </summary>
    [Fact]
    public void Bits_of_numbers() =>
        Assert.Equal((false, true, true, false), (Util.IsSetBit(-1, 31), Util.IsSetBit(8, 35), Util.IsSetBit(1, 0), Util.IsSetBit(2, 0)));

    public void Dispose() => world.Dispose();
}
