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
    const float HighestMark = 190, LiftPace = 9, Shoulders = .55f, GoalAside = 27;
    const int LoadedWeapon = 0;         // among the signs of what the mark leads to; the others are Lead.Aims
    static readonly Vector3 underCrossHair = new(0, -150, 0);

    Vector3 wayMarkAt;
    float markLift;
    Quaternion? wayMarkTurn;
    int? markedKey, markedGoal;

    // One order at a time: the lit key, the mark over the place and the line of help all show this one.
    void UpdateLead()
    {
        var me = Util.IsMultiPlay() && IsFighting && MySoldier is CharacterHuman soldier && soldier.currentCamera != null ? soldier : null;
        LookRound(me);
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
        if (isForHands) (wayMarkAt, wayMarkTurn) = (underCrossHair, null);
        bool shown = isForHands || key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        if (isForHands) markLift = 0;
        else KeepClear(MySoldier!, place, isNew: !wasShown || key != markedKey);
        objWayMark.LocalPosition = wayMarkAt + Vector3.UnitY * markLift;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null && !isForHands, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
        ShowGoal(isForHands ? LoadedWeapon : key == ControlType.TurnRound ? (int)Lead.Aims.Enemy : (int)lead.Aim);
        if (key != markedKey) NameKey(key!.Value, below, edge, objWayMark.Find("Ring")!);
    }

    // Off my own soldier and the cross-hair, and above what hides the place.
    void KeepClear(GameCharacter me, Vector3 place, bool isNew)
    {
        var view = me.currentCamera!.cameraComp;
        Vector3 head = OnHud(me.HeadPosition), shoulder = OnHud(me.HeadPosition + view.Object.Right * Shoulders);
        float reach = shoulder.X - head.X + MarkSize / 2;
        bool isOnMe = MathF.Abs(wayMarkAt.X - head.X) < reach && wayMarkAt.Y < head.Y + MarkSize;
        if (wayMarkTurn != null)
        {
            if (isOnMe) wayMarkAt.X = head.X + (wayMarkAt.X < 0 ? -reach : reach);
            markLift = 0;
            return;
        }
        float height = OnHud(SeenAbove(place, view.Object.Position)).Y + MarkSize;
        if (isOnMe) height = MathF.Max(height, head.Y + MarkSize * 1.5f);
        bool isOnCrossHair = MathF.Abs(wayMarkAt.X) < MarkSize && MathF.Abs(height) < MarkSize * 1.5f;
        float wanted = MathF.Min(isOnCrossHair ? MarkSize * 1.5f : height, HighestMark) - wayMarkAt.Y;
        markLift = isNew ? wanted : float.Lerp(markLift, wanted, MathF.Min(LiftPace * Clock.Delta, 1));

        Vector3 OnHud(Vector3 point) => UIUtil.ConvertPosToUI(view.WorldToScreen(point));
    }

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
