/*
 * Turns the view and the aim of the game camera's character towards this object when activated.
 * OnEvent takes hold of his input and view, and Turn then runs frame by frame until he looks
 * there, arrives at the check position or runs out of time. gPlayer is set for as long as the
 * holds last, and Release gives them back.
 */
using System.Numerics;

namespace Game;

// Turns the player's view to its own place, ever faster. His input is locked meanwhile, and the point that he came from is closed.
public sealed class CameraControlTrigger : GameActor
{
    const float SnapAngle = 130, DoneAngle = 1, LongestTurn = 5;

    [Stored] public SceneObject? arriveCheckPosition;       // the turn also ends when he comes there
    [Stored] public float arriveCheckRange = .2f;
    [Stored] public float rotationSpeed = 2;                // a second adds so many degrees to a frame's turn

    GameCharacter? gPlayer;     // while he is being turned

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.Activate) OnEvent();
    }

    public void OnEvent()
    {
        if (!IsMaster()) return;
        // A stopped turn doesn't get to its own Release, so the holds it left are given back here,
        // before gPlayer is set anew.
        Stop(nameof(Turn));
        Release();
        gPlayer = GameCamera.Current != null ? GameCamera.Current.characterTarget : null;
        if (gPlayer == null) return;
        var startWayPoint = gPlayer.originMoveStartWayPoint;
        if (startWayPoint != null) startWayPoint.Usable = false;
        gPlayer.HoldInput(InputHold.Camera);
        gPlayer.HoldView(InputHold.Camera);
        Run(Turn(gPlayer));
    }

    Steps Turn(GameCharacter player)
    {
        float totalAngle = AngleLeft(player);
        // Farther round than this he isn't turned step by step: the first pass sets the direction
        // at once.
        bool bAtOnce = totalAngle > SnapAngle;
        for (float passed = 0; passed <= LongestTurn && player != null; passed += Clock.Delta)
        {
            // The step grows with time. At 60 frames a second and a speed of 2, it is 2 degrees a
            // frame after one second, when he has turned about 60 in all.
            float allowed = MathF.Min(passed * rotationSpeed, totalAngle);
            player.rViewRotation.RotateToward(Way(player), allowed);
            player.rAimRotation.RotateToward(Way(player), allowed);
            if (bAtOnce || AngleLeft(player) < DoneAngle || HasArrived(player))
            {
                player.rViewRotation.FromLookDirection(Way(player), Vector3.UnitY);
                player.rAimRotation = player.rViewRotation;
                break;
            }
            yield return Wait.Frame;
        }
        // The time limit ends up here too, without the final snap, so he keeps the direction he
        // has reached.
        Release();
    }

    Vector3 Way(GameCharacter player) => position - player.GetViewLocation();

    float AngleLeft(GameCharacter player) => Vectors.Angle(Way(player), player.GetViewDirection());

    bool HasArrived(GameCharacter player) =>
        arriveCheckPosition != null && Vector3.Distance(player.position, arriveCheckPosition.Position) < arriveCheckRange;

    /// <summary>
    /// Does nothing when nobody is held, so it may be called at any time.
    /// </summary>
    void Release()
    {
        if (gPlayer == null) return;
        gPlayer.HoldInput(InputHold.Camera, false);
        gPlayer.HoldView(InputHold.Camera, false);
        if (gPlayer is CharacterHuman soldier) soldier.MoveGUICheck();
        gPlayer = null;
    }
}
