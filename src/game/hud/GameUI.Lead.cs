using System.Numerics;

namespace Game;

// Nobody has to search for the fight: while no enemy is in sight, a line on the ground and its key shine, and the rim of the map
// points to the nearest one. Who has an enemy close behind him is shown the key that turns him round.
public sealed partial class GameUI
{
    const float MarkSize = 58;
    const float ArmsLength = 12;
    public const float Behind = -.5f;                   // the cosine from straight ahead: who turns round then sees him

    [Stored] public SceneObject objWayMark;             // over the place where to run first, with the key

    public readonly Lead lead = new();
    static readonly float[] heights = [.3f, 1.2f, 2.4f, 4, 6];      // metres over the place: the mark takes the first that is seen
    const float HighestMark = 190, ShiftPace = 9, Shoulders = .4f, GoalAside = 27;
    const int LoadedWeapon = 0;         // among the signs of what the mark leads to; the others are Lead.Aims
    static readonly Vector3 byTheHands = new(270, -190, 0);       // near their keys, where nobody is aimed at

    Vector3 wayMarkAt;
    Vector3 markShift;
    Quaternion? wayMarkTurn;
    int? markedKey, markedGoal;

    // One order at a time: the lit key, the mark over the place and the line of help all show this one.
    void UpdateLead()
    {
        var me = Util.IsMultiPlay() && IsFighting && MySoldier is CharacterHuman soldier && soldier.currentCamera != null ? soldier : null;
        LookRound(me);
        MarkFoe();
        ShowBeside(me);
        bool isLed = me != null && !IsBoundToScope && InPlainView == null && !objBeside.Active;
        var behind = isLed && !facesOne ? CloseBehind(me!) : null;
        if (behind != null && SeesAnEnemy(me!)) behind = null;      // the view may have swung to one since the last look
        if (me != null && IsUponMyBack(me)) behind = uponMe;
        int? key = behind != null ? ControlType.TurnRound : me != null ? KeyToLoadedWeapon(me) : null;
        if (isLed) lead.Update(me!, FoeAtArmsLength(me!), isShown: key == null);
        else lead.End();
        key ??= lead.Slot;
        controller.ShowLead(key);
        UpdateWayMark(key, behind != null ? behind.position : lead.Next != null ? lead.Next.position : default);
        PointToNearest(isLed ? me : null);
    }

    // Until he lowers the weapon no key moves him.
    public bool IsBoundToScope => objZoomPanel.Active && objCover.Active;

    bool Leads(Lead.Aims aim) => controller.LeadKey < ControlType.TurnRound && lead.Leads(aim);

    // Who has just hit me, or comes so near that he soon will.
    GameActor? CloseBehind(CharacterHuman me)
    {
        if (uiAttackerDirMark.IsFromBehind && !uiAttackerDirMark.attacker!.IsDead()) return uiAttackerDirMark.attacker;
        var enemy = Nearest(me);
        return enemy != null && IsNear(me, enemy) && MathF.Cos(Angle(me, enemy)) < Behind ? enemy : null;
    }

    GameActor? FoeAtArmsLength(CharacterHuman me) => uiAttackerDirMark is { IsUnderFire: true, attacker: var foe } && foe != null && !foe.IsDead()
        && IsNear(me, foe) ? foe : null;

    static bool IsNear(CharacterHuman me, GameActor other) => Vector3.Distance(other.position, me.position) < ArmsLength;

    void UpdateWayMark(int? key, Vector3 place)
    {
        bool wasShown = objWayMark.Active;
        bool isForHands = key > ControlType.TurnRound;
        if (isForHands) (wayMarkAt, wayMarkTurn) = (byTheHands, null);
        bool shown = isForHands || key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        KeepClear(MySoldier!, place, isNew: !wasShown || key != markedKey, isInWorld: !isForHands);
        objWayMark.LocalPosition = wayMarkAt + markShift;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null && !isForHands, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
        ShowGoal(isForHands ? LoadedWeapon : key == ControlType.TurnRound ? (int)Lead.Aims.Enemy : (int)lead.Aim);
        if (key != markedKey) NameKey(key!.Value, below, edge, objWayMark.Find("Ring")!);
    }

    // Above what hides the place, and clear of all that is in the way there. How far it is moved changes slowly.
    void KeepClear(GameCharacter me, Vector3 place, bool isNew, bool isInWorld)
    {
        var view = me.currentCamera!.cameraComp;
        var wanted = wayMarkAt;
        if (isInWorld && wayMarkTurn == null) wanted.Y = MathF.Min(OnHud(view, SeenAbove(place, view.Object.Position)).Y + MarkSize, HighestMark);
        var body = BodyOf(me, view);
        var shift = FreePlaceFor(wanted, wayMarkAt + markShift, body) - wayMarkAt;
        markShift = isNew ? shift : Vector3.Lerp(markShift, shift, MathF.Min(ShiftPace * Clock.Delta, 1));
        if (IsTaken(wayMarkAt + markShift, body)) markShift = shift;
    }

    // What a mark must not cover: the cross-hair and the fixed parts of the display, from the middle of the screen.
    static readonly Area[] taken =
    [
        new(-45, -45, 45, 45),
        new(-640, 130, -440, 360),      // map
        new(-260, 232, 260, 360),       // clock and messages
        new(330, 190, 640, 360),        // buttons and kills
        new(-640, -360, -420, -150),    // ways and health
        new(370, -360, 640, -150),      // items and weapon
        new(230, -360, 370, -285),
    ];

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

    static Area BodyOf(GameCharacter me, Camera view)
    {
        Vector3 head = OnHud(view, me.HeadPosition), shoulder = OnHud(view, me.HeadPosition + view.Object.Right * Shoulders);
        float wide = MathF.Abs(shoulder.X - head.X);
        return new(head.X - wide, -360, head.X + wide, head.Y + wide / 2);
    }

    // The nearest one that nothing else takes; of two that are as near, that where it is already.
    static Vector3 FreePlaceFor(Vector3 wanted, Vector3 before, Area me)
    {
        const float EdgeX = 590, EdgeY = 310, WorthStaying = .5f;
        if (!IsTaken(wanted, me)) return wanted;
        var (best, least) = (wanted, float.PositiveInfinity);
        Consider(me, wanted);
        foreach (var area in taken) Consider(area, wanted);
        return best;

        void Consider(Area area, Vector3 from)
        {
            if (!area.Meets(from)) return;
            for (int side = 0; side < 4; side++)
            {
                var exit = area.Exit(from, side);
                float way = Vector3.Distance(exit, wanted) + WorthStaying * Vector3.Distance(exit, before);
                if (way < least && MathF.Abs(exit.X) < EdgeX && MathF.Abs(exit.Y) < EdgeY && !IsTaken(exit, me)) (best, least) = (exit, way);
            }
        }
    }

    static bool IsTaken(Vector3 mark, Area me)
    {
        if (me.Meets(mark)) return true;
        foreach (var area in taken)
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
