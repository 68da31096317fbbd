/*
 * Follows the camera's KilledBy record and lays name plate, pin and shot line over the 3D view.
 * LateTick reads the record each frame and hides all while there is none. Tell rewrites the words
 * when the record or its metres change, with told and metresTold as its memory, while Place runs
 * each time because the view moves. Place projects the points, decides which parts may show, and
 * hands the line to DrawFromEdge or DrawFromPin, which both end in Draw.
 */
using System.Numerics;

namespace Game;

// While I lie there: my killer, as long as I see him, else a pin where I last did, and the line from there to me. His name stands above; his face
// is on the card at the foot.
[Order(Order.Default, Order.Markers)]
public sealed class KillerMark : Component
{
    const int NameAndMetres = 28740;
    const float SoldierHeight = 1.85f, HalfAMan = .42f;         // metres
    const float HalfAPin = 16;                                  // pixels

    [Stored] SceneObject shown, plate, pin;
    [Stored] Sprite shot;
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
        // A human is named by the player behind him; if none is found, a GameCharacter gives its
        // Nickname, and anything else an empty name, whose leftover outer blanks Trim removes.
        var killer = killing.Killer is CharacterHuman he ? Util.PlayerBehind(he) : null;
        string name = killer != null ? killer.ShownName : killing.Killer is GameCharacter monster ? monster.Nickname : "";
        words.Text = Text(NameAndMetres, name, metresTold).Trim();
        plate.Get<FitText>()!.Fit();
    }

    void Place(GameCamera.DeadlyShot killing, Camera view)
    {
        Vector3 crown = killing.Feet + Vector3.UnitY * SoldierHeight;
        Vector3 head = view.WorldToScreen(crown), from = view.WorldToScreen(killing.From), to = view.WorldToScreen(killing.Victim.GetAimTarget(0));
        // A point behind the camera has no usable place on the screen, so each part needs its own
        // points in front: Z above 0.
        plate.Active = from.Z > 0 && head.Z > 0;
        pin.Active = plate.Active && !killing.IsShown;
        shot.Object.Active = from.Z > 0 && to.Z > 0;
        Vector3 top = UIUtil.ConvertPosToUI(head), chest = UIUtil.ConvertPosToUI(from), me = UIUtil.ConvertPosToUI(to);
        if (plate.Active) PlaceName(killing.IsShown ? top : chest + Vector3.UnitY * HalfAPin, me);
        if (!shot.Object.Active) return;
        if (!plate.Active) Draw(chest, me);
        else if (killing.IsShown) DrawFromEdge(top, UIUtil.ConvertPosToUI(view.WorldToScreen(killing.Lowest)),
            HalfAMan * Vector3.Distance(top, UIUtil.ConvertPosToUI(view.WorldToScreen(killing.Feet))) / SoldierHeight, me);
        else DrawFromPin(pin.LocalPosition = chest, me);
    }

    // Close below the news it is beside him, away from the line.
    void PlaceName(Vector3 top, Vector3 me)
    {
        const float Over = 18, Beside = 26, Highest = 215;
        // He is named on the side away from the line: with me to his right, side is -1. A head at
        // 190 puts the plate at 208; one at 200 would pass 215, so the plate goes beside him at
        // 182.
        int side = me.X > top.X ? -1 : 1;
        plate.LocalPosition = top.Y + Over <= Highest ? top + Vector3.UnitY * Over
            : new(top.X + side * (Beside + plate.Get<Sprite>()!.Size.X / 2), MathF.Min(top.Y - Over, Highest), 0);
    }

    // It ends beside what is seen of him.
    void DrawFromEdge(Vector3 head, Vector3 lowest, float broad, Vector3 me)
    {
        const float Air = 4;
        Vector3 middle = (head + lowest) / 2, way = me - middle;
        // The share of the way at which the line leaves a box around him, by whichever side it
        // meets first. With broad 21 and way.X 100 that is 25 / 100, so a quarter is left out. Air
        // also keeps the dividend above zero, so a way of 0 gives infinity and the other side
        // decides.
        float high = MathF.Abs(head.Y - lowest.Y), share = MathF.Min((broad + Air) / MathF.Abs(way.X), (high / 2 + Air) / MathF.Abs(way.Y));
        // From 1 on, my own point lies within the box and there is no line to draw.
        shot.Object.Active = share < 1;
        if (share < 1) Draw(middle + way * share, me);
    }

    void DrawFromPin(Vector3 place, Vector3 me)
    {
        // At 64 pixels the line starts a quarter of the way along, at the pin's rim. The floor of
        // 1 avoids dividing by zero, and within 16 pixels the line is hidden.
        float share = HalfAPin / MathF.Max(Vector3.Distance(place, me), 1);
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
