using System.Numerics;
using static Game.InView;

namespace Game;

// What no sign may lie on: people, the cross-hair, the fixed parts of the display, and all that is being read.
public sealed class TakenPlaces(GameUI hud)
{
    const float Shoulders = .4f;        // metres from the middle of a body to its side

    readonly List<Area> bodies = [];        // on the screen: a mark on somebody would seem to mean him; and lines that are being read

    // `besideEnemies`: what is to stay free beside and above each. A sign of what is out of the picture would seem to be his.
    public void Find(GameCharacter me, Camera view, float besideEnemies = 0)
    {
        bodies.Clear();
        bodies.Add(BodyOf(me, view) with { Low = -360 });
        if (me.currentWeapon is var gun && gun != null && gun.trFireStart != null) AddGun(OnHud(view, gun.trFireStart.Position));
        AddBodies(me.teamInfo?.actorPlayers ?? [], me, view);
        AddBodies(me.teamInfo?.enemies ?? [], me, view, besideEnemies);
        AddLine(hud.controller.objNoCover);
        AddLine(hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object);
        AddLine(hud.uiNews.Object);
        AddLine(hud.objNext);
        if (HasBanner) bodies.Add(banner);
        AddLine(hud.GameItemBoxEffectText.Object.Find("Ground")!);
    }

    // At the start.
    public bool HasBanner => hud.objFunctional.Find("Start")!.ActiveInTree;

    // From its muzzle to his body.
    void AddGun(Vector3 muzzle)
    {
        const float Thick = 10;
        var my = Mine;
        float middle = (my.Low + my.High) / 2;
        bodies.Add(new(MathF.Min(muzzle.X, my.Left), MathF.Min(muzzle.Y, middle) - Thick, MathF.Max(muzzle.X, my.Right), MathF.Max(muzzle.Y, middle) + Thick));
    }

    void AddLine(SceneObject line)
    {
        if (!line.ActiveInTree || line.Get<Panel>() is var panel && panel != null && panel.Alpha == 0) return;
        var (ground, at) = (line.Get<Sprite>()!, GameUI.UiRoot!.Locate(line));
        var half = ground.Size / 2;
        at += new Vector3((new Vector2(.5f) - ground.Pivot.Share()) * ground.Size, 0);
        bodies.Add(new(at.X - half.X, at.Y - half.Y, at.X + half.X, at.Y + half.Y));
    }

    void AddBodies(List<GameActor> actors, GameCharacter me, Camera view, float beside = 0)
    {
        const float Range = 30;
        foreach (var actor in actors)
            if (actor is CharacterHuman other && other != me && !other.IsDead() && Vector3.Distance(other.position, view.Object.Position) < Range
                && view.WorldToScreen(other.HeadPosition).Z > 0) bodies.Add(BodyOf(other, view, beside));
    }

    // My own soldier.
    public Area Mine { get => bodies[0]; set => bodies[0] = value; }

    // `name`: how high the names over their heads are, if they are to stay free too.
    public bool IsOnBody(Area sign, float name = 0)
    {
        foreach (var body in bodies)
            if (sign.Lies(body with { High = body.High + name })) return true;
        return false;
    }

    // From the middle of the screen.
    static Area[] Taken => Device.Current.Handheld ? takenForFingers : takenWithKeys;

    static readonly Area[] takenAnyway =
    [
        new(-45, -45, 45, 45),
        new(-640, 130, -440, 360),      // map
        new(-260, 232, 260, 360),       // clock and messages
        new(330, 186, 640, 360),        // buttons, kills and praise for them
    ];

    static readonly Area banner = new(-170, 120, 170, 215);

    // Ways and health with the shield beside it, items and weapons with the box that counts a reload.
    static readonly Area[] takenWithKeys = [.. takenAnyway, new(-640, -360, -400, -215), new(-400, -360, -276, -288), new(420, -360, 640, -88)];

    static readonly Area[] takenForFingers = [.. takenAnyway, new(-640, -360, -420, -150), new(370, -360, 640, -150), new(230, -360, 370, -285)];

    public readonly record struct Area(float Left, float Low, float Right, float High)
    {
        const float Aside = 32, Over = 54, Below = 42;      // of the mark, with its arrow and what waits there

        public bool Lies(Area on) => on.Left < Right && on.Right > Left && on.Low < High && on.High > Low;

        public bool Meets(Vector3 mark) => mark.X > Left - Aside && mark.X < Right + Aside && mark.Y > Low - Below && mark.Y < High + Over;

        public Vector3 Exit(Vector3 mark, int side) => side switch
        {
            0 => mark with { X = Left - Aside },
            1 => mark with { X = Right + Aside },
            2 => mark with { Y = High + Over },
            _ => mark with { Y = Low - Below },
        };
    }

    public static Area BodyOf(GameCharacter one, Camera view, float beside = 0)
    {
        Vector3 head = OnHud(view, one.HeadPosition), shoulder = OnHud(view, one.HeadPosition + view.Object.Right * Shoulders);
        float wide = MathF.Abs(shoulder.X - head.X);
        return new(head.X - wide - beside, OnHud(view, one.position).Y, head.X + wide + beside, head.Y + wide / 2 + beside);
    }

    // The nearest one that nothing else takes, between `left` and `right`; of two that are as near, that where it is already.
    // `away`: how many metres it is to what the mark lies on, if that is the ground.
    public Vector3 FreePlaceFor(Vector3 wanted, Vector3 before, float left, float right, float? away)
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
                if (away != null) way += MathF.Max(exit.Y - wanted.Y, 0);       // beside me it still lies on the ground
                if (way < least && away != null && !LiesOnSomething(exit, away.Value)) way += OverNothing;
                bool isInPicture = exit.X > left && exit.X < right && MathF.Abs(exit.X) < EdgeX && MathF.Abs(exit.Y) < EdgeY;
                if (way < least && isInPicture && !IsTaken(exit)) (best, least) = (exit, way);
            }
        }
    }

    // Moved aside, the mark of a way would else hang over the sea, in the sky or on a house far behind its goal.
    static bool LiesOnSomething(Vector3 mark, float away)
    {
        const float Beyond = 5;
        var (eye, way) = Camera.Main!.ScreenRay(UIUtil.ToScreen(mark - Vector3.UnitY * WayMark.Size));
        return Physics.Ray(eye, way, out _, away + Beyond, GameRayCheckLayer.GroundLayerMask);
    }

    public static bool IsBelowDisplay(Vector3 place)
    {
        foreach (var area in Taken.AsSpan(1))        // the first is the cross-hair
            if (place.X > area.Left && place.X < area.Right && place.Y > area.Low && place.Y < area.High) return true;
        return false;
    }

    public bool IsTaken(Vector3 mark)
    {
        foreach (var body in bodies)
            if (body.Meets(mark)) return true;
        foreach (var area in Taken)
            if (area.Meets(mark)) return true;
        return false;
    }
}
