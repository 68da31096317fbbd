using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Looks at every frame of a match, as no eye can, and notes what would spoil the picture.
sealed class FightWatch(LocalMatch match)
{
    const float LongestCameraStep = .66f, LongestStep = .25f;        // metres a frame
    const float Flick = 4;                                          // degrees a frame, at which nobody sees where the camera is
    const float DeepestSole = .08f;                                 // while one pose blends into another
    const float HighestSole = .3f;                                  // of the lower ankle, in the middle of a stride
    const int BrushFrames = 15;                                     // a runner leans forward, and may brush a corner or the wall beside him
    const float LongestKick = .13f;                                 // of an ankle, up or down, in a frame
    const int GlideFrames = 15;
    const float LeastCut = .15f;                                    // metres from the lens: the wall that it is in is not drawn then
    const int MostUnseen = 45;                                      // frames for which a wall may press the camera against a runner
    const float LongestGlide = .35f, StillFeet = .06f;              // how far the body may go in those frames while the feet rest

    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    sealed class Trace(CharacterHuman soldier)
    {
        public readonly CharacterHuman Soldier = soldier;
        public readonly SceneObject Left = soldier.GetBoneTransform("Foot L")!, Right = soldier.GetBoneTransform("Foot R")!;
        public readonly SceneObject Chest = soldier.GetBoneTransform("Spine Chest")!;
        public Vector3 Place, GlideStart, Stance;
        public Vector2 Ankles;              // their heights above him
        public int FramesAlive, FramesStill, FramesInWall;
        public float LastShot;
    }

    readonly Trace[] traces = [.. match.Soldiers.Select(soldier => new Trace(soldier))];
    readonly List<Collider> touched = [];
    Vector3 lastOffset, lastView;
    bool wasScoped, wasFlick;
    int framesUnseen;

    public List<string> Faults { get; } = [];
    public int MyShots { get; private set; }

    public void Look()
    {
        foreach (var trace in traces)
        {
            trace.FramesAlive = trace.Soldier.IsDead() ? 0 : trace.FramesAlive + 1;
            if (trace.FramesAlive > 2) LookAt(trace);
            trace.Place = trace.Soldier.position;
        }
        LookAtCamera(GameCamera.Current!, traces[0]);
    }

    void LookAt(Trace trace)
    {
        var soldier = trace.Soldier;
        Never(Vector3.Distance(soldier.position, trace.Place) > LongestStep, soldier, "leaps");
        trace.FramesInWall = IsInWall(soldier.HeadPosition, .02f) || IsInWall(trace.Chest.Position, .05f) ? trace.FramesInWall + 1 : 0;
        Never(trace.FramesInWall > BrushFrames, soldier, "is inside cover");
        var ankle = trace.Left.Position.Y < trace.Right.Position.Y ? trace.Left.Position : trace.Right.Position;
        bool grounded = Physics.Ray(soldier.position + Vector3.UnitY, -Vector3.UnitY, out var ground, 2, walls);
        Never(!grounded || ankle.Y - ground.Point.Y > HighestSole, soldier, $"floats {ankle.Y - ground.Point.Y:0.00} m high");
        Never(grounded && ankle.Y < ground.Point.Y - DeepestSole, soldier, "sinks into the ground");
        LookAtFeet(trace);
        LookAtAnkles(trace);
        LookAtShot(trace, soldier.currentWeapon!);
    }

    void LookAtFeet(Trace trace)
    {
        var (stance, place) = (trace.Left.Position - trace.Right.Position, trace.Soldier.position);
        if (++trace.FramesStill > GlideFrames || trace.FramesAlive == 3 || Vector3.Distance(stance, trace.Stance) > StillFeet)
            (trace.Stance, trace.GlideStart, trace.FramesStill) = (stance, place, 0);
        Never(Vector3.Distance(place, trace.GlideStart) > LongestGlide && trace.FramesStill > GlideFrames / 2, trace.Soldier, "slides");
    }

    void LookAtAnkles(Trace trace)
    {
        var ankles = new Vector2(trace.Left.Position.Y, trace.Right.Position.Y) - new Vector2(trace.Soldier.position.Y);
        var kick = Vector2.Abs(ankles - trace.Ankles);
        Never(MathF.Max(kick.X, kick.Y) > LongestKick && trace.FramesAlive > 3, trace.Soldier, "throws his feet");
        trace.Ankles = ankles;
    }

    void LookAtShot(Trace trace, Weapon gun)
    {
        if (gun.fTimeLastShot <= trace.LastShot) return;
        trace.LastShot = gun.fTimeLastShot;
        var soldier = trace.Soldier;
        if (soldier != match.Me) return;
        MyShots++;
        var view = GameCamera.Current!.Object;
        bool isOverTheEdge = soldier.EnemyOverTheEdge is var close && close != null
            && soldier.OverTheEdge(close) is { } line && Vector3.Distance(line.Barrel, gun.vFireFrom) < .1f;        // at an enemy behind the same cover
        Never(!isOverTheEdge && Vectors.Angle(gun.vFireDest - view.Position, view.Forward) > .2f, soldier, "aims beside the cross-hair");
        Never(IsBarred(view.Position + view.Forward * GameCamera.Current.cameraComp.Near, gun.vFireFrom), soldier, "shoots from beyond a wall");
    }

    void LookAtCamera(GameCamera camera, Trace me)
    {
        var place = camera.Object.Position;
        Never(camera.cameraComp.Near < LeastCut && IsInWall(place, .04f), me.Soldier, "has his camera in a wall");
        var view = me.Soldier.GetViewDirection();
        var offset = Vector3.Transform(place - me.Soldier.position, Quaternion.Inverse(Rotations.Look(view)));
        bool isFlick = Vectors.Angle(view, lastView) > Flick;
        bool isCut = me.FramesAlive is 1 or 2 or 3 || camera.IsSniperZoom || wasScoped || isFlick || wasFlick;      // after a flick the eye comes round one frame later
        Never(!isCut && Vector3.Distance(offset, lastOffset) > LongestCameraStep, me.Soldier, $"has a camera that leaps {Vector3.Distance(offset, lastOffset):0.00} m");
        framesUnseen = camera.IsSniperZoom || wasScoped || me.FramesAlive == 0 || me.Soldier.BodyRenderer!.Opacity > 0 ? 0 : framesUnseen + 1;
        Never(framesUnseen > MostUnseen, me.Soldier, "is missing from his own picture");
        wasScoped = camera.IsSniperZoom || wasScoped && camera.bInCamTransition;       // the way out of the scope is part of its cut
        (lastOffset, lastView, wasFlick) = (offset, view, isFlick);
    }

    bool IsInWall(Vector3 place, float radius)
    {
        Physics.InSphere(place, radius, walls, touched);
        return touched.Count > 0;
    }

    static bool IsBarred(Vector3 from, Vector3 to) => Physics.Ray(from, to - from, out _, Vector3.Distance(from, to), walls);

    void Never(bool happens, CharacterHuman soldier, string what)
    {
        if (happens) Faults.Add($"{soldier.Nickname} {what} at {soldier.position:0.0}, {Clock.Now:0.00} s: "
            + $"{soldier.eMovingState}, {soldier.eActionState}, {soldier.waypointCurrent!.Object.Name}");
    }
}
