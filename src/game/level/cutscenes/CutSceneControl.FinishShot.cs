using System.Numerics;

namespace Game;

// The close-up in slow motion that ends a fight.
public sealed partial class CutSceneControl
{
    const string SlowMotion = "finish shot";
    const float FinishDelay = .35f, FinishSpeed = .3f, FinishZoomRate = 5, FinishPanRate = 20, ShareOfRoom = .85f, Nearest = 1.5f;
    const float BeforeCut = .9f;        // seconds: as long as it takes to find both men in the first picture
    const float ForBlast = .9f, BlastRises = 1.2f;      // of the view's angle; metres

    readonly List<GameCharacter> undrawn = [];
    readonly List<Renderer> unshown = [];
    List<Grenade> screens = [];     // of smoke
    List<Particles> clouds = [];    // of blasts
    List<InteractiveObject> props = [];     // barrels that are still drawn. Of a burst one a wreck is left, which stops no ray
    float? corners;     // how dark the level has them
    GameCharacter? beside;      // who is to be seen with the target
    bool isPlaced;      // or else it stays behind my player's shoulder, who belongs in the picture

    public bool IsEndOfFinishShot { get; private set; }

    // A `camPos` of zero leaves the camera where it is; `lifeTime` is in real seconds. False without a game camera.
    public bool FinishShot(SceneObject? target, Vector3 camPos, bool bFollow, float lifeTime, GameCharacter? victor = null)
    {
        var camera = GameCamera.Current;
        if (camera == null) return false;
        IsEndOfFinishShot = false;
        camera.LeaveScope();
        camera.Enabled = false;
        var lens = camera.Object.Get<LensEffect>();
        if (lens != null && lens.Enabled) (corners, lens.Vignetting) = (corners ?? lens.Vignetting, 1);
        camera.SetPostEffectMotionBlur(true);
        isPlaced = camPos != Vector3.Zero;
        if (isPlaced)
        {
            camera.Object.Position = camPos;
            camera.cameraComp.Near = BeginningBefore(camPos, target);
            camera.SetOnGrayScale(false);       // no longer the view of one who may lie dead elsewhere
        }
        beside = victor;
        var head = bFollow ? LookPointOf(target) : null;        // from close by, a look at his feet would cut it off
        if (target != null) camera.Object.LookAt(WithVictor(camera.Object.Position, head ?? target.Position));
        props = Scene.All<InteractiveObject>();
        screens = Scene.All<Grenade>().FindAll(grenade => grenade.eGrenadeType == EGrenadeType.Smoke && grenade.ExplosionEffect != null);
        if (isPlaced) clouds = FreshBlasts();
        ClearSight(camera.Object.Position, target);
        Util.PlaySound(Cue.FinishShot, UISound.Trigger.Custom);
        Run(SetGameUIState(CutSceneUICommandType.MainObject, false, 1));
        Run(EndOfFinishShot(camera, target, bFollow, lifeTime));
        return true;
    }

    Steps EndOfFinishShot(GameCamera camera, SceneObject? target, bool follow, float lifeTime)
    {
        var travel = follow && ActorOf(target) is var actor && actor != null && !actor.IsDead() ? actor : null;
        var beside = travel != null ? camera.Object.Position - Feet(travel) : default;
        for (float waited = 0; waited < FinishDelay; waited += Clock.Delta)
        {
            GoAlong();
            ClearSight(camera.Object.Position, target);
            yield return Wait.Frame;
        }
        var view = camera.Object.InChildren<Camera>();
        if (view == null) yield break;
        view.Film = true;
        float began = Clock.RealNow, narrow = ActorOf(target) != null ? FinishView.High : (isPlaced ? FinishView.Widest : view.FieldOfView) * ForBlast;
        ShowClearPanel(true);
        Clock.SetScale(SlowMotion, FinishSpeed);
        var falls = isPlaced && ActorOf(target) is GameCharacter one && one.IsDead() ? one : null;
        var (chest, rests) = (Vector3.Zero, (Vector3?)null);
        try
        {
            while (Clock.RealNow - began <= lifeTime && view != null)
            {
                view.FieldOfView = float.Lerp(view.FieldOfView, narrow, Math.Min(1, Clock.Delta * FinishZoomRate));
                GoAlong();
                if (falls != null && Lies(falls, ref chest) && (Clock.RealNow - began > BeforeCut || FinishView.IsHalfHidden(falls, camera.Object.Position)))
                {
                    rests = LookAtLying(camera.Object, falls);
                    falls = null;
                }
                if (follow && (rests ?? LookPointOf(target)) is { } point) Pan(camera.Object, WithVictor(camera.Object.Position, point));
                ClearSight(camera.Object.Position, target);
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
            if (travel != null && camera != null) Travel(camera.Object, travel.GetAimTarget(0), Feet(travel), ref beside);
        }

        // Who has defused a bomb steps back from it.
        static Vector3 Feet(GameActor one) => one.position + one.Aside;
    }

    // He no longer moves, near the ground.
    static bool Lies(GameCharacter one, ref Vector3 chest)
    {
        const float Still = .5f, Low = .7f;     // metres a second; metres
        var (before, now) = (chest, one.GetAimTarget(0));
        chest = now;
        return before != default && Vector3.Distance(before, now) < Still * Clock.Delta && now.Y < one.position.Y + Low;
    }

    // Answers the middle of him, if the picture has changed.
    Vector3? LookAtLying(SceneObject eye, GameCharacter fallen)
    {
        if (FinishView.OfLying(fallen, eye.Position, beside) is not var (place, victor)) return null;
        (eye.Position, beside) = (place, victor);
        if (GameCamera.Current is var camera && camera != null) camera.cameraComp.Near = BeginningBefore(place, fallen.Object);
        var middle = FinishView.MiddleOf(fallen);
        eye.LookAt(WithVictor(place, middle));
        return middle;
    }

    // A rope or a rail right before the lens would cross the whole picture. The ground stays, and so does the fallen one, who may be thrown
    // towards it; who lives may come closer.
    static float BeginningBefore(Vector3 eye, SceneObject? target)
    {
        const float Most = 1.4f, Living = .4f, ForHeight = 1.2f;
        return ActorOf(target) is var actor && actor != null && actor.IsDead() ? Math.Clamp((eye.Y - actor.position.Y) * ForHeight, Living, Most) : Living;
    }

    // One who was running when the time was up runs on, and would leave the picture to a wall or reach the camera; one who ducks does so
    // behind his cover. From close by his helmet would fill the picture: then there is more room on another side of him.
    static void Travel(SceneObject eye, Vector3 chest, Vector3 feet, ref Vector3 beside)
    {
        float room = Room(chest, feet + beside - chest);
        if (room >= Nearest) eye.Position = Vector3.Lerp(eye.Position, chest + Vectors.Normalise(feet + beside - chest) * room, Math.Min(1, Clock.Delta * FinishPanRate));
        else if (Vector3.Distance(eye.Position, chest) < Nearest || Room(chest, eye.Position - chest) < Nearest)
        {
            beside = FreeSide(chest, feet + beside - chest) + chest - feet;
            eye.Position = feet + beside;
            eye.LookAt(chest);
        }
    }

    static Vector3 FreeSide(Vector3 chest, Vector3 way)
    {
        const int Ways = 12;
        var (best, most) = (way, 0f);
        for (int i = 0; i < Ways; i++)
        {
            var side = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, i * MathF.Tau / Ways));
            float room = Room(chest, side);
            if (room > most) (best, most) = (side * (room / side.Length()), room);
        }
        return best;
    }

    static float Room(Vector3 from, Vector3 way) =>
        Physics.Ray(from, way, out var wall, way.Length(), GameRayCheckLayer.GroundLayerMask) ? wall.Distance * ShareOfRoom : way.Length();

    // He is falling meanwhile, and would drop out of a picture that stood still.
    static void Pan(SceneObject eye, Vector3 point) =>
        eye.Rotation = Quaternion.Slerp(eye.Rotation, Rotations.Look(point - eye.Position), Math.Min(1, Clock.Delta * FinishPanRate));

    static Vector3? LookPointOf(SceneObject? target) =>
        ActorOf(target) is var actor && actor != null ? actor.GetAimTarget(0) : target != null ? target.Position + Vector3.UnitY * BlastRises : null;

    Vector3 WithVictor(Vector3 eye, Vector3 point) => beside == null ? point : eye + Between(eye, point, beside.GetAimTarget(0));

    // The way to look from there: so low that both stand above the words at the picture's foot.
    public static Vector3 Between(Vector3 eye, Vector3 one, Vector3 other)
    {
        const float OverWords = .06f;
        return Vectors.Normalise(Vectors.Normalise(one - eye) + Vectors.Normalise(other - eye) - Vector3.UnitY * OverWords);
    }

    // My player's, if there is no target.
    static GameActor? ActorOf(SceneObject? target) => target != null ? target.Get<GameActor>() : Registry.MyCharacter;

    // Whoever or whatever else comes between the lens and the two of whom the picture tells is not drawn in it.
    void ClearSight(Vector3 eye, SceneObject? target)
    {
        var shown = isPlaced ? ActorOf(target) : null;
        if (shown == null) return;
        var killer = shown == CharacterHuman.LastVictim ? CharacterHuman.LastKiller : null;
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is var other && other != null && other != shown && other != killer && !undrawn.Contains(other)
                && (IsBetween(eye, shown.position, other.position) || killer != null && IsBetween(eye, killer.position, other.position)))
            {
                other.SetDrawn(false);
                undrawn.Add(other);
            }
        for (int i = props.Count - 1; i >= 0; i--)
        {
            var place = props[i].Object.Position;
            if (!Hides(eye, shown.position, place) && (killer == null || !Hides(eye, killer.position, place))) continue;
            foreach (var model in props[i].Object.AllInChildren<Model>())
                if (model.Visible) unshown.Add(model);
            props.RemoveAt(i);
        }
        for (int i = screens.Count - 1; i >= 0; i--)
        {
            const float Smoke = 6;      // metres to its side, with what drifts from it
            var place = screens[i].ExplosionEffect!.Position;
            if (!IsBetween(eye, shown.position, place, Smoke) && (killer == null || !IsBetween(eye, killer.position, place, Smoke))) continue;
            unshown.AddRange(screens[i].ExplosionEffect!.AllInChildren<Renderer>());
            screens.RemoveAt(i);
        }
        foreach (var model in unshown) model.Visible = false;
        foreach (var cloud in clouds)
            if (cloud.IsOn && cloud.Object.Position is var place
                && (IsBetween(eye, shown.position, place, Cloud) || killer != null && IsBetween(eye, killer.position, place, Cloud))) Disperse(cloud);
    }

    const float Cloud = 4.5f;       // metres to its side

    const float Fresh = .5f;        // seconds

    // Old smoke is left out of the picture.
    static List<Particles> FreshBlasts()
    {
        var clouds = new List<Particles>();
        foreach (var blast in Scene.All<Trace>(hidden: true))
            if (blast.mark != null) blast.Object.AllInChildren(clouds, true);       // what lies there longer is part of the place
        foreach (var cloud in clouds) if (cloud.Time > Fresh) cloud.Clear(false);
        return clouds;
    }

    // The one that may have felled him is seen to burst, and clears in time: slow motion would make it last.
    static void Disperse(Particles cloud)
    {
        const float Pace = 2;       // seconds a second
        cloud.Time += Clock.RealDelta * Pace;
        if (cloud.Time > Fresh) cloud.Stop(false);      // a burst drum would smoke on
    }

    // What stands beside him or behind him stays: it tells how he fell.
    static bool Hides(Vector3 eye, Vector3 shown, Vector3 prop)
    {
        const float Beside = .6f;       // metres
        return IsBetween(eye, shown, prop) && Vector3.Dot((shown - prop) with { Y = 0 }, Vectors.Normalise((shown - eye) with { Y = 0 })) > Beside;
    }

    const float Stretched = 1.2f;       // metres: with his weapon, and as far as the fallen one lies

    public static bool IsBetween(Vector3 eye, Vector3 shown, Vector3 other, float aside = Stretched)
    {
        Vector3 way = (shown - eye) with { Y = 0 }, his = (other - eye) with { Y = 0 };
        float share = Math.Clamp(Vector3.Dot(his, way) / MathF.Max(way.LengthSquared(), .01f), 0, 1);
        return (his - way * share).Length() < aside;
    }

    public void RestoreFinishShot(bool keepsPicture = false)
    {
        if (!keepsPicture) GiveViewBack();
        ShowClearPanel(false);
        Run(SetGameUIState(CutSceneUICommandType.MainObject, true, 1));
    }

    // The game camera sets it right by itself.
    void GiveViewBack()
    {
        Stop(nameof(Fly));
        var camera = GameCamera.Current;
        if (camera != null)
        {
            camera.Enabled = true;
            camera.cameraComp.Film = false;
            if (corners is { } dark && camera.lensFxComp != null) camera.lensFxComp.Vignetting = dark;
        }
        corners = null;
        foreach (var one in undrawn) if (one != null) one.SetDrawn(true);
        undrawn.Clear();
        foreach (var model in unshown) if (model != null) model.Visible = true;
        unshown.Clear();
    }

    static void ShowClearPanel(bool shown)
    {
        var hud = GameUI.instance;
        if (hud == null || hud.ClearObj == null) return;
        hud.ClearObj.Active = shown;
        hud.ShowFinishWord(shown);
    }
}
