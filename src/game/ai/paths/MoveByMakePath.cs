using System.Numerics;

namespace Game;

// Carries an object along a smooth path: one that is given, or one that it draws by chance. Whoever starts it watches bArrive.
[Needs(typeof(NodePath))]
public sealed partial class MoveByMakePath : Component
{
    const float LookAhead = .01f, SlowingPart = .1f;        // shares of the path
    const float SmoothEnd = .999f;
    const float GroundReach = 2;

    [Stored] public Curve moveStartCurve = Curve.Line(0, 0, 1, 1);      // its speed, as it sets off and as it stops
    [Stored] public float startDuration = 2;
    [Stored] public float lerpSpeed = 1;
    [Stored] public bool smoothStopEnable;

    public SceneObject? moveObject, targetObject;
    public bool bMove, bArrive, bPause;
    public bool bAheadType;             // it faces the target instead of the way
    public bool bFreezeYangle;          // it stays upright
    public bool bGroundCheck;
    public bool bLerpStyle;             // it turns by and by
    public float moveSpeed, subSpeed;   // full, and at the moment
    public float moveStartTime;
    public float pathPosition, maxPathPosition = .9999f;

    public bool bScrewType;             // the object is left alone: its owner winds it around the next two
    public Vector3 screwTypeMovePosition, screwTypeMoveForward;

    public bool bRotateBySelf;
    public Vector3 rotateForce, tempRotate;     // degrees in a frame, and so far

    protected override void Created()
    {
        itPath = Object.Get<NodePath>()!;
        if (itPath.Nodes.Count > 0) TakeNodes();
        if (smoothStopEnable) maxPathPosition = SmoothEnd;
        MakeRoutePathByAIWayPointGroup();
    }

    protected override void Activated() => MakeRoutePathByAIWayPointGroup();

    public void StartMove(SceneObject obj, float speed, bool freezeY, bool bLerp, bool groundCheck)
    {
        (moveObject, moveSpeed, bFreezeYangle, bLerpStyle, bGroundCheck) = (obj, speed, freezeY, bLerp, groundCheck);
        subSpeed = moveStartTime = pathPosition = 0;
        bAheadType = bArrive = bRotateBySelf = false;
        bMove = true;
    }

    public void LookTargetMove(SceneObject obj, SceneObject? targetObj, float speed, bool freezeY, bool groundCheck)
    {
        StartMove(obj, speed, freezeY, bLerpStyle, groundCheck);
        (targetObject, bAheadType) = (targetObj, true);
    }

    public void MoveRotateByself(SceneObject obj, float speed, bool bLerp, Vector3 rotate, bool groundCheck)
    {
        StartMove(obj, speed, false, bLerp, groundCheck);
        (rotateForce, tempRotate, bRotateBySelf) = (rotate, default, true);
    }

    // Stands at once; with bMove off alone it would coast.
    public void Halt() => (bMove, moveStartTime) = (false, 0);

    protected override void Tick()
    {
        if (bPause) return;
        MoveTo();
        if (bMove && !bArrive) CheckArrive();
    }

    public void CheckArrive()
    {
        if (pathPosition >= maxPathPosition) (bArrive, bMove) = (true, false);
    }

    public void MoveTo()
    {
        subSpeed = moveSpeed * Ease();
        if (smoothStopEnable && pathPosition > 1 - SlowingPart)
            (subSpeed, maxPathPosition) = (moveSpeed * moveStartCurve.At((1 - pathPosition) / SlowingPart), SmoothEnd);
        if (subSpeed == 0 || pathPosition >= maxPathPosition) return;
        pathPosition = pathLength > 0 ? pathPosition + Clock.Delta * subSpeed / pathLength : 1;
        if (itPath.Nodes.Count == 0) return;
        var point = NodePath.At(itPath.Nodes, pathPosition);
        if (bScrewType) (screwTypeMoveForward, screwTypeMovePosition) = (Vectors.Normalise(point - screwTypeMovePosition), point);
        else if (moveObject != null) Carry(moveObject, point);
    }

    // The share of its full speed.
    float Ease()
    {
        if (bMove && moveStartTime >= startDuration)
        {
            moveStartTime = startDuration;
            return 1;
        }
        if (!bMove && moveStartTime <= 0) return 0;
        moveStartTime = MathF.Max(0, moveStartTime + (bMove ? Clock.Delta : -Clock.Delta));
        return moveStartCurve.At(moveStartTime / startDuration);
    }

    void Carry(SceneObject carried, Vector3 point)
    {
        if (Face(carried) && bFreezeYangle) carried.Euler = new(0, carried.Euler.Y, 0);
        if (bGroundCheck && Physics.Ray(point, -Vector3.UnitY, out var ground, GroundReach, GameRayCheckLayer.GroundLayerMask))
            point = ground.Point;
        carried.Position = point;
        if (bRotateBySelf) RotateBySelf();
    }

    // False when there is nothing to face: no target, or an end of the path.
    bool Face(SceneObject carried)
    {
        if (bAheadType)
        {
            if (targetObject != null) carried.LookAt(targetObject.Position);
            return targetObject != null;
        }
        if (pathPosition is < LookAhead or > 1 - LookAhead) return false;
        var ahead = Vectors.Normalise(NodePath.At(itPath.Nodes, pathPosition + LookAhead) - carried.Position);
        carried.Forward = bLerpStyle ? Vector3.Lerp(carried.Forward, ahead, MathF.Min(1, Clock.Delta * lerpSpeed)) : ahead;
        return true;
    }

    public void RotateBySelf()
    {
        tempRotate += rotateForce;
        tempRotate = new(tempRotate.X % 360, tempRotate.Y % 360, tempRotate.Z % 360);
        if (moveObject != null) moveObject.Euler = tempRotate;
    }
}
