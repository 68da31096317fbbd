using System.Numerics;
using static Game.InView;
using static Game.SignLayout;

namespace Game;

// The mark of a way, with the key that runs there: it lies on the side of its key, and clear of people and of all that is being read.
public sealed class WayMark(GameUI hud, TakenPlaces taken, SceneObject mark)
{
    public const float Size = 58;
    const float BelowBanner = 80, ShiftPace = 9, GoalAside = 27;
    const float ApartFromEnemies = 90;
    static readonly float[] keyAngles = [0, MathF.PI / 2, -MathF.PI / 2, MathF.PI];       // forward, left, right, back, from straight up
    public static readonly Vector3 BelowLens = new(264, -300, 0);           // between a scope's rim and the weapons

    Vector3 at, shift;
    Quaternion? turn;
    int? shownKey, shownGoal;
    float away;                         // metres from the eye to what is marked
    float leftmost, rightmost;          // a key to the right is not marked at my soldier's left

    static GameCharacter? MySoldier => GameUI.MySoldier;

    // At the end of his run, or at the edge toward it. False when there is nothing to mark.
    public bool PutOnRun(Vector3 place, bool isSeen)
    {
        bool isNew = !mark.Active || shownKey != null;
        (leftmost, rightmost) = (float.NegativeInfinity, float.PositiveInfinity);
        away = Vector3.Distance(Camera.Main!.Object.Position, place);
        mark.Active = UIUtil.PlaceMarker(MySoldier!.currentCamera!.cameraComp, place, Size, out at, out turn);
        if (!mark.Active) return false;
        if (isSeen) turn = null;
        if (turn is { } way) PutAtSide(Vector3.Transform(Vector3.UnitY, way));
        KeepClear(isNew);
        ShowArrow();
        if (isNew) ShowKey(false);
        shownKey = null;
        return true;
    }

    // Over the place that a key leads to. False when there is nothing to mark.
    public bool PutForKey(int? key, Vector3 place, bool isSeen)
    {
        bool isWay = key < ControlType.TurnRound, wasShown = mark.Active;
        mark.Active = key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, Size, out at, out turn);
        if (!mark.Active) return false;
        away = Vector3.Distance(Camera.Main!.Object.Position, place);
        if (isWay && isSeen) turn = null;         // he sees it, if only at his feet
        float me = OnHud(MySoldier!.currentCamera!.cameraComp, MySoldier.HeadPosition).X;
        leftmost = key == (int)EWayPointLinkDir.Right ? me : float.NegativeInfinity;
        rightmost = key == (int)EWayPointLinkDir.Left ? me : float.PositiveInfinity;
        if (key == (int)EWayPointLinkDir.BackWard) KeepOffMyCover(me);
        if (isWay) PointAsItsKey(key!.Value, me, isSeen);
        KeepClear(isNew: !wasShown || key != shownKey);
        if (hud.LooksThroughScope) PutBelowLens();
        ShowArrow();
        if (key != shownKey) NameKey(key!.Value);
        return true;
    }

    // He runs out of the picture: the mark stays at its edge, and never hangs on a wall or in the sky.
    void PutAtSide(Vector3 way)
    {
        const float Side = 560, Height = 20, BehindMe = -285, Steep = .4f;
        bool isBehind = way.Y < 0 && MathF.Abs(way.X) < Steep;
        float side = way.X < 0 ? -1 : 1;
        at = isBehind ? new(side * 120, BehindMe, 0) : new(side * Side, Height, 0);
        turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isBehind ? MathF.PI : -side * MathF.PI / 2);
    }

    // The glass is left to the man in it: the mark stands in the dark below, and its arrow points on.
    void PutBelowLens()
    {
        const float Rim = 400;      // with the mark outside
        var (marked, free) = (at + shift, BelowLens);
        if (marked.Length() > Rim) return;
        turn ??= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(free.X - marked.X, marked.Y - free.Y));
        (at, shift) = (free, default);
    }

    // Down at the place, or out of the picture to it.
    void ShowArrow()
    {
        mark.LocalPosition = at + shift;
        SceneObject below = mark.Find("Below")!, edge = mark.Find("Edge")!;
        (below.Active, edge.Active) = (turn == null, turn != null);
        if (turn != null) edge.LocalRotation = turn.Value;
    }

    // A place beside the picture lies where its key points, and so does one that is seen on the other side of me: "A" never
    // stands at the right.
    void PointAsItsKey(int key, float me, bool isSeen)
    {
        const float Lean = .6f, BehindMe = -285;
        bool isAcross = (EWayPointLinkDir)key switch
        {
            EWayPointLinkDir.Left => at.X > me,
            EWayPointLinkDir.Right => at.X < me,
            EWayPointLinkDir.BackWard => true,
            _ => false,
        };
        if (turn == null && isSeen && !isAcross) return;
        float off = MathF.IEEERemainder(MathF.Atan2(-at.X, at.Y) - keyAngles[key], MathF.Tau);
        float angle = keyAngles[key] + Math.Clamp(off, -Lean, Lean);
        at = UIUtil.AtEdge(angle);
        if (key == (int)EWayPointLinkDir.BackWard) at.Y = BehindMe;
        turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
    }

    // The key that leads back is marked beside me, but not on the cover that I am to leave.
    void KeepOffMyCover(float me)
    {
        const float Waist = .6f, Reach = 1.6f;      // metres
        Vector3 from = MySoldier!.position + Vector3.UnitY * Waist, right = Vectors.Normalise(Camera.Main!.Object.Right with { Y = 0 });
        bool isAtLeft = IsCover(-right), isAtRight = IsCover(right);
        if (isAtLeft && !isAtRight) leftmost = me;
        if (isAtRight && !isAtLeft) rightmost = me;

        bool IsCover(Vector3 way) => Physics.Ray(from, way, out _, Reach, GameRayCheckLayer.GroundLayerMask);
    }

    // Clear of all that is in the way there. How far it is moved changes slowly.
    void KeepClear(bool isNew)
    {
        var (me, view) = (MySoldier!, MySoldier!.currentCamera!.cameraComp);
        var wanted = at;
        if (turn == null) wanted.Y = MathF.Min(wanted.Y, taken.HasBanner ? BelowBanner : HighestMark);
        taken.Find(me, view, besideEnemies: turn != null ? ApartFromEnemies : 0);
        var free = taken.FreePlaceFor(wanted, at + shift, leftmost, rightmost, turn == null ? away : null) - at;
        shift = isNew ? free : Vector3.Lerp(shift, free, MathF.Min(ShiftPace * Clock.Delta, 1));
        if (taken.IsTaken(at + shift)) shift = free;
    }

    // What waits there.
    public void ShowGoal(int? goal, bool isAlone = false)
    {
        const float Alone = 1.4f;
        var goals = mark.Find("Goal")!;
        goals.Active = goal != null;
        goals.LocalScale = new(isAlone ? Alone : 1);
        goals.LocalPosition = isAlone ? default : Vector3.Transform(Vector3.UnitY * (turn == null ? GoalAside : -GoalAside), turn ?? Quaternion.Identity);
        if (goal == shownGoal) return;
        shownGoal = goal;
        for (int i = 0; i < goals.Children.Count; i++) goals.Children[i].Active = i + 1 == goal;      // none for Aims.None
    }

    void NameKey(int key)
    {
        shownKey = key;
        ShowKey(true);
        mark.Find("Key/Label")!.Get<Label>()!.Text = mark.Find("Letter")!.Get<Label>()!.Text = hud.controller.KeyOf(key);
        var icon = hud.controller.ButtonOf(key).Find("Icon");
        mark.Find("Sign")!.Get<Sprite>()!.SpriteName = icon != null ? icon.Get<Sprite>()!.SpriteName : "Sign/Bullet";
    }

    public void ShowKey(bool shown)
    {
        string key = Device.Current.Handheld ? "Sign" : GameUI.KnowsTheGame ? "Letter" : "Key";
        mark.Find(key)!.Active = shown;
        bool isRound = !shown || key != "Key";      // a newcomer's key looks like one
        mark.Get<Sprite>()!.Enabled = mark.Find("Ring")!.Active = isRound;
    }
}
