namespace Game;

// Keeps a solver's target on a bone.
public sealed class IKTargetSet : Component
{
    [Stored] public IKSolver? ikSolver;
    [Stored] public SceneObject? targetBoneTr;
    [Stored] public float xRot, yRot;               // degrees to the right, and upwards

    protected override void PhysicsStep()
    {
        if (ikSolver == null || !ikSolver.IsActive || targetBoneTr == null) return;
        Object.Position = targetBoneTr.Position;
        Object.LocalEuler = new(-yRot, xRot, 0);
    }
}
