using System.Numerics;

namespace Engine.Tests.Proving;

/// Tells whoever watches what is being shown, and begins anew at its end.
public sealed class Caption : Component
{
    Label label = null!;

    protected override void Created()
    {
        var root = new SceneObject("Interface").Add<UIRoot>();
        label = new SceneObject("Step", root.Object) { LocalPosition = new Vector3(0, -320, 0) }.Add<Label>();
        (label.Style, label.Outline) = (TextStyle.Title, true);
    }

    protected override void Tick()
    {
        var ground = Object.Get<ProvingGround>()!;
        label.Text = ground.Faults.Count > 0 ? $"[ff5040]{ground.Faults[^1]}[-]" : ground.Step;
        if (ground.Done) App.Quit();
    }
}
