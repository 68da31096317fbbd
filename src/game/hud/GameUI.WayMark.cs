using System.Numerics;
using static Game.InView;

namespace Game;

// The mark over the place where to run first, with the key that runs there; for fingers also beside the weapon's buttons.
public sealed partial class GameUI
{
    const float MarkSize = 58, BelowBanner = 80, ShiftPace = 9, GoalAside = 27, WordsAside = 39, WordsBelowArrow = 60;
    const float ApartFromEnemies = 90;
    const int RunningText = 28776, FirstRunText = 28833, RunningToBoxText = 28772, GoRoundText = 28777, BehindYouText = 28778, FarBoxText = 28836;
    const string ShieldRead = "ShieldRead";
    const int BombText = 28864, UnsafeText = 28920, OpenText = 28921, HurtText = 28922, OtherSideText = 28924;
    static readonly int[] goalTexts = [28779, 28779, 28780, 28781, 28782];       // by Lead.Aims
    const int LoadedWeapon = 0;         // among the signs of what the mark leads to; the others are Lead.Aims
    static readonly float[] heights = [.3f, 1.2f];                  // metres over the ground: of low cover the top is seen
    static readonly float[] keyAngles = [0, MathF.PI / 2, -MathF.PI / 2, MathF.PI];       // forward, left, right, back, from straight up
    static readonly Vector3 byTheHands = new(270, -190, 0);         // near the weapon's buttons

    static readonly Vector3 belowLens = new(264, -300, 0);          // between a scope's rim and the weapons

    [Stored] public SceneObject objWayMark;

    Vector3 wayMarkAt, markShift;
    Quaternion? wayMarkTurn;
    int? markedKey, markedGoal;
    float markedAway;                   // metres from the eye to what is marked
    bool isShieldNew;
    float shieldReadFor, runMarkedAt;
    bool marksBox;                      // the run leads through it
    float leftmost, rightmost;          // a key to the right is not marked at my soldier's left
    readonly List<Vector3> path = [];
    Vector3 pathTo, pathFrom;

    WayPoint? RunEnd(CharacterHuman me) => lead.RunsTo != null ? lead.RunsTo : me.IsMoving() ? me.waypointTo : null;

    // Where he is running, without a key: he need not press any. The ring on the ground there would be a second goal.
    void MarkRun(WayPoint goal)
    {
        ((CharacterHuman)MySoldier!).HideTargetWaypoint();
        (leftmost, rightmost) = (float.NegativeInfinity, float.PositiveInfinity);
        bool wasShown = objWayMark.Active, isSeen = FindOnWay(goal, out var place);
        markedAway = Vector3.Distance(Camera.Main!.Object.Position, place);
        objWayMark.Active = UIUtil.PlaceMarker(MySoldier!.currentCamera!.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        if (!objWayMark.Active) return;
        if (isSeen) wayMarkTurn = null;
        if (wayMarkTurn is { } turn) PutAtSide(Vector3.Transform(Vector3.UnitY, turn));
        KeepClear(MySoldier!, isNew: !wasShown || markedKey != null, isInWorld: true);
        ShowArrow(isBelow: true);
        bool takesAid = lead is { Aim: Lead.Aims.Box, LeadsToAid: true } && !IsBoxFar;
        ShowGoal(takesAid || lead.Aim is Lead.Aims.Site ? (int)lead.Aim : (int)Lead.Aims.Cover, isAlone: true);
        const float ToRead = 1.5f;      // his run goes on, but he has read where to
        if (!wasShown || markedKey != null) runMarkedAt = Clock.Now;
        bool hasRead = Clock.Now > runMarkedAt + ToRead;
        if (!hasRead) NoteShield();
        ShowWords(MySoldier is CharacterHuman { bFirstMoveArrived: false } ? FirstRunText
            : hasRead ? null
            : isShieldNew ? RunningText
            : lead.Aim == Lead.Aims.Site ? SiteText : IsBoxFar ? FarBoxText : KnowsWays ? null
            : !lead.LeadsToAid ? NeedsNoWords ? null : RunningText : RunningToBoxText);
        if (!wasShown || markedKey != null) ShowKey(false);
        markedKey = null;
    }

    // What the shield means is said beside it, whatever else he reads, until he has had the time to.
    void NoteShield()
    {
        const float ToRead = 1.5f;
        isShieldNew = !KnowsTheGame && markedGoal == (int)Lead.Aims.Cover && Preferences.Get(ShieldRead) < TimesToMaster;
        if (!isShieldNew || MySoldier is CharacterHuman { bFirstMoveArrived: false } || (shieldReadFor += Clock.Delta) < ToRead) return;
        shieldReadFor = 0;
        CountSaying(ShieldRead);
    }

    // He runs out of the picture: the mark stays at its edge, and never hangs on a wall or in the sky.
    void PutAtSide(Vector3 way)
    {
        const float Side = 560, Height = 20, BehindMe = -285, Steep = .4f;
        bool isBehind = way.Y < 0 && MathF.Abs(way.X) < Steep;
        float side = way.X < 0 ? -1 : 1;
        wayMarkAt = isBehind ? new(side * 120, BehindMe, 0) : new(side * Side, Height, 0);
        wayMarkTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isBehind ? MathF.PI : -side * MathF.PI / 2);
    }

    // A goal at his feet, or below the picture: an arrow up to its edge would point into the sky.
    static Vector3 GroundAhead(WayPoint next)
    {
        const float Ahead = 4, Steepest = .5f;
        var me = MySoldier!;
        Vector3 forward = Vectors.Normalise(Camera.Main!.Object.Forward with { Y = 0 }), way = Vectors.Normalise((GoalAt(next) - me.position) with { Y = 0 });
        return me.position + (Vector3.Dot(way, forward) > Steepest ? way : forward) * Ahead;
    }

    void ShowKey(bool shown)
    {
        var key = objWayMark.Find(Device.Current.Handheld ? "Sign" : "Key")!;
        key.Active = shown;
    }

    // `place`: in the world, if the mark does not mean the way.
    void UpdateWayMark(int? key, Vector3 place)
    {
        bool isWay = key < ControlType.TurnRound, isSeen = !isWay || FindOnWay(lead.Next!, out place);
        if (isWay && !isSeen && key == (int)EWayPointLinkDir.Forward) (place, isSeen) = (GroundAhead(lead.Next!), true);
        bool wasShown = objWayMark.Active;
        bool isForHands = key > ControlType.TurnRound;
        if (isForHands) (wayMarkAt, wayMarkTurn) = (byTheHands, null);
        bool shown = isForHands ? Device.Current.Handheld : key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        markedAway = Vector3.Distance(Camera.Main!.Object.Position, place);
        if (isWay && isSeen) wayMarkTurn = null;         // he sees it, if only at his feet
        float me = OnHud(MySoldier!.currentCamera!.cameraComp, MySoldier.HeadPosition).X;
        leftmost = key == (int)EWayPointLinkDir.Right ? me : float.NegativeInfinity;
        rightmost = key == (int)EWayPointLinkDir.Left ? me : float.PositiveInfinity;
        if (key == (int)EWayPointLinkDir.BackWard) KeepOffMyCover(me);
        if (isWay) PointAsItsKey(key!.Value, me, isSeen);
        KeepClear(MySoldier!, isNew: !wasShown || key != markedKey, isInWorld: !isForHands);
        if (LooksThroughScope && !isForHands) PutBelowLens();
        ShowArrow(isBelow: !isForHands);
        int? words = isForHands ? null : isWay ? WayText : BehindYouText;
        // Whoever knows the words still has to see which key leads to a box that heals.
        ShowGoal(isForHands ? LoadedWeapon : isWay && words == null && lead is { Aim: Lead.Aims.Box, LeadsToAid: true } ? (int)Lead.Aims.Box : null);
        ShowWords(words);
        if (key != markedKey) NameKey(key!.Value);
    }

    // The glass is left to the man in it: the mark stands in the dark below, and its arrow points on.
    void PutBelowLens()
    {
        const float Rim = 400;      // with the mark's words outside
        var (marked, free) = (wayMarkAt + markShift, belowLens);
        if (marked.Length() > Rim) return;
        wayMarkTurn ??= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(free.X - marked.X, marked.Y - free.Y));
        (wayMarkAt, markShift) = (free, default);
    }

    public static bool IsBombBurning => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.BurningBomb != null;

    static int SiteText => IsBombBurning ? BombText : goalTexts[(int)Lead.Aims.Site];

    // What he is to reach is seen elsewhere: the first run leads round what is between.
    bool LeadsAside()
    {
        const float Aside = .2f;        // the cosine
        if (lead.Aim != Lead.Aims.Site || lead.Next == null || !IsBombBurning) return false;
        var bomb = Util.GetGameMode<DemolitionMode>()!.BurningBomb!.Object;
        Vector3 here = MySoldier!.position, run = lead.Next.position - here, way = bomb.Position - here;
        return Vector3.Dot(Vectors.Normalise(run with { Y = 0 }), Vectors.Normalise(way with { Y = 0 })) < Aside;
    }

    // The next run does not take it yet: how many it takes is always said.
    bool IsBoxFar => lead is { Aim: Lead.Aims.Box, LeadsToAid: true, RunsToBox: > 1 };

    // While he reads a line, its sign is enough.
    bool NeedsNoWords => KnowsWays || HasNotice;

    // Why he is to leave his place is said until he has often done so; where to, until he knows it.
    int? WayText => Advice != Advice.Run && objShootHelp.Active ? null       // one thing to read
        : LeadsAside() ? GoRoundText
        : lead.LeadsToOtherSide ? UnlessKnown(OtherSideText)
        : lead.Aim == Lead.Aims.Box ? IsBoxFar ? FarBoxText : KnowsWays || !lead.LeadsToAid ? null : goalTexts[(int)Lead.Aims.Box]
        : lead.Aim == Lead.Aims.Site ? SiteText
        : lead.IsExposed && !lead.HasCoverBeforeHim ? UnlessKnown(OpenText)
        : lead.Aim == Lead.Aims.Cover && (lead.IsUnsafe || Plight is { IsSeenHiding: true, IsBadlyHurt: false } && !lead.IsWinning) ? UnlessKnown(UnsafeText)
        : lead.Aim == Lead.Aims.Cover && Plight.IsBadlyHurt ? UnlessKnown(HurtText)
        : lead.Aim == Lead.Aims.Cover || Plight.IsReloading ? KnowsWays ? null : goalTexts[(int)Lead.Aims.Cover]
        : NeedsNoWords ? null
        : lead.LeadsRound ? GoRoundText : goalTexts[(int)Lead.Aims.Enemy];

    // Down at the place, or out of the picture to it.
    void ShowArrow(bool isBelow)
    {
        objWayMark.LocalPosition = wayMarkAt + markShift;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null && isBelow, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
    }

    // The box that he is to run to, the end of his run, or the farthest of the way that is seen: that is where it goes round something.
    // If nothing is seen, the mark lies on what hides the place: higher up it would seem to mean a roof or the sky. False when the place
    // is not in the picture.
    bool FindOnWay(WayPoint next, out Vector3 place)
    {
        const float Steps = 12, HalfABox = .5f, AtMyFeet = 1;        // the latter two in metres: close by, a box's foot is out of the picture
        Vector3 eye = Camera.Main!.Object.Position, here = MySoldier!.position;
        var goal = GoalAt(next);
        place = goal;
        marksBox = lead.BoxOnWay is var box && box != null;
        if (marksBox && Sees(box!.position + Vector3.UnitY * HalfABox, out place)) return true;
        if (Sees(goal, out place)) return true;
        FindPath(goal);
        float stride = 1;
        for (int i = 1; i < path.Count; i++) stride += Vector3.Distance(path[i - 1], path[i]);
        stride /= Steps;
        for (int i = path.Count - 1; i > 0; i--)
        {
            float length = Vector3.Distance(path[i], path[i - 1]);
            for (float way = 0; way < length; way += stride)
                if (Vector3.Lerp(path[i], path[i - 1], way / length) is var spot && Vector3.Distance(spot, here) > AtMyFeet && Sees(spot, out place)) return true;
        }
        place = goal;
        return IsOnScreen(place);

        bool Sees(Vector3 spot, out Vector3 seen)
        {
            seen = spot;
            return IsSeenFrom(eye, ref seen);
        }
    }

    // The other side of his cover is a place of its own.
    static Vector3 GoalAt(WayPoint next) => MySoldier is CharacterHuman { MayGoRound: true } me && next == me.waypointCurrent ? me.PlaceRound : next.position;

    // As he will run it.
    void FindPath(Vector3 goal)
    {
        const float Moved = .7f;
        var me = MySoldier!;
        if (pathTo == goal && Vector3.Distance(pathFrom, me.position) < Moved) return;
        (pathTo, pathFrom) = (goal, me.position);
        if (me.naviAgent != null && me.naviAgent.FindPath(goal, path)) return;
        path.Clear();
        path.Add(me.position);
        path.Add(goal);
    }

    static bool IsSeenFrom(Vector3 eye, ref Vector3 place)
    {
        if (!IsOnScreen(place)) return false;
        foreach (float height in heights)
        {
            var above = place + Vector3.UnitY * height;
            if (!LineOfSight.IsFree(eye, above)) continue;
            place = above;
            return true;
        }
        return false;
    }

    // A place beside the picture lies where its key points, and so does one that is seen on the other side of me: "A" never
    // stands at the right.
    void PointAsItsKey(int key, float me, bool isSeen)
    {
        const float Lean = .6f, BehindMe = -285;
        bool isAcross = (EWayPointLinkDir)key switch
        {
            EWayPointLinkDir.Left => wayMarkAt.X > me,
            EWayPointLinkDir.Right => wayMarkAt.X < me,
            EWayPointLinkDir.BackWard => true,
            _ => false,
        };
        if (wayMarkTurn == null && isSeen && !isAcross) return;
        float off = MathF.IEEERemainder(MathF.Atan2(-wayMarkAt.X, wayMarkAt.Y) - keyAngles[key], MathF.Tau);
        float angle = keyAngles[key] + Math.Clamp(off, -Lean, Lean);
        wayMarkAt = UIUtil.AtEdge(angle);
        if (key == (int)EWayPointLinkDir.BackWard) wayMarkAt.Y = BehindMe;
        wayMarkTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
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
    void KeepClear(GameCharacter me, bool isNew, bool isInWorld)
    {
        var view = me.currentCamera!.cameraComp;
        var wanted = wayMarkAt;
        if (isInWorld && wayMarkTurn == null) wanted.Y = MathF.Min(wanted.Y, objFunctional.Find("Start")!.ActiveInTree ? BelowBanner : HighestMark);
        FindBodies(me, view, besideEnemies: wayMarkTurn != null ? ApartFromEnemies : 0);
        var shift = FreePlaceFor(wanted, wayMarkAt + markShift, isInWorld && wayMarkTurn == null) - wayMarkAt;
        markShift = isNew ? shift : Vector3.Lerp(markShift, shift, MathF.Min(ShiftPace * Clock.Delta, 1));
        if (IsTaken(wayMarkAt + markShift)) markShift = shift;
    }

    // What for, on the side that the arrow leaves free.
    void ShowWords(int? text)
    {
        var plate = objWayMark.Find("Plate")!;
        plate.Active = text != null;
        if (text == null) return;
        if (text is OpenText or UnsafeText or HurtText or OtherSideText) reasonTold = text;
        bool isArrowAbove = wayMarkTurn is { } turn && Vector3.Transform(Vector3.UnitY, turn).Y > 0;
        SetWords(plate, text.Value, text == FarBoxText ? lead.RunsToBox : null);
        plate.LocalPosition = new(0, isArrowAbove ? -WordsAside : WordsAside, 0);
        KeepInPicture(objWayMark, plate);
        if (!isArrowAbove && DisturbsAim(plate, WordsAside)) KeepInPicture(objWayMark, plate, -WordsBelowArrow);
    }

    // What waits there. An enemy's sign is for him alone: here it would seem to mean whoever stands there.
    void ShowGoal(int? goal, bool isAlone = false)
    {
        const float Alone = 1.4f;
        var goals = objWayMark.Find("Goal")!;
        goals.Active = goal != null;
        goals.LocalScale = new(isAlone ? Alone : 1);
        goals.LocalPosition = isAlone ? default : Vector3.Transform(Vector3.UnitY * (wayMarkTurn == null ? GoalAside : -GoalAside), wayMarkTurn ?? Quaternion.Identity);
        if (goal == markedGoal) return;
        markedGoal = goal;
        for (int i = 0; i < goals.Children.Count; i++) goals.Children[i].Active = i == goal;
    }

    void NameKey(int key)
    {
        markedKey = key;
        ShowKey(true);
        objWayMark.Find("Key/Label")!.Get<Label>()!.Text = controller.KeyOf(key);
        var icon = controller.ButtonOf(key).Find("Icon");
        objWayMark.Find("Sign")!.Get<Sprite>()!.SpriteName = icon != null ? icon.Get<Sprite>()!.SpriteName : "Sign/Bullet";
    }
}
