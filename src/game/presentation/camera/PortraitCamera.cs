using System.Numerics;

namespace Game;

// Looks at a bone of an actor from the front, for his picture in the interface.
public sealed class PortraitCamera : Component
{
    [Stored] public Texture? OutPut;
    [Stored] string traceBonename = "";
    [Stored] Vector3 traceOffset;           // x: so far in front of the actor
    SceneObject? target, tranceTr;

    public void SetTarget(GameActor? targetActor)
    {
        if (targetActor == null) return;
        target = targetActor.Object;
        tranceTr = targetActor.GetBoneTransform(traceBonename);
    }

    protected override void LateTick()
    {
        if (target == null || tranceTr == null) return;
        Object.Position = tranceTr.Position + target.Forward * traceOffset.X;
        Object.LookAt(tranceTr.Position);
    }
}
