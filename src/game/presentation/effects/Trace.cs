using System.Numerics;

namespace Game;

// Sets down a mark where an effect is shown. The mark stays there after the effect itself has been hidden, and moves on with the next.
public sealed class Trace : Component
{
    [Stored] public SceneObject mark;
    bool due;

    protected override void Created() => mark.Active = false;
    protected override void Activated() => due = true;

    // An effect is also shown for a moment while it is made, elsewhere: no frame passes then.
    protected override void Tick()
    {
        if (!due) return;
        due = false;
        Effects.Show(mark, false);      // it begins anew
        Effects.ShowAt(mark, Object.Position, Quaternion.Identity);
    }

    protected override void Destroyed() => mark.Destroy();
}
