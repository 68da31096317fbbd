using System.Numerics;
using static Game.InView;

namespace Game;

// Where signs and their words lie: on nobody, off the cross-hair, and clear of all that is being read.
public sealed partial class GameUI
{
    const float HighestMark = 190, Shoulders = .4f;      // on the screen; metres from the middle of a body to its side
    const float Widest = 630, Breath = 1.1f;        // from the middle of the screen; the mark grows and shrinks

    readonly List<Area> bodies = [];        // on the screen: a mark on somebody would seem to mean him; and lines that are being read

    // `besideEnemies`: what is to stay free beside and above each. A sign of what is out of the picture would seem to be his.
    void FindBodies(GameCharacter me, Camera view, float besideEnemies = 0)
    {
        bodies.Clear();
        bodies.Add(BodyOf(me, view) with { Low = -360 });
        AddBodies(me.teamInfo?.actorPlayers ?? [], me, view);
        AddBodies(me.teamInfo?.enemies ?? [], me, view, besideEnemies);
        AddLine(controller.objNoCover);
        AddLine(GetUIWnd(eUIWndType.SimpleNotice)!.Object);
        AddLine(uiNews.Object);
        if (objFunctional.Find("Start")!.ActiveInTree) bodies.Add(banner);
        if (objCombo.Active) bodies.Add(combo);
        if (objKillMark.Active) bodies.Add(KillMarkArea);
        AddLine(objMsgBoard);
        AddLine(objGreatBoard);
    }

    Area KillMarkArea => objKillMark.LocalPosition is var at
        ? new(at.X + killMark.Left, at.Y + killMark.Low, at.X + killMark.Right, at.Y + killMark.High) : default;

    void AddLine(SceneObject line)
    {
        if (!line.ActiveInTree || line.Get<Panel>()!.Alpha == 0) return;
        var (at, half) = (UiRoot!.Locate(line), line.Get<Sprite>()!.Size / 2);
        bodies.Add(new(at.X - half.X, at.Y - half.Y, at.X + half.X, at.Y + half.Y));
    }

    void AddBodies(List<GameActor> actors, GameCharacter me, Camera view, float beside = 0)
    {
        const float Range = 30;
        foreach (var actor in actors)
            if (actor is CharacterHuman other && other != me && !other.IsDead() && Vector3.Distance(other.position, view.Object.Position) < Range
                && view.WorldToScreen(other.HeadPosition).Z > 0) bodies.Add(BodyOf(other, view, beside));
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

    static readonly Area killMark = new(-130, -70, 130, 30);        // with its word

    static readonly Area combo = new(470, 64, 640, 128), banner = new(-170, 120, 170, 215);

    const float WeaponsLeft = 420, WeaponsTop = -88;

    // Ways and health, items and weapons with the box that counts a reload.
    static readonly Area[] takenWithKeys = [.. takenAnyway, new(-640, -360, -400, -215), new(WeaponsLeft, -360, 640, WeaponsTop)];

    static readonly Area[] takenForFingers = [.. takenAnyway, new(-640, -360, -420, -150), new(370, -360, 640, -150), new(230, -360, 370, -285)];

    readonly record struct Area(float Left, float Low, float Right, float High)
    {
        const float Aside = 32, Over = 54, Below = 42;      // of the mark, with its arrow and its words

        public bool Meets(Vector3 mark) => mark.X > Left - Aside && mark.X < Right + Aside && mark.Y > Low - Below && mark.Y < High + Over;

        public Vector3 Exit(Vector3 mark, int side) => side switch
        {
            0 => mark with { X = Left - Aside },
            1 => mark with { X = Right + Aside },
            2 => mark with { Y = High + Over },
            _ => mark with { Y = Low - Below },
        };
    }

    static Area BodyOf(GameCharacter one, Camera view, float beside = 0)
    {
        Vector3 head = OnHud(view, one.HeadPosition), shoulder = OnHud(view, one.HeadPosition + view.Object.Right * Shoulders);
        float wide = MathF.Abs(shoulder.X - head.X);
        return new(head.X - wide - beside, OnHud(view, one.position).Y, head.X + wide + beside, head.Y + wide / 2 + beside);
    }

    // The nearest one that nothing else takes; of two that are as near, that where it is already.
    Vector3 FreePlaceFor(Vector3 wanted, Vector3 before, bool isOfGround)
    {
        const float EdgeX = 590, EdgeY = 310, WorthStaying = .5f, OverNothing = 250;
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
                if (isOfGround) way += MathF.Max(exit.Y - wanted.Y, 0);       // beside me it still lies on the ground
                if (way < least && isOfGround && !LiesOnSomething(exit)) way += OverNothing;
                bool isInPicture = exit.X > leftmost && exit.X < rightmost && MathF.Abs(exit.X) < EdgeX && MathF.Abs(exit.Y) < EdgeY;
                if (way < least && isInPicture && !IsTaken(exit)) (best, least) = (exit, way);
            }
        }
    }

    // Moved aside, the mark of a way would else hang over the sea, in the sky or on a house far behind its goal.
    bool LiesOnSomething(Vector3 mark)
    {
        const float Beyond = 5;
        var (eye, way) = Camera.Main!.ScreenRay(UIUtil.ToScreen(mark - Vector3.UnitY * MarkSize));
        return Physics.Ray(eye, way, out _, markedAway + Beyond, GameRayCheckLayer.GroundLayerMask);
    }

    bool IsTaken(Vector3 mark)
    {
        foreach (var body in bodies)
            if (body.Meets(mark)) return true;
        foreach (var area in Taken)
            if (area.Meets(mark)) return true;
        return false;
    }

    // `number`: in its words; it stays as long as they do.
    static void SetWords(SceneObject plate, int text, int? number = null)
    {
        var words = plate.Find("Words")!.Get<Label>()!;
        int id = number != null ? -(text * 100 + number.Value) : text;         // else the label would take the bare text when it starts
        if (words.iLanguageTableIndex == id) return;
        words.iLanguageTableIndex = id;
        words.Text = number != null ? Text(text, number.Value) : Text(text);
    }

    static void PutRing(SceneObject ring, Vector3 place)
    {
        var at = OnHud(Camera.Main!, place);
        ring.LocalPosition = at with { Y = Math.Clamp(at.Y, -HighestMark, HighestMark), Z = 0 };
    }

    // The ring lies where he is to aim, and its words beside it, on nobody and off the cross-hair.
    void RingPlace(CharacterHuman me, SceneObject ring, SceneObject words, Vector3 place)
    {
        const float HalfALine = 15;
        PutRing(ring, place);
        FindBodies(me, Camera.Main!);
        float before = words.LocalPosition.Y;
        if (Array.IndexOf(wordsFromRing, before) < 0 || !IsFree(before)) before = Array.Find(wordsFromRing, IsFree);
        KeepInPicture(ring, words, before == 0 ? wordsFromRing[0] : before);

        bool IsFree(float height)
        {
            Vector3 middle = ring.LocalPosition + Vector3.UnitY * height;
            float half = words.Get<Widget>()!.Size.X / 2;
            if (DisturbsAim(words, height)) return false;
            foreach (var body in bodies)
                if (body.Left < middle.X + half && body.Right > middle.X - half && body.Low < middle.Y + HalfALine && body.High > middle.Y - HalfALine) return false;
            return true;
        }
    }

    // Or so close to it that they disturb who aims.
    static bool DisturbsAim(SceneObject words, float height)
    {
        const float Clear = 40;
        var (mark, half) = (words.Parent!.LocalPosition, words.Get<Widget>()!.Size / 2);
        return MathF.Abs(mark.X + words.LocalPosition.X) < Clear + half.X && MathF.Abs(mark.Y + height) < Clear + half.Y;
    }

    static readonly float[] wordsFromRing = [40, 58, -40, -58, 90, 125];

    // Its words; the mark itself stays where it is. To the right they end at the weapons, with the box that counts a reload.
    static void KeepInPicture(SceneObject mark, SceneObject plate, float? height = null)
    {
        plate.Get<FitText>()!.Fit();
        float at = mark.LocalPosition.X, most = MathF.Max(0, Widest - plate.Get<Widget>()!.Size.X / 2 * Breath);
        var (high, half) = (height ?? plate.LocalPosition.Y, plate.Get<Widget>()!.Size / 2);
        float right = !Device.Current.Handheld && mark.LocalPosition.Y + high - half.Y < WeaponsTop ? WeaponsLeft - half.X : most;
        plate.LocalPosition = new(Math.Clamp(at, -most, MathF.Min(right, most)) - at, high, 0);
    }

    static Vector3 AboveCrossHair(Vector3 sign)
    {
        const float Clear = 44, Above = 64;
        return MathF.Abs(sign.X) < Clear && MathF.Abs(sign.Y) < Clear ? sign with { Y = Above } : sign;
    }

    // Whoever stands in the dark round the lens is not seen: the sign stays at its rim, and its arrow points to him. `seen`: of whom some is in it.
    static void PointOutOfLens(SceneObject sign, bool isThroughScope, Vector3? seen)
    {
        var at = sign.LocalPosition;
        bool isOutside = isThroughScope && at.Length() > Rim;
        if (isOutside) sign.LocalPosition = at * (Rim / at.Length());
        PointArrow(sign, !isOutside ? -Vector3.UnitY : Vectors.Normalise(seen is { } body ? (body - sign.LocalPosition) with { Z = 0 } : at));
    }

    static void PointArrow(SceneObject sign, Vector3 way)
    {
        const float ArrowAt = 20;
        var arrow = sign.Find("Below")!;
        arrow.LocalPosition = way * ArrowAt;
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }

    // On the screen.
    static float HalfAHead(Camera view, Vector3 head) => OnHud(view, head + Vector3.UnitY * .22f).Y - OnHud(view, head).Y;

    static Vector3 BesideHead(GameCharacter one, Camera view, Vector3 sign)
    {
        const float HalfASign = 18, StillHis = 90;      // farther from the enemy's head it would mean nobody
        var body = BodyOf(one, view);
        float middle = (body.Left + body.Right) / 2, clear = (body.Right - body.Left) / 4 + HalfASign;
        if (sign.Y < body.Low || sign.Y > body.High + HalfASign || MathF.Abs(sign.X - middle) > clear) return sign;
        float free = sign.X < middle ? middle - clear : middle + clear;
        return MathF.Abs(free - sign.X) > StillHis ? sign : sign with { X = free };
    }
}
