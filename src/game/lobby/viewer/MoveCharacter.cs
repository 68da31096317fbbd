/*
 * Keeps the viewer's object turned by TouchModule's drag and moves it on request from TouchBtn.
 * Tick adds the smoothed drag to the angles, while MoveAction shifts the object along the axes of
 * its camera.
 */
using System.Numerics;

namespace Game;

public enum CharacterDirection { None, front, left, right, back }

// Turns what the viewer shows by the drag, and steps it as its child "Camera" faces.
public sealed class MoveCharacter : Component
{
    [Stored] public SceneObject? characterObj;
    [Stored] public float moveDistance;

    Vector2 mousePos;       // the drag, smoothed
    float yaw, rotationY;

    public static MoveCharacter Instance => Only<MoveCharacter>.Live is MoveCharacter known ? known
        : new SceneObject("MoveCharacterContainer").Add<MoveCharacter>();

    protected override void Created()
    {
        Only<MoveCharacter>.Offer(this);
        if (characterObj != null) yaw = characterObj.LocalEuler.Y;
    }

    protected override void Tick()
    {
        var drag = TouchModule.Instance.position;
        // Each frame averages the old value with the new drag: a steady 8 gives 4, 6, 7. A zero
        // drag stops the turning at once instead of fading out.
        mousePos = drag == default ? default : (mousePos + drag) / 2;
        (yaw, rotationY) = (yaw + mousePos.X, rotationY + mousePos.Y);
        if (characterObj != null) characterObj.LocalEuler = new(-rotationY, yaw, 0);
    }

    public void MoveAction(CharacterDirection curD)
    {
        if (characterObj == null || characterObj.Find("Camera") is not SceneObject charcterCam) return;
        var step = curD switch
        {
            CharacterDirection.front => Vector3.UnitZ,
            CharacterDirection.left => -Vector3.UnitX,
            CharacterDirection.right => Vector3.UnitX,
            CharacterDirection.back => -Vector3.UnitZ,
            _ => default,
        };
        characterObj.Position = charcterCam.ToWorld(step * moveDistance);
        // The object now stands where the camera's step led, so the camera's own offset is
        // cleared. Otherwise the next step would add it again.
        charcterCam.LocalPosition = default;
    }
}
