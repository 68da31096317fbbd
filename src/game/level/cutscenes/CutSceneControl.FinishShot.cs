using System.Numerics;

namespace Game;

// The close-up in slow motion that ends a fight.
public sealed partial class CutSceneControl
{
    const string SlowMotion = "finish shot";
    const float FinishDelay = .35f, FinishSpeed = .3f, FinishZoomRate = 5, FinishPanRate = 20, ShareOfRoom = .85f, Nearest = 1.5f;

    public bool IsEndOfFinishShot { get; private set; }

    // A `camPos` of zero leaves the camera where it is; `lifeTime` is in real seconds. False without a game camera.
    public bool FinishShot(SceneObject? target, Vector3 camPos, bool bFollow, float lifeTime)
    {
        var camera = GameCamera.Current;
        if (camera == null) return false;
        IsEndOfFinishShot = false;
        camera.LeaveScope();
        camera.Enabled = false;
        var lens = camera.Object.Get<LensEffect>();
        if (lens != null && lens.Enabled) lens.Vignetting = 1;
        camera.SetPostEffectMotionBlur(true);
        if (camPos != Vector3.Zero) camera.Object.Position = camPos;
        if (target != null) camera.Object.LookAt(target.Position);
        Util.PlaySound(Cue.FinishShot, UISound.Trigger.Custom);
        Run(SetGameUIState(CutSceneUICommandType.MainObject, false, 1));
        Run(EndOfFinishShot(camera, target, bFollow, lifeTime));
        return true;
    }

    Steps EndOfFinishShot(GameCamera camera, SceneObject? target, bool follow, float lifeTime)
    {
        var travel = follow && ActorOf(target) is var actor && actor != null && !actor.IsDead() ? actor : null;
        var beside = travel != null ? camera.Object.Position - travel.position : default;
        for (float waited = 0; waited < FinishDelay; waited += Clock.Delta)
        {
            GoAlong();
            yield return Wait.Frame;
        }
        var view = camera.Object.InChildren<Camera>();
        if (view == null) yield break;
        float began = Clock.RealNow, narrow = view.FieldOfView / 2;
        ShowClearPanel(true);
        Clock.SetScale(SlowMotion, FinishSpeed);
        try
        {
            while (Clock.RealNow - began <= lifeTime && view != null)
            {
                view.FieldOfView = float.Lerp(view.FieldOfView, narrow, Math.Min(1, Clock.Delta * FinishZoomRate));
                GoAlong();
                if (follow && LookPointOf(target) is { } point) Pan(camera.Object, point);
                yield return Wait.Frame;
            }
        }
        finally
        {
            Clock.SetScale(SlowMotion, null);       // also when the match is left meanwhile; a pause keeps its own hold
        }
        IsEndOfFinishShot = true;
        if (camera != null) camera.SetPostEffectMotionBlur(false);

        void GoAlong()
        {
            if (travel != null && camera != null) Travel(camera.Object, travel.GetAimTarget(0), travel.position + beside);
        }
    }

    // One who was running when the time was up runs on, and would leave the picture to a wall.
    static void Travel(SceneObject eye, Vector3 from, Vector3 place)
    {
        var way = place - from;
        if (Physics.Ray(from, way, out var wall, way.Length(), GameRayCheckLayer.GroundLayerMask))
        {
            // From so near his helmet would fill the picture: that is only better than a wall before him.
            var sight = eye.Position - from;
            if (wall.Distance * ShareOfRoom < Nearest && !Physics.Ray(from, sight, out _, sight.Length(), GameRayCheckLayer.GroundLayerMask)) return;
            place = Vector3.Lerp(from, wall.Point, ShareOfRoom);
        }
        eye.Position = Vector3.Lerp(eye.Position, place, Math.Min(1, Clock.Delta * FinishPanRate));
    }

    // He is falling meanwhile, and would drop out of a picture that stood still.
    static void Pan(SceneObject eye, Vector3 point) =>
        eye.Rotation = Quaternion.Slerp(eye.Rotation, Rotations.Look(point - eye.Position), Math.Min(1, Clock.Delta * FinishPanRate));

    static Vector3? LookPointOf(SceneObject? target) =>
        ActorOf(target) is var actor && actor != null ? actor.GetAimTarget(0) : target != null ? target.Position : null;

    // My player's, if there is no target.
    static GameActor? ActorOf(SceneObject? target) => target != null ? target.Get<GameActor>() : Registry.MyCharacter;

    // Gives the view back; the game camera sets it right by itself.
    public void RestoreFinishShot()
    {
        var camera = GameCamera.Current;
        if (camera != null) camera.Enabled = true;
        ShowClearPanel(false);
        Run(SetGameUIState(CutSceneUICommandType.MainObject, true, 1));
    }

    static void ShowClearPanel(bool shown)
    {
        var hud = GameUI.instance;
        if (hud == null || hud.ClearObj == null) return;
        hud.ClearObj.Active = shown;
        hud.ShowFinishWord(shown);
    }
}
