using System.Numerics;

namespace Game;

// Shows what is best at the moment: its key shines, with its line on the ground and a mark over the place, or a sign points at the enemy.
// While it says to run, the rim of the map points to the nearest enemy, so that nobody has to search for the fight.
[Order(Order.Default, Order.Markers)]
public sealed partial class GameUI
{
    const float MarkSize = 58;
    const float ArmsLength = 12;
    const float TimeToSearch = 8;                       // seconds
    public const float Behind = -.5f;                   // the cosine from straight ahead: who turns round then sees him

    [Stored] public SceneObject objWayMark;             // over the place where to run first, with the key

    public readonly Lead lead = new();
    static readonly float[] heights = [.3f, 1.2f, 2.4f, 4, 6];      // metres over the place: the mark takes the first that is seen
    const float HighestMark = 190, ShiftPace = 9, Shoulders = .4f, GoalAside = 27;
    const int LoadedWeapon = 0;         // among the signs of what the mark leads to; the others are Lead.Aims
    static readonly Vector3 byTheHands = new(270, -190, 0);       // for fingers, near their buttons; with keys the letter that lights up there is enough

    Vector3 wayMarkAt;
    Vector3 markShift;
    Quaternion? wayMarkTurn;
    int? markedKey, markedGoal;

    public Advice Advice { get; private set; }

    // The camera has moved: signs of a frame ago would lie beside what they mean while he turns.
    protected override void LateTick()
    {
        var me = Util.IsMultiPlay() && IsFighting && MySoldier is CharacterHuman soldier && soldier.currentCamera != null ? soldier : null;
        LookRound(me);
        if (me != null) lead.Update(me, FoeAtArmsLength(me));
        else lead.End();
        var (shooter, neighbour) = me != null ? (UnseenShooter(me), Neighbour(me)) : (null, null);
        Advice = me != null ? PlightOf(me, shooter, neighbour).Advice : Advice.None;
        lead.ShowLine(Advice == Advice.Run && IsNews);
        int? key = IsNews ? KeyFor(Advice) : null;
        controller.ShowLead(key);
        var faced = shooter != null ? shooter : neighbour;
        UpdateWayMark(key, Advice == Advice.TurnRound ? faced!.position : lead.Next != null ? lead.Next.position : default);
        ShowBeside(me, Advice == Advice.LookAside ? faced : null);
        MarkFoe();
        PointToNearest(Advice == Advice.Run ? me : null);
        UpdateHelp();
    }

    // Who knows the game is told only what he may miss, and the way to the fight when he has not found it for a while.
    bool IsNews => !KnowsTheGame || Advice switch
    {
        Advice.Shoot or Advice.Reload => false,
        Advice.Run => lead.Aim != Lead.Aims.Enemy || controller.IsRefusing || Clock.Now > facedAt + TimeToSearch,
        _ => true,
    };

    Plight PlightOf(CharacterHuman me, GameActor? shooter, GameActor? neighbour)
    {
        var gun = me.currentWeapon;
        if (me.eActionState != EActionState.Reload) reloadsSince = Clock.Now;
        bool mayLoad = gun != null && me.eActionState is EActionState.Idle or EActionState.Reload or EActionState.Fire;
        return new()
        {
            IsRefused = controller.IsRefusing,
            IsOnTarget = isOnTarget && InPlainView != null,        // he may have left the match since
            SeesEnemy = InPlainView != null,
            IsInFight = facesOne || uiAttackerDirMark.IsUnderFire,
            Shooter = SideOf(me, shooter),
            Neighbour = SideOf(me, neighbour),
            IsEmpty = gun != null && gun.iRemainAmmun <= 0 && me.eActionState != EActionState.Fire,     // with the last round no key helps yet
            MayReload = mayLoad && me.eActionState != EActionState.Reload && gun!.CanReload() && gun.iRemainAmmun <= gun.iAmmunRound * FewRounds,
            HasLoadedSpare = mayLoad && me.eActionState != EActionState.Fire && !IsSoonLoaded(me) && HasLoadedSpare(me),
            MayFlee = Lead.IsBadlyHurt(me) && lead.Slot != null && lead.Aim is Lead.Aims.Box or Lead.Aims.Cover,
            IsAtScope = IsBoundToScope,
            Way = lead.Slot != null || lead.Aim == Lead.Aims.Cover ? lead.Aim : Lead.Aims.None,
        };
    }

    int? KeyFor(Advice advice) => advice switch
    {
        Advice.TurnRound => ControlType.TurnRound,
        Advice.ChangeWeapon => ControlType.ChangeWeapon,
        Advice.Reload => ControlType.Reload,
        Advice.Run => lead.Slot,
        _ => null,
    };

    // Until he lowers the weapon no key moves him.
    public bool IsBoundToScope => objZoomPanel.Active && objCover.Active;

    bool ShowsWay => Advice == Advice.Run && controller.LeadKey != null;

    public bool Leads(Lead.Aims aim) => ShowsWay && lead.Leads(aim);

    static Unseen SideOf(CharacterHuman me, GameActor? other) =>
        other == null ? Unseen.Nobody : MathF.Cos(Angle(me, other)) < Behind ? Unseen.Behind : Unseen.Aside;

    GameActor? UnseenShooter(CharacterHuman me) => uiAttackerDirMark is { IsUnderFire: true, attacker: var foe } && foe != null && !foe.IsDead()
        && !IsInPicture(foe) ? foe : null;

    // Who is almost upon me; or close behind, while nobody stands before me.
    GameActor? Neighbour(CharacterHuman me)
    {
        if (uponMe != null || facesOne) return uponMe;
        var enemy = Nearest(me);
        return enemy != null && IsNear(me, enemy) && SideOf(me, enemy) == Unseen.Behind ? enemy : null;
    }

    GameActor? FoeAtArmsLength(CharacterHuman me) => uiAttackerDirMark is { IsUnderFire: true, attacker: var foe } && foe != null && !foe.IsDead()
        && IsNear(me, foe) ? foe : null;

    static bool IsNear(CharacterHuman me, GameActor other) => Vector3.Distance(other.position, me.position) < ArmsLength;

    void UpdateWayMark(int? key, Vector3 place)
    {
        bool wasShown = objWayMark.Active;
        bool isForHands = key > ControlType.TurnRound;
        if (isForHands) (wayMarkAt, wayMarkTurn) = (byTheHands, null);
        bool shown = isForHands ? Device.Current.Handheld : key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        if (key < ControlType.TurnRound) PointAsItsKey(key!.Value, OnHud(MySoldier!.currentCamera!.cameraComp, MySoldier.HeadPosition).X);
        KeepClear(MySoldier!, place, isNew: !wasShown || key != markedKey, isInWorld: !isForHands);
        objWayMark.LocalPosition = wayMarkAt + markShift;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null && !isForHands, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
        ShowGoal(isForHands ? LoadedWeapon : key == ControlType.TurnRound ? (int)Lead.Aims.Enemy : (int)lead.Aim);
        if (key != markedKey) NameKey(key!.Value, below, edge, objWayMark.Find("Ring")!);
    }

    static readonly float[] keyAngles = [0, MathF.PI / 2, -MathF.PI / 2, MathF.PI];       // forward, left, right, back, from straight up

    // A place beside the picture lies where its key points, and so does one that is seen on the other side of me: "A" never stands at the right.
    void PointAsItsKey(int key, float me)
    {
        const float Lean = .6f;
        bool isAcross = (EWayPointLinkDir)key switch
        {
            EWayPointLinkDir.Left => wayMarkAt.X > me,
            EWayPointLinkDir.Right => wayMarkAt.X < me,
            EWayPointLinkDir.BackWard => true,
            _ => false,
        };
        if (wayMarkTurn == null && !isAcross) return;
        float off = MathF.IEEERemainder(MathF.Atan2(-wayMarkAt.X, wayMarkAt.Y) - keyAngles[key], MathF.Tau);
        float angle = keyAngles[key] + Math.Clamp(off, -Lean, Lean);
        wayMarkAt = UIUtil.AtEdge(angle);
        wayMarkTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
    }

    // Above what hides the place, and clear of all that is in the way there. How far it is moved changes slowly.
    void KeepClear(GameCharacter me, Vector3 place, bool isNew, bool isInWorld)
    {
        var view = me.currentCamera!.cameraComp;
        var wanted = wayMarkAt;
        if (isInWorld && wayMarkTurn == null) wanted.Y = MathF.Min(OnHud(view, SeenAbove(place, view.Object.Position)).Y + MarkSize, HighestMark);
        FindBodies(me, view);
        var shift = FreePlaceFor(wanted, wayMarkAt + markShift) - wayMarkAt;
        markShift = isNew ? shift : Vector3.Lerp(markShift, shift, MathF.Min(ShiftPace * Clock.Delta, 1));
        if (IsTaken(wayMarkAt + markShift)) markShift = shift;
    }

    readonly List<Area> bodies = [];        // on the screen: a mark on somebody would seem to mean him

    void FindBodies(GameCharacter me, Camera view)
    {
        bodies.Clear();
        bodies.Add(BodyOf(me, view) with { Low = -360 });
        AddBodies(me.teamInfo?.actorPlayers ?? [], me, view);
        AddBodies(me.teamInfo?.enemies ?? [], me, view);
    }

    void AddBodies(List<GameActor> actors, GameCharacter me, Camera view)
    {
        const float Range = 30;
        foreach (var actor in actors)
            if (actor is CharacterHuman other && other != me && !other.IsDead() && Vector3.Distance(other.position, view.Object.Position) < Range
                && view.WorldToScreen(other.HeadPosition).Z > 0) bodies.Add(BodyOf(other, view));
    }

    // What a mark must not cover: the cross-hair and the fixed parts of the display, from the middle of the screen.
    static Area[] Taken => Device.Current.Handheld ? takenForFingers : takenWithKeys;

    static readonly Area[] takenAnyway =
    [
        new(-45, -45, 45, 45),
        new(-640, 130, -440, 360),      // map
        new(-260, 232, 260, 360),       // clock and messages
        new(330, 190, 640, 360),        // buttons and kills
    ];

    // Ways and health, items and weapons.
    static readonly Area[] takenWithKeys = [.. takenAnyway, new(-640, -360, -400, -215), new(50, -360, 640, -275)];
    static readonly Area[] takenForFingers = [.. takenAnyway, new(-640, -360, -420, -150), new(370, -360, 640, -150), new(230, -360, 370, -285)];

    readonly record struct Area(float Left, float Low, float Right, float High)
    {
        const float Aside = 32, Over = 46, Below = 42;      // of the mark, with its arrow and its goal

        public bool Meets(Vector3 mark) => mark.X > Left - Aside && mark.X < Right + Aside && mark.Y > Low - Below && mark.Y < High + Over;

        public Vector3 Exit(Vector3 mark, int side) => side switch
        {
            0 => mark with { X = Left - Aside },
            1 => mark with { X = Right + Aside },
            2 => mark with { Y = High + Over },
            _ => mark with { Y = Low - Below },
        };
    }

    static Area BodyOf(GameCharacter one, Camera view)
    {
        Vector3 head = OnHud(view, one.HeadPosition), shoulder = OnHud(view, one.HeadPosition + view.Object.Right * Shoulders);
        float wide = MathF.Abs(shoulder.X - head.X);
        return new(head.X - wide, OnHud(view, one.position).Y, head.X + wide, head.Y + wide / 2);
    }

    // The nearest one that nothing else takes; of two that are as near, that where it is already.
    Vector3 FreePlaceFor(Vector3 wanted, Vector3 before)
    {
        const float EdgeX = 590, EdgeY = 310, WorthStaying = .5f;
        if (!IsTaken(wanted)) return wanted;
        var (best, least) = (wanted, float.PositiveInfinity);
        foreach (var body in bodies) Consider(body, wanted);
        foreach (var area in Taken) Consider(area, wanted);
        return best;

        void Consider(Area area, Vector3 from)
        {
            if (!area.Meets(from)) return;
            for (int side = 0; side < 4; side++)
            {
                var exit = area.Exit(from, side);
                float way = Vector3.Distance(exit, wanted) + WorthStaying * Vector3.Distance(exit, before);
                if (way < least && MathF.Abs(exit.X) < EdgeX && MathF.Abs(exit.Y) < EdgeY && !IsTaken(exit)) (best, least) = (exit, way);
            }
        }
    }

    bool IsTaken(Vector3 mark)
    {
        foreach (var body in bodies)
            if (body.Meets(mark)) return true;
        foreach (var area in Taken)
            if (area.Meets(mark)) return true;
        return false;
    }

    static Vector3 OnHud(Camera view, Vector3 point) => UIUtil.ConvertPosToUI(view.WorldToScreen(point));

    static Vector3 SeenAbove(Vector3 place, Vector3 eye)
    {
        var above = place;
        foreach (float height in heights)
        {
            above = place + Vector3.UnitY * height;
            var way = above - eye;
            if (!Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask)) break;
        }
        return above;
    }

    // What waits there, on the side that the arrow leaves free.
    void ShowGoal(int goal)
    {
        var goals = objWayMark.Find("Goal")!;
        goals.LocalPosition = Vector3.Transform(Vector3.UnitY * (wayMarkTurn == null ? GoalAside : -GoalAside), wayMarkTurn ?? Quaternion.Identity);
        if (goal == markedGoal) return;
        markedGoal = goal;
        for (int i = 0; i < goals.Children.Count; i++) goals.Children[i].Active = i == goal;
    }

    void NameKey(int key, params ReadOnlySpan<SceneObject> tinted)
    {
        markedKey = key;
        foreach (var part in tinted) part.InChildren<Sprite>(true)!.Color = ControlType.ColorOf(key);
        objWayMark.Find("Key/Label")!.Get<Label>()!.Text = controller.KeyOf(key);
        objWayMark.Find("Sign")!.Get<Sprite>()!.SpriteName = controller.ButtonOf(key).Find("Icon") is SceneObject icon ? icon.Get<Sprite>()!.SpriteName : "Sign/Bullet";
    }

    // Where the last attacker is marked, that mark serves. In a demolition the bomb sites lead to the fight.
    void PointToNearest(CharacterHuman? me)
    {
        var nearest = me == null || MiniMap_AttackMark.Active || Util.IsDemolitionModePlay() ? null
            : lead.Enemy != null ? lead.Enemy : Nearest(me);
        objNearest.Active = nearest != null;
        if (nearest != null) objNearest.LocalRotation = Bearing(me!, nearest);
    }

    static CharacterHuman? Nearest(CharacterHuman me)
    {
        CharacterHuman? nearest = null;
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && !enemy.IsDead() && !enemy.IsCloacking()
                && (nearest == null || Distance(enemy) < Distance(nearest))) nearest = enemy;
        return nearest;

        float Distance(GameActor other) => Vector3.DistanceSquared(other.Object.Position, me.Object.Position);
    }
}
