/*
 * Places a camera by a character when activated and moves or turns it as the player drags.
 * Activated finds the character and calls Begin, which sets the starting pose, except in the fixed
 * mode, which keeps its own. Tick passes the input axis to Drag while the rotation button is held,
 * and Drag clamps the running totals and derives the pose from them.
 */
using System.Numerics;

namespace Game;

// Lets the player look around while a level's script wants him to.
public sealed class ObserverCamera : Component
{
    public enum CameraControlType
    {
        Follow_TPS_Control = 0,                 // turns around the character
        Fixed_TPS_Control = 1,                  // turns where it stands
        Limit_XZmove_ThirdView_Control = 2,     // is moved over the ground
    }

    [Stored] CameraControlType controlType;
    [Stored] Vector3 cameraOffSet;
    [Stored] Vector2 limitScrollMoveRange;      // sideways and forward
    [Stored] public Camera? obCamera;
    [Stored] SceneObject? FollowTPSCamera;
    [Stored] float followeTPSCameraDistance = -5;
    [Stored] float maxRotateX = 90, minRotateX = -90, maxRotateY = 45, minRotateY = -20;
    GameCharacter? viewTargetChar;
    GameInput? gameInput;
    bool bActive;
    Vector3 sideScrollVec, frontScrollVec, originRotate;
    Vector2 scrollPos;
    float rotationX, rotationY;

    /// <summary>
    /// Only the fixed mode uses this: its yaw is counted from the local yaw the object had at
    /// creation.
    /// </summary>
    protected override void Created() => originRotate = Object.LocalEuler;

    protected override void Activated()
    {
        var engine = GameEngine.instance;
        viewTargetChar = engine != null && engine.currentGameinfo != null ? GameRegistry.Current?.MyCharacter : null;
        if (viewTargetChar != null && controlType != CameraControlType.Fixed_TPS_Control) Begin(viewTargetChar);
        // The input is created once and kept, so a later activation reuses it.
        if (gameInput == null && engine != null) gameInput = engine.CreateGameInput(Object, false);
        bActive = true;
    }

    protected override void Deactivated() => bActive = false;

    void Begin(GameCharacter target)
    {
        Object.Position = target.collisionCenter + cameraOffSet;
        // The scroll axes are taken from the camera's own heading here, so Drag moves along the
        // same directions however the character turns afterwards.
        if (controlType == CameraControlType.Limit_XZmove_ThirdView_Control)
        {
            (sideScrollVec, frontScrollVec) = (Level(Object.Right), Level(Object.Forward));
            return;
        }
        if (FollowTPSCamera != null) FollowTPSCamera.LocalPosition = FollowTPSCamera.LocalPosition with { Z = followeTPSCameraDistance };
        Object.Rotation = Rotations.Look(target.Object.Forward, Vector3.UnitY);
        rotationX = target.Object.LocalEuler.Y;
    }

    static Vector3 Level(Vector3 direction) => Vectors.Normalise(direction with { Y = 0 });

    protected override void Tick()
    {
        if (bActive && gameInput != null && gameInput.GetButton(EInputCommand.AxisRotation))
            Drag(gameInput.GetInputAxis(EInputCommand.AxisRotation));
    }

    public void Drag(Vector2 way)
    {
        if (controlType == CameraControlType.Limit_XZmove_ThirdView_Control)
        {
            if (viewTargetChar == null) return;
            // The total is clamped, not the step: with a limit of 3, a total of 2.5 and a drag of
            // 1 give 3, and a drag back takes effect at once.
            scrollPos = Vector2.Clamp(scrollPos + way, -limitScrollMoveRange, limitScrollMoveRange);
            Object.Position = viewTargetChar.collisionCenter + cameraOffSet + sideScrollVec * scrollPos.X - frontScrollVec * scrollPos.Y;
            return;
        }
        bool follows = controlType == CameraControlType.Follow_TPS_Control;
        if (follows && viewTargetChar == null) return;
        // The position is taken from the character afresh at each drag, so between drags the
        // camera does not go along with him.
        if (follows) Object.Position = viewTargetChar!.collisionCenter + cameraOffSet;
        // Math.Clamp throws if a minimum exceeds its maximum, so the stored limits must be in
        // order.
        rotationX = Math.Clamp(rotationX + way.X, minRotateX, maxRotateX);
        rotationY = Math.Clamp(rotationY + way.Y, minRotateY, maxRotateY);
        Object.LocalEuler = new(rotationY, follows ? rotationX : originRotate.Y + rotationX, 0);
    }
}
