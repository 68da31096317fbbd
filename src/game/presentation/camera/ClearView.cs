using System.Numerics;

namespace Game;

// Keeps the view free of whom the camera cannot avoid. The player's own soldier is not there at all, with the flash of his gun, at a scope, and in
// the moment in which a wall presses the camera into him, or his helmet before the cross-hair. A mate who touches the lens is not shown, nor is an enemy there, who would
// fill the picture, nor a mate close by of whom only the gun would reach into the picture. Nor is a mate close by in the line of fire, or
// who stands in my own soldier or hides him: he goes whole, with his name, and is no ghost over what lies behind him. Through a scope alone
// he who would catch the shot stays half seen. A fallen one is gone while I stand in him.
public sealed class ClearView
{
    const float MateInGlass = .4f, FadeSeconds = .12f;
    const float Pressed = .82f, Free = .95f;        // metres from the eye to a body
    const float BehindHim = 1.3f;                   // the same to an enemy between the lens and my own soldier, whom he cannot shoot at
    const float TooClose = .78f, FarEnough = .88f;     // the same to my own soldier, if he hides what he aims at
    const float Touching = .38f, Parted = .45f;     // and if he does not
    const float Helmet = .19f, FreeAim = .2f;       // metres from its middle; more for each metre of depth
    const float MatePressed = 1.9f, MateFree = 2;       // in between he would be a ghost
    const float ScopePressed = 10;                  // through a scope: nearer, he fills the glass. Who would catch the shot stays half seen
    const float ScopeReach = 30;                    // so far the middle of the glass is kept free
    const float InHim = .3f, BesideHim = .42f;       // metres from the line between the lens and my own soldier
    const float InLine = .35f, OutOfLine = .6f;     // metres from the line of sight to a spine
    const float Gone = .4f, Back = .8f;             // of the way out of both: there he goes, and is there again
    const float CloseBy = 3.2f;                      // metres ahead of the soldier
    const float GunReaches = 3.5f, HalfBody = .4f;      // metres from the eye to him, and from the middle of him to the picture
    const float Hip = .6f;
    const float InFallen = .5f, FreeOfFallen = .7f;     // metres from the line through a fallen one, from head to heel

    sealed class Figure
    {
        public readonly List<Renderer> Parts = [];
        public GameCharacter? Of;
        public float Opacity = 1;
        public bool IsMine;
    }

    readonly List<Figure> figures = [];             // one that shows nobody waits for the next
    readonly BombBeforeLens bomb = new();
    bool isInTheWay;

    public bool ShowsSoldier => !isInTheWay;

    // `halfWidth`: how far the picture reaches to each side, for each metre of depth.
    public void Keep(GameCharacter soldier, Vector3 eye, Vector3 view, bool isAtScope = false, float halfWidth = float.PositiveInfinity)
    {
        bomb.Keep(soldier, eye);
        float reach = Vector3.Dot(soldier.position - eye, view) + CloseBy;
        bool hasFallen = soldier.IsDead();
        var toHim = Spine(soldier, eye.Y) - eye;
        float away = toHim.Length();
        toHim = Vectors.Normalise(toHim);
        bool fires = soldier is CharacterHuman { eActionState: EActionState.Fire };
        isInTheWay = !hasFallen && (isAtScope || away < (isInTheWay ? Parted : Touching)
            || away < (isInTheWay ? FarEnough : TooClose) && HidesAim(soldier, eye, view));
        if (isInTheWay) Begin(soldier, isMine: true);
        if (soldier.teamInfo != null)
        {
            BeginAmong(soldier.teamInfo.actorTeamMember);
            BeginAmong(soldier.teamInfo.enemies);
        }
        foreach (var figure in figures)
            Fade(figure, figure.Of == null ? 1 : Wanted(figure.Of));

        void BeginAmong(List<GameActor> actors)
        {
            foreach (var actor in actors)
                if (actor is CharacterHuman other && other != soldier && Wanted(other) < 1) Begin(other);
        }

        float Wanted(GameCharacter one)
        {
            if (one == soldier) return isInTheWay ? 0 : 1;
            float distance = Vector3.Distance(eye, Spine(one, eye.Y)), room = Ramp(distance, Pressed, Free);
            if (one.IsDead()) return !hasFallen && StandsIn(one, soldier.position, IsLeftOut(one) ? FreeOfFallen : InFallen) ? 0 : room;
            if (!soldier.IsSameTeam(one))
                return distance < (Vector3.Dot(one.position - soldier.position, view) < 0 ? BehindHim : Free) ? 0 : 1;
            if (isAtScope)
            {
                float aside = FromLineOfSight(one, eye, view, ScopeReach);
                return aside < InLine ? MateInGlass : aside < OutOfLine || distance < ScopePressed ? 0 : 1;
            }
            if (distance < GunReaches && IsBesidePicture(Spine(one, eye.Y) - eye)) return 0;
            float besideAim = fires ? Ramp(FromLineOfSight(one, eye, view, reach), InLine, OutOfLine) : 1;
            if (!hasFallen) besideAim = MathF.Min(besideAim, Ramp(FromLineOfSight(one, eye, toHim, away), InHim, BesideHim));
            return MathF.Min(Ramp(distance, MatePressed, MateFree), besideAim) > (IsLeftOut(one) ? Back : Gone) ? 1 : 0;
        }

        bool IsBesidePicture(Vector3 way) =>
            MathF.Abs(Vector3.Dot(way, Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)))) > HalfBody + halfWidth * MathF.Max(.01f, Vector3.Dot(way, view));
    }

    bool IsLeftOut(GameCharacter one)
    {
        foreach (var figure in figures)
            if (figure.Of == one) return figure.Opacity < 1;
        return false;
    }

    static bool StandsIn(GameCharacter fallen, Vector3 place, float near)
    {
        const float Knees = .9f, Storey = 1;        // his legs, for each metre from hip to head
        if (fallen.BodyRenderer is not Puppet { Bones: [var pelvis, ..] }) return false;
        Vector3 hip = pelvis.Position, head = fallen.HeadPosition, feet = hip + (hip - head) * Knees, way = (head - feet) with { Y = 0 };
        float along = Ramp(Vector3.Dot((place - feet) with { Y = 0 }, way), 0, MathF.Max(way.LengthSquared(), .01f));
        return MathF.Abs(hip.Y - place.Y) < Storey && ((place - feet) with { Y = 0 } - way * along).Length() < near;
    }

    static bool HidesAim(GameCharacter soldier, Vector3 eye, Vector3 view)
    {
        var way = soldier.HeadPosition + Vector3.UnitY * Helmet / 2 - eye;
        float depth = Vector3.Dot(way, view);
        return depth > -Helmet && Vector3.Cross(way, view).Length() < Helmet + FreeAim * MathF.Max(0, depth);
    }

    public void Release()
    {
        bomb.Release();
        foreach (var figure in figures) Show(figure, 1);
        isInTheWay = false;
    }

    static float Ramp(float value, float from, float to) => Math.Clamp((value - from) / (to - from), 0, 1);

    // The place between hip and head that is nearest to a height.
    static Vector3 Spine(GameCharacter one, float height)
    {
        Vector3 hip = one.position + Vector3.UnitY * Hip, head = one.HeadPosition;
        return head.Y > hip.Y ? Vector3.Lerp(hip, head, Ramp(height, hip.Y, head.Y)) : head;
    }

    static float FromLineOfSight(GameCharacter one, Vector3 eye, Vector3 view, float reach)
    {
        var nearest = eye + view * Math.Clamp(Vector3.Dot(one.HeadPosition - eye, view), 0, MathF.Max(0, reach));
        return Vector3.Distance(nearest, Spine(one, nearest.Y));
    }

    // With all that he carries.
    void Begin(GameCharacter one, bool isMine = false)
    {
        Figure? unused = null;
        foreach (var figure in figures)
        {
            if (figure.Of == one) return;
            if (figure.Parts.Count == 0) unused = figure;
        }
        if (unused == null) figures.Add(unused = new());
        (unused.Of, unused.IsMine) = (one, isMine);
        one.Object.AllInChildren(unused.Parts);
    }

    // My own goes and comes at once where he is in the way: half seen, he would be a ghost across a quarter of the picture.
    static void Fade(Figure figure, float opacity)
    {
        float step = figure.IsMine ? 1 : Clock.Delta / FadeSeconds;
        Show(figure, Math.Clamp(opacity, figure.Opacity - step, figure.Opacity + step));
    }

    static void Show(Figure figure, float opacity)
    {
        figure.Opacity = opacity;
        foreach (var part in figure.Parts) part.Opacity = opacity;
        if (opacity < 1) return;
        figure.Of = null;
        figure.Parts.Clear();
    }
}
