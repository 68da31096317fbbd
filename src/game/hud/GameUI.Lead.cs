using System.Numerics;

namespace Game;

// Nobody has to search for the fight: while no enemy is in sight, a line on the ground and its key shine, and the rim of the map
// points to the nearest one. Who has an enemy close behind him is shown the key that turns him round.
public sealed partial class GameUI
{
    const float AloneAfter = .5f, Watch = .2f, MarkSize = 58;
    const float ArmsLength = 12, Behind = -.35f;        // metres, and the cosine from straight ahead

    [Stored] public SceneObject objWayMark;             // over the place where to run first, with the key

    public readonly Lead lead = new();
    Vector3 wayMarkAt;
    Quaternion? wayMarkTurn;
    int? markedKey;
    GameActor? seen;
    float nextWatch, lastSeen = float.NegativeInfinity;

    void UpdateLead()
    {
        var me = Util.IsMultiPlay() && IsFighting && MySoldier is CharacterHuman soldier && soldier.currentCamera != null ? soldier : null;
        if (me == null) (seen, lastSeen) = (null, float.NegativeInfinity);
        else if (Clock.Now >= nextWatch)
        {
            nextWatch = Clock.Now + Watch;
            if (EnemyInSight(me) is var enemy && enemy != null) (seen, lastSeen) = (enemy, Clock.Now);
        }
        bool isAlone = me != null && (Clock.Now - lastSeen > AloneAfter || seen == null || seen.IsDead());
        if (isAlone) lead.Update(me!);
        else lead.End();
        var behind = isAlone ? CloseBehind(me!) : null;
        int? key = behind != null ? ControlType.TurnRound : lead.Slot;
        controller.ShowLead(key);
        UpdateWayMark(key, behind != null ? behind.position : key != null ? lead.Next!.position : default);
        PointToNearest(isAlone ? me : null);
    }

    // Who has just hit me, or comes so near that he soon will.
    GameActor? CloseBehind(CharacterHuman me)
    {
        if (uiAttackerDirMark.IsFromBehind && !uiAttackerDirMark.attacker!.IsDead()) return uiAttackerDirMark.attacker;
        var enemy = Nearest(me);
        return enemy != null && Vector3.Distance(enemy.position, me.position) < ArmsLength && MathF.Cos(Angle(me, enemy)) < Behind ? enemy : null;
    }

    void UpdateWayMark(int? key, Vector3 place)
    {
        bool shown = key != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, place, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        objWayMark.LocalPosition = wayMarkAt;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
        if (key != markedKey) NameKey(key!.Value, below, edge, objWayMark.Find("Ring")!);
    }

    void NameKey(int key, params ReadOnlySpan<SceneObject> tinted)
    {
        markedKey = key;
        foreach (var part in tinted) part.InChildren<Sprite>(true)!.Color = WayPoint.SlotColor((EWayPointLinkDir)key);
        objWayMark.Find("Key/Label")!.Get<Label>()!.Text = controller.KeyOf(key);
        objWayMark.Find("Sign")!.Get<Sprite>()!.SpriteName = controller.ButtonOf(key).Find("Icon")!.Get<Sprite>()!.SpriteName;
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
