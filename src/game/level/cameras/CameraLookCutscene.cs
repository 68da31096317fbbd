using System.Numerics;

namespace Game;

// Keeps a camera of a cut scene aimed at something, and may circle it.
public sealed class CameraLookCutscene : Component
{
    const float AboveThePlayer = 2;
    const float UsualFrameRate = 60;

    [Stored] public SceneObject? lookTarget;
    [Stored] public bool isFindBoss;                // the target is the boss, as soon as there is one
    [Stored] public bool playerCameraPosition;      // it begins above the player
    [Stored] public bool rotationAroundTarget;
    [Stored] public float rotateAngle = .3f;        // degrees in a sixtieth of a second
    [Stored] public float turnsBackAfter = float.PositiveInfinity;      // degrees: farther round it would meet a wall

    float turned;

    protected override void Activated()
    {
        if (isFindBoss) Run(FindBoss());
        if (playerCameraPosition && Registry.MyCharacter != null)
            Object.Position = Registry.MyCharacter.position + Vector3.UnitY * AboveThePlayer;
        if (lookTarget != null) Object.LookAt(lookTarget.Position);     // its first picture comes before its first tick
    }

    Steps FindBoss()
    {
        GameActor? boss;
        while ((boss = GameInfo.Current == null ? null : GameInfo.Current.Boss) == null) yield return Wait.Frame;
        lookTarget = boss.Object;
    }

    // Late, so that it holds over a path that carries the camera.
    protected override void LateTick()
    {
        if (lookTarget == null) return;
        if (rotationAroundTarget) Circle(lookTarget.Position);
        Object.LookAt(lookTarget.Position);
    }

    void Circle(Vector3 middle)
    {
        float step = rotateAngle * Clock.Delta * UsualFrameRate;
        turned += MathF.Abs(step);
        if (turned > turnsBackAfter) (turned, rotateAngle) = (0, -rotateAngle);
        Object.TurnAround(middle, Vector3.UnitY, step);
    }
}
