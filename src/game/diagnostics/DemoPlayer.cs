/*
 * Steers a figure by touch, once a frame. Steer takes the movement of the first touch inside the
 * zone: sideways turns the figure, up and down shifts the point that the camera looks at. A second
 * touch makes it walk, backwards while BackBtn is held. The handlers change the three speeds.
 */
using System.Numerics;

namespace Game;

// Walks a figure around by touches: one turns it, two let it go.
public sealed class DemoPlayer : Component
{
    const int None = -1;

    [Stored] Animator anim;
    [Stored] Camera rotCam;
    [Stored] SceneObject objLookTr;
    [Stored] DemoBtn? BackBtn;
    [Stored] float fSpeed = 5, fXRotSpeed = 40, fYRotSpeed = 5;
    readonly int[] lastFingerID = [None, None];
    readonly Vector2[] lastPos = new Vector2[2];
    readonly Area touchZone = new(0, 0, Screen.Width, Screen.Height - 50);
    bool bBack;

    protected override void Tick()
    {
        if (Input.Touches.Length > 0) Steer(Input.Touches, Clock.Delta);
        // Read after Steer, so the button takes effect one frame later.
        bBack = BackBtn != null && BackBtn.OnPresse;
    }

    void Steer(ReadOnlySpan<Touch> touches, float seconds)
    {
        Vector2? first = null;
        for (int i = 0; i < Math.Min(touches.Length, lastPos.Length); i++)
        {
            var at = touches[i].Position;
            if (at.X < touchZone.X || at.X >= touchZone.Right || at.Y < touchZone.Y || at.Y >= touchZone.Bottom) continue;
            // A finger new to this slot starts from where it is now. Without this the figure would
            // jump by the distance from the previous finger's place.
            if (lastFingerID[i] != touches[i].Id) (lastFingerID[i], lastPos[i]) = (touches[i].Id, at);
            first ??= (at - lastPos[i]) * 10;
            lastPos[i] = at;
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) lastFingerID[i] = None;
        }
        if (first is not { } way) return;
        Object.Turn(Vector3.UnitY, fXRotSpeed * way.X * seconds);
        objLookTr.Position += Vector3.UnitY * (way.Y * seconds * fYRotSpeed * .2f);
        rotCam.Object.LookAt(objLookTr.Position);
        bool walks = touches.Length > 1;
        if (walks) Object.Position += Object.Forward * (fSpeed * seconds * (bBack ? -1 : 1));
        anim.SetBool("Run", walks);
    }

    [Handler] public void AddWSpeed() => fSpeed++;
    /// <summary>
    /// Subtracts only above 1, so the speed cannot reach zero or turn negative: 2 becomes 1, and 1
    /// stays.
    /// </summary>
    [Handler] public void MinWSpeed() => fSpeed -= fSpeed > 1 ? 1 : 0;
    [Handler] public void AddXSpeed() => fXRotSpeed++;
    [Handler] public void MinXSpeed() => fXRotSpeed -= fXRotSpeed > 1 ? 1 : 0;
    [Handler] public void AddYSpeed() => fYRotSpeed += .2f;
    [Handler] public void MinYSpeed() => fYRotSpeed -= fYRotSpeed > .5f ? .2f : 0;
}
