using System.Numerics;
using static Game.InView;

namespace Game;

// "Go!" with the key that runs there: over the way that a level's script opens, or at the side where one has to turn to it. There it also
// leaves the place to a fight and its praise.
public sealed partial class GameUI
{
    [Stored] public SceneObject objGoMark;

    Vector3 goTo;
    bool makesWay;

    public void SetGoMark(bool set) => SetGoMark(set, default);

    public void SetGoMark(bool set, Vector3 to)
    {
        (goTo, makesWay) = (to, false);
        if (set) Util.PlaySound(Cue.Go, UISound.Trigger.Custom);
        objGoMark.Active = set;
        PlaceGoMark();
    }

    void PlaceGoMark()
    {
        const float Edge = 620, AtSide = 20, Aside = 400, Lowest = 96, Highest = 130, Over = 70;      // clear of the cross-hair, the operator and the combo
        if (!objGoMark.Active || Camera.Main is not Camera view) return;
        var place = OnHud(view, goTo);
        makesWay |= !IsWayCalm || objKillMark.Active;
        bool isSeen = view.WorldToScreen(goTo).Z > 0 && MathF.Abs(place.X) < Aside, isOver = isSeen && !makesWay;
        float side = Vector3.Dot(goTo - view.Object.Position, view.Object.Right) < 0 ? -1 : 1;
        objGoMark.LocalPosition = isOver ? new(place.X, Math.Clamp(place.Y + Over, Lowest, Highest), 0)
            : new((isSeen ? 1 : side) * (Edge - objGoMark.Get<Label>()!.TextSize.X / 2), AtSide, 0);
        int? key = Device.Current.Handheld ? null : KeyTo(goTo);
        SceneObject cap = objGoMark.Find("Key")!, arrow = objGoMark.Find("Arrow")!;
        (cap.Active, arrow.Active) = (key != null, key == null && isSeen == isOver);
        if (key != null) cap.Find("Label")!.Get<Label>()!.Text = controller.KeyOf(key.Value);
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isOver ? -MathF.PI / 2 : side < 0 ? MathF.PI : 0);
    }

    // None on the run.
    static int? KeyTo(Vector3 goal)
    {
        if (MySoldier is not CharacterHuman me || me.IsMoving()) return null;
        WayPoint? best = null;
        float least = Vector3.Distance(me.position, goal);
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
            if (me.WayPointInSlot(slot) is WayPoint next && next != null && Vector3.Distance(next.position, goal) is var left && left < least)
                (best, least) = (next, left);
        return best != null ? me.SlotTo(best) : null;
    }
}
