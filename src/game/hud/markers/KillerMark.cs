using System.Numerics;

namespace Game;

// While I lie there: my killer, as long as I see him, else where I last did, and the line from there to me. Nothing lies over him.
[Order(Order.Default, Order.Markers)]
public sealed class KillerMark : Component
{
    const int NameAndMetres = 28740;
    const float SoldierHeight = 1.85f, OverHead = 44, OverBadge = 54;       // metres, then pixels
    const float Beside = 80;
    const string NoFace = "Sign/Skull";
    const float BelowTheNews = 200;

    [Stored] SceneObject shown, plate, badge;       // his face: above him if he is seen there, else in his place
    [Stored] Sprite face, shot;
    [Stored] Label words;

    GameCamera.DeadlyShot? told;

    public static bool IsShown => Killing != null;

    static GameCamera.DeadlyShot? Killing => GameCamera.Current is GameCamera view && view != null && view.Enabled ? view.KilledBy : null;

    protected override void LateTick()
    {
        var killing = Killing;
        shown.Active = killing != null;
        if (killing == null) return;
        if (killing != told) Tell(told = killing);
        Place(killing, GameCamera.Current!.cameraComp);
    }

    void Tell(GameCamera.DeadlyShot killing)
    {
        var killer = killing.Killer is CharacterHuman he ? Util.GetPlayer(he.uNetId) : null;
        face.SpriteName = killer == null ? NoFace : UIUtil.GetCharIcon(killer, "Slot");
        words.Text = Text(NameAndMetres, killer?.ShownName ?? "", (int)MathF.Round(killing.Metres)).Trim();
    }

    void Place(GameCamera.DeadlyShot killing, Camera view)
    {
        Vector3 head = view.WorldToScreen(killing.Feet + Vector3.UnitY * SoldierHeight);
        Vector3 from = view.WorldToScreen(killing.From), to = view.WorldToScreen(killing.Victim.GetAimTarget(0));
        plate.Active = from.Z > 0 && head.Z > 0;
        badge.Active = plate.Active;
        shot.Object.Active = from.Z > 0 && to.Z > 0;
        if (!plate.Active)
        {
            if (shot.Object.Active) Draw(UIUtil.ConvertPosToUI(from), UIUtil.ConvertPosToUI(to));
            return;
        }
        var place = UIUtil.ConvertPosToUI(from);
        if (killing.IsSeen) place.Y = UIUtil.ConvertPosToUI(head).Y + OverHead;
        if (place.Y > BelowTheNews - OverBadge)         // beside him, or it would hide him
            place = new(place.X + (to.X > from.X ? -Beside : Beside), BelowTheNews - OverBadge, 0);
        badge.LocalPosition = place;
        plate.LocalPosition = badge.LocalPosition + new Vector3(0, OverBadge, 0);
        if (!shot.Object.Active) return;
        var me = UIUtil.ConvertPosToUI(to);
        if (killing.IsSeen) DrawFromEdge(UIUtil.ConvertPosToUI(head), UIUtil.ConvertPosToUI(view.WorldToScreen(killing.Feet)), me);
        else Draw(place, me);
    }

    void DrawFromEdge(Vector3 head, Vector3 feet, Vector3 me)
    {
        const float Broad = .24f, Air = 6;      // half of him, by his height; and pixels
        Vector3 middle = (head + feet) / 2, way = me - middle;
        float high = MathF.Abs(head.Y - feet.Y), share = MathF.Min((high * Broad + Air) / MathF.Abs(way.X), (high / 2 + Air) / MathF.Abs(way.Y));
        shot.Object.Active = share < 1;
        if (share < 1) Draw(middle + way * share, me);
    }

    void Draw(Vector3 from, Vector3 to)
    {
        var way = to - from;
        shot.Object.LocalPosition = from;
        shot.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
        shot.Width = way.Length();
    }
}
