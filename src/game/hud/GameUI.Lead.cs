using System.Numerics;

namespace Game;

// Nobody has to search for the fight: while no enemy is in sight, a line on the ground and its key shine, and the rim of the map
// points to the nearest one.
public sealed partial class GameUI
{
    const float AloneAfter = 1, MarkSize = 58;

    [Stored] public SceneObject objWayMark;             // over the place where to run first, with the key

    public readonly Lead lead = new();
    Vector3 wayMarkAt;
    Quaternion? wayMarkTurn;
    int? markedSlot;
    float nextWatch, lastSeen = float.NegativeInfinity;

    void UpdateLead()
    {
        var me = Util.IsMultiPlay() && IsFighting && MySoldier is CharacterHuman { bFirstMoveArrived: true } soldier ? soldier : null;
        if (me == null || me.currentCamera == null) lastSeen = float.NegativeInfinity;
        else if (Clock.Now >= nextWatch)
        {
            nextWatch = Clock.Now + HelpLook;
            if (SeesAnEnemy(me)) lastSeen = Clock.Now;
        }
        bool isAlone = me != null && me.currentCamera != null && Clock.Now - lastSeen > AloneAfter;
        if (isAlone) lead.Update(me!, IsHurt(me!));
        else lead.End();
        controller.ShowLead(lead.Slot);
        UpdateWayMark();
        PointToNearest(isAlone ? me : null);
    }

    void UpdateWayMark()
    {
        bool shown = lead.Slot != null && MySoldier!.currentCamera is GameCamera view
            && UIUtil.PlaceMarker(view.cameraComp, lead.Next!.position, MarkSize, out wayMarkAt, out wayMarkTurn);
        objWayMark.Active = shown;
        if (!shown) return;
        objWayMark.LocalPosition = wayMarkAt;
        SceneObject below = objWayMark.Find("Below")!, edge = objWayMark.Find("Edge")!;
        (below.Active, edge.Active) = (wayMarkTurn == null, wayMarkTurn != null);
        if (wayMarkTurn != null) edge.LocalRotation = wayMarkTurn.Value;
        if (lead.Slot is { } slot && slot != markedSlot) NameKey(slot, below, edge, objWayMark.Find("Ring")!);
    }

    void NameKey(int slot, params ReadOnlySpan<SceneObject> tinted)
    {
        markedSlot = slot;
        foreach (var part in tinted) part.InChildren<Sprite>(true)!.Color = WayPoint.SlotColor((EWayPointLinkDir)slot);
        objWayMark.Find("Key/Label")!.Get<Label>()!.Text = controller.KeyOf(slot);
        objWayMark.Find("Sign")!.Get<Sprite>()!.SpriteName = controller.btnMove[slot].Object.Find("Icon")!.Get<Sprite>()!.SpriteName;
    }

    static bool IsHurt(CharacterHuman me) => me.CurrentStatus is { } full && me.fHealth_s < full.MaxHealth * HurtShare;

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
