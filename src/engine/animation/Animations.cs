/*
 * Registers the readers of curves, clips and animator graphs, and hooks what plays them into the
 * Animate phase.
 */
namespace Engine;

/// Readies clips, curves and what plays them.
static class Animations
{
    internal static void Install()
    {
        // Text that does not parse as a curve is taken for an asset's name.
        Values.Register<Curve>(text => Curve.Parse(text) ?? Assets.Get<Curve>(text));
        Assets.Register(".curve",
            file => Curve.Parse(file.Text) ?? throw file.Fail(1, "A curve has a time and a value on each line, and the times go up."));
        Assets.Register(".clip", ClipReader.Read);
        Assets.Register(".animator", GraphReader.Read);
        Loop.On(Phase.Animate, ClipPlayer.PlayAll);
        Loop.On(Phase.Animate, Animator.Play);
    }
}
