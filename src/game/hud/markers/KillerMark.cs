using System.Numerics;

namespace Game;

// While I lie there: my killer, as long as I see him, else a pin where I last did, and the line from there to me. His face is straight above;
// nothing lies over him.
[Order(Order.Default, Order.Markers)]
public sealed class KillerMark : Component
{
    const int NameAndMetres = 28740;
    const float SoldierHeight = 1.85f, HalfAMan = .42f;         // metres
    const float OverHead = 44, OverBadge = 54;                  // pixels
    const float Beside = 64, HalfABadge = 35;
    const string NoFace = "Sign/Skull";
    const float BelowTheNews = 200, HighestBadge = 202;

    [Stored] SceneObject shown, plate, badge, pin;
    [Stored] Sprite face, shot;
    [Stored] Label words;

    GameCamera.DeadlyShot? told;
    int metresTold;

    public static bool IsShown => Killing != null;

    static GameCamera.DeadlyShot? Killing => GameCamera.Current is GameCamera view && view != null && view.Enabled ? view.KilledBy : null;

    protected override void LateTick()
    {
        var killing = Killing;
        shown.Active = killing != null;
        if (killing == null) return;
        if (killing != told || killing.Metres != metresTold) Tell(killing);
        Place(killing, GameCamera.Current!.cameraComp);
    }

    void Tell(GameCamera.DeadlyShot killing)
    {
        (told, metresTold) = (killing, killing.Metres);
        var killer = killing.Killer is CharacterHuman he ? Util.PlayerBehind(he) : null;
        face.SpriteName = killer == null ? NoFace : UIUtil.GetCharIcon(killer, "Slot");
        string name = killer != null ? killer.ShownName : killing.Killer is GameCharacter monster ? monster.Nickname : "";
        words.Text = Text(NameAndMetres, name, metresTold).Trim();
        plate.Get<FitText>()!.Fit();
    }

    void Place(GameCamera.DeadlyShot killing, Camera view)
    {
        Vector3 crown = killing.Feet + Vector3.UnitY * SoldierHeight;
        Vector3 head = view.WorldToScreen(crown), from = view.WorldToScreen(killing.From), to = view.WorldToScreen(killing.Victim.GetAimTarget(0));
        plate.Active = badge.Active = from.Z > 0 && head.Z > 0;
        pin.Active = badge.Active && !killing.IsShown;
        shot.Object.Active = from.Z > 0 && to.Z > 0;
        Vector3 top = UIUtil.ConvertPosToUI(head), chest = UIUtil.ConvertPosToUI(from), me = UIUtil.ConvertPosToUI(to);
        if (badge.Active) PlaceFace(top, me);
        if (!shot.Object.Active) return;
        if (!badge.Active) Draw(chest, me);
        else if (killing.IsShown) DrawFromEdge(top, UIUtil.ConvertPosToUI(view.WorldToScreen(killing.Lowest)),
            HalfAMan * Vector3.Distance(top, UIUtil.ConvertPosToUI(view.WorldToScreen(killing.Feet))) / SoldierHeight, me);
        else DrawFromPin(pin.LocalPosition = chest, me);
    }

    // With his name on top. Close below the news the name is beside the face, and the face beside his head.
    void PlaceFace(Vector3 head, Vector3 me)
    {
        const float Gap = 4;
        var at = head + Vector3.UnitY * OverHead;
        int side = me.X > head.X ? -1 : 1;
        if (at.Y > HighestBadge) at = new(head.X + side * Beside, MathF.Min(head.Y, HighestBadge), 0);
        badge.LocalPosition = at;
        plate.LocalPosition = at + (at.Y <= BelowTheNews - OverBadge ? Vector3.UnitY * OverBadge
            : Vector3.UnitX * side * (HalfABadge + Gap + plate.Get<Sprite>()!.Size.X / 2));
    }

    // It ends beside what is seen of him.
    void DrawFromEdge(Vector3 head, Vector3 lowest, float broad, Vector3 me)
    {
        const float Air = 4;
        Vector3 middle = (head + lowest) / 2, way = me - middle;
        float high = MathF.Abs(head.Y - lowest.Y), share = MathF.Min((broad + Air) / MathF.Abs(way.X), (high / 2 + Air) / MathF.Abs(way.Y));
        shot.Object.Active = share < 1;
        if (share < 1) Draw(middle + way * share, me);
    }

    void DrawFromPin(Vector3 place, Vector3 me)
    {
        const float Radius = 16;
        float share = Radius / MathF.Max(Vector3.Distance(place, me), 1);
        shot.Object.Active = share < 1;
        if (share < 1) Draw(Vector3.Lerp(place, me, share), me);
    }

    void Draw(Vector3 from, Vector3 to)
    {
        var way = to - from;
        shot.Object.LocalPosition = from;
        shot.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
        shot.Width = way.Length();
    }
}
