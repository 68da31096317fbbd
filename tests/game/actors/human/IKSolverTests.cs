/*
 * Tests the solver on a straight chain of three joints, once through the client's frames, once by
 * a direct Solve and once on the angle limits alone. xUnit builds the chain anew for each case.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class IKSolverTests : IDisposable
{
    readonly Client client = new();
    /// <summary>
    /// Field initialisers run from top to bottom, so the client exists before the first scene
    /// object.
    /// </summary>
    readonly IKSolver solver = new SceneObject("Arm").Add<IKSolver>();

    /// Three joints, two metres apart along z.
    public IKSolverTests()
    {
        var joint = solver.Object;
        for (int i = 0; i < 3; i++)
        {
            // Each joint is a child of the one before, which puts them at z 0, 2 and 4.
            joint = new SceneObject("Joint", joint) { LocalPosition = new(0, 0, i == 0 ? 0 : 2) };
            solver.JointEntities.Add(new() { Joint = joint });
        }
        solver.Target = new SceneObject("Target");
    }

    public void Dispose() => client.Dispose();

    Vector3 End => solver.JointEntities[^1].Joint.Position;

    /// <summary>
    /// The chain is 4 long, so a target 10 away leaves 6; the others are within reach.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, 0)]
    [InlineData(-1, 2, -1, 0)]
    [InlineData(10, 0, 0, 6)]
    public void TheChainComesAsNearAsItCanAndIsPutBack(float x, float y, float z, float outOfReach)
    {
        solver.Target!.Position = new(x, y, z);
        client.Frames(4);
        Assert.InRange(Vector3.Distance(End, solver.Target.Position) - outOfReach, -.01f, .36f);
        solver.ResetJoints();
        Assert.Equal(new Vector3(0, 0, 4), End);
    }

    [Fact]
    public void DampingBoundsEachStep()
    {
        (solver.IsDamping, solver.DampingMax, solver.Target!.Position) = (true, .01f, new(10, 0, 0));
        solver.Solve();
        Assert.Equal(float.RadiansToDegrees(7 * .01f), solver.JointEntities[0].Joint.LocalEuler.Y, .01f);
    }

    /// <summary>
    /// Yaw is read as a signed angle: 350 is -10 and stays, 300 is -60 and stops at -30.
    /// </summary>
    [Theory, InlineData(350, -10), InlineData(300, -30), InlineData(50, 30)]
    public void AJointKeepsToItsLimits(float yaw, float held)
    {
        var entity = solver.JointEntities[0];
        entity.AngleRestrictionRange = new() { yAxis = true, yMin = -30, yMax = 30 };
        entity.Joint.LocalEuler = new(45, yaw, 0);
        IKSolver.CheckAngleRestrictions(entity);
        Assert.True(Rotations.Angle(Rotations.FromEuler(45, held, 0), entity.Joint.LocalRotation) < .1f);
    }
}
