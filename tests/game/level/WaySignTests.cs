/*
 * Sets the scene's arrow going, lets a blast with a trace come up beside it or farther off, and
 * checks that only the near one hides it, and that it is drawn again two seconds later.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The arrow over a point that a key leads to.
public sealed class WaySignTests
{
    [Theory]
    [InlineData(1.5f, false)]
    [InlineData(9, true)]
    public void It_is_not_drawn_amid_a_blast(float away, bool stays)
    {
        using var session = new Session();
        var sign = Scene.Create(Assets.Get<SceneObject>("Plan/Arrow")!);
        var blast = TemplateReader.Read(new("Blast", "Blast.xml", () => """<Object><Trace mark="@Scorch" /><Object name="Scorch" /></Object>"""u8.ToArray()));
        Steps(.1f);
        Assert.True(IsDrawn());

        Scene.Create(blast, new Vector3(away, 0, 0), Quaternion.Identity);
        Steps(.3f);
        Assert.Equal(stays, IsDrawn());
        Steps(2);
        Assert.True(IsDrawn());
        Assert.Empty(session.Problems);

        bool IsDrawn() => sign.AllInChildren<Renderer>(true).All(part => part.Visible);
    }

    static void Steps(float seconds)
    {
        // Time moves in whole steps of .02, so a remainder smaller than a step still costs a full
        // one.
        for (; seconds > 0; seconds -= .02f) Loop.Step(.02f);
    }
}
