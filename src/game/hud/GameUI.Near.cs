using System.Numerics;
using static Game.InView;

namespace Game;

// An enemy who is almost upon me, but not in the picture. At its edge a sign says on which side; who is behind me lights the key that turns round.
public sealed partial class GameUI
{
    const float HeavyCounts = 8, HeavySign = 1.6f;          // so many metres nearer than he is; his mark beside others'
    const float StillUponMe = 10;                           // metres; of whom the map shows, as far as arms reach
    const float EyesAbove = 1.5f;                           // metres above the ground: whoever ducks behind low cover soon rises
    const float Uncovered = .8f;                            // of half the picture's width: farther out he is cut off, or below the buttons
    const float BesideAt = 500;
    static readonly float[] besideHeights = [60, 10, -40, -100, 130, 180];      // on the screen; the last two stand above the others
    const float BelowMap = 80, BelowNews = 180;

    [Stored] public SceneObject objBeside;

    CharacterHuman? uponMe;
    GameCharacter? nextFoe;         // in an act, the nearest whom he has before him
    float lostFightAt, facedFoeAt = float.NegativeInfinity;

    // What leads on would hang before his enemies: it waits until there is none in sight.
    public bool IsWayCalm => Clock.Now > facedFoeAt + 1.5f;

    void NoteFight()
    {
        if (SeesFoe || DynamicUI.instance != null && DynamicUI.instance.AimTarget) facedFoeAt = Clock.Now;
        else if (nextFoe != null && IsClear(nextFoe.HeadPosition)) facedFoeAt = Clock.Now;
    }

    // In an act, where no ways are told: the nearest enemy, once he has looked away from all of them for a while.
    GameCharacter? FightHeMisses()
    {
        const float Patience = 2.5f;
        var me = LevelTask.Current != null && IsFighting && objMainPanel.Get<Panel>()!.Alpha > 0 && MySoldier is CharacterHuman { bLockInput: false } soldier
            && soldier.currentCamera != null ? soldier : null;
        nextFoe = me == null ? null : Nearest(me, inPicture: true);
        var missed = me == null || nextFoe != null || me.IsMoving() ? null : Nearest(me, inPicture: false);
        if (missed == null) lostFightAt = Clock.Now;
        return Clock.Now > lostFightAt + Patience ? missed : null;
    }

    static GameCharacter? Nearest(CharacterHuman me, bool inPicture)
    {
        GameCharacter? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not GameCharacter enemy || enemy == null || enemy.IsDead() || IsInPicture(enemy) != inPicture) continue;
            float away = Vector3.Distance(enemy.position, me.position) - (IsHeavy(enemy) ? HeavyCounts : 0);
            if (away < least) (nearest, least) = (enemy, away);
        }
        return nearest;
    }

    static bool IsHeavy(GameActor enemy) => enemy is CharacterBot { isHeavy: true };

    void SizeArrow(GameActor foe)
    {
        const float Below = -20, Higher = 16;       // as the template has it, and so that it leaves his head free
        (foeArrow.LocalScale, foeArrow.LocalPosition) = IsHeavy(foe) ? (Vector3.One * HeavySign, Vector3.UnitY * (Below + Higher)) : (Vector3.One, Vector3.UnitY * Below);
    }

    // Also behind what hides him: so he knows where to go on. Nobody overlooks a boss, and one sign is enough: a name, or that of a task.
    void MarkNextFoe(GameCharacter next)
    {
        objFoe.Active = next.eActorRole != ActorRole.BossMonster && !objZoomPanel.Active && !next.IsNamed && next.Object.Get<TaskMark>() == null;
        if (!objFoe.Active) return;
        foeWords.Active = foeRing.Active = false;
        foeArrow.Active = true;
        SizeArrow(next);
        var sign = OnHud(Camera.Main!, next.HeadPosition) + Vector3.UnitY * FoeMarkAbove;
        objFoe.LocalPosition = AboveCrossHair(sign with { Y = MathF.Min(sign.Y, HighestMark) });
    }

    // Through the scope he sees nobody: the nearest whom he would see if he turned to him, or else the nearest.
    CharacterHuman? SoughtThroughScope(CharacterHuman me)
    {
        const float Covered = 60, Followed = 8;         // metres that count for it
        CharacterHuman? best = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            float effort = Vector3.Distance(enemy.position, me.position) - (enemy == sought ? Followed : 0);
            if (effort < least && !IsOpenBetween(me, enemy)) effort += Covered;
            if (effort < least) (best, least) = (enemy, effort);
        }
        return best;
    }

    static bool IsAheadOfLens(CharacterHuman enemy) =>
        Camera.Main is var view && view!.WorldToScreen(enemy.HeadPosition).Z > 0 && MathF.Abs(OnHud(view, enemy.HeadPosition).X) < Lens;

    // Nobody is warned before the fight begins.
    static bool MayWarn => Registry.IsMultiGamePlayStart;

    // He does not turn his back to a nearer one whom he knows of.
    static GameActor? UnlessOneIsAhead(CharacterHuman me, GameActor? foe)
    {
        if (SideOf(me, foe) != Unseen.Behind) return foe;
        float away = Vector3.Distance(foe!.position, me.position);
        foreach (var enemy in me.VisibleEnemies)
            if (IsOnMap(enemy) && MathF.Cos(Angle(me, enemy)) > 0
                && Vector3.Distance(enemy.position, me.position) < away) return null;
        return foe;
    }

    // Whoever he is warned of: else the map would seem to say the contrary.
    void ShowOnMap(GameActor? other)
    {
        if (other is not CharacterHuman enemy || enemy.IsCloacking()) return;
        seenAt[enemy] = Clock.Now;
        if (enemy.Marker != null) enemy.Marker.Active = true;
    }

    static bool IsAtLeft(GameCharacter me, GameActor other) => MathF.Sin(Angle(me, other)) > 0;

    void ShowBeside(CharacterHuman? me, GameActor? other)
    {
        objBeside.Active = other != null;
        if (other == null) return;
        bool isLeft = IsAtLeft(me!, other);
        objBeside.LocalPosition = ClearPlace(me!, isLeft ? -1 : 1);
        var plate = objBeside.Find("Plate")!;
        plate.Active = SideOf(me!, other) == Unseen.Behind && (KnowsTheGame || !SearchesInVain);      // left and right the arrow says, and what he seeks a line
        objBeside.Find("Arrow")!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isLeft ? MathF.PI : 0);
    }

    // It lies on nobody and on no name. Whoever fills the edge of the picture has it beside him.
    Vector3 ClearPlace(CharacterHuman me, int side)
    {
        const float Inwards = 170;
        float before = objBeside.LocalPosition.Y;
        FindBodies(me, Camera.Main!);
        foreach (float x in (ReadOnlySpan<float>)[side * BesideAt, side * (BesideAt - Inwards)])
        {
            if (!Covers(x, before)) return new(x, before, 0);
            foreach (float height in besideHeights) if (!Covers(x, height)) return new(x, height, 0);
        }
        return new(side * (BesideAt - Inwards), before, 0);

        bool Covers(float x, float height)
        {
            const float AboveWeapons = 10;
            if (x > 0 ? height is < AboveWeapons or > BelowNews : height > BelowMap) return true;
            const float HalfWidth = 75, Over = 42, Under = 80, Name = 36;
            foreach (var body in bodies)
                if (body.Left < x + HalfWidth && body.Right > x - HalfWidth && body.Low < height + Over && body.High + Name > height - Under) return true;
            return false;
        }
    }

    // A place, or the nearest to it that the sign beside it and the mark of the way leave free.
    public Vector3 ClearOfSigns(Vector3 at)
    {
        at = ClearOf(objBeside, at, over: 86, under: 122, broad: 150);
        bool hasWords = objWayMark.Find("Plate")!.Active;
        return ClearOf(objWayMark, at, over: hasWords ? 78 : 48, under: 62, broad: hasWords ? 90 : 48);
    }

    static Vector3 ClearOf(SceneObject sign, Vector3 at, float over, float under, float broad)
    {
        float above = sign.LocalPosition.Y + over, below = sign.LocalPosition.Y - under;
        if (!sign.Active || at.Y <= below || at.Y >= above || MathF.Abs(at.X - sign.LocalPosition.X) > broad) return at;
        return at with { Y = at.Y * 2 > above + below ? above : below };
    }

    // The nearest. Nobody, while I can see another about as near.
    CharacterHuman? UnseenUponMe(CharacterHuman me)
    {
        CharacterHuman? nearest = null;
        const float AboutAsNear = .5f;
        float least = float.PositiveInfinity, seen = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            float away = Vector3.Distance(enemy.position, me.position);
            if (away > (IsOnMap(enemy) ? ArmsLength : enemy == uponMe ? StillUponMe : UponMe)) continue;
            if (!IsInPicture(enemy))
            {
                if (away < least && (enemy == uiAttackerDirMark.Shooter || IsOpenBetween(me, enemy))) (nearest, least) = (enemy, away);
            }
            else if (away < seen && IsInSight(enemy)) seen = away;
        }
        return least < seen * AboutAsNear ? nearest : null;
    }

    static bool IsOnMap(CharacterHuman enemy) => enemy.Marker != null && enemy.Marker.Active;

    // Of whom he knows, at arm's length and with nothing between.
    static bool KnowsOfOneClose(CharacterHuman me)
    {
        foreach (var enemy in me.VisibleEnemies)
            if (IsOnMap(enemy) && IsNear(me, enemy) && IsOpenBetween(me, enemy)) return true;
        return false;
    }

    // Whether he stands within its width: looking down, I still know that he is before me.
    static bool IsInPicture(GameActor enemy)
    {
        var view = Camera.Main!;
        Vector3 ahead = Vectors.Normalise(view.Object.Forward with { Y = 0 }), way = enemy.position - view.Object.Position;
        float depth = Vector3.Dot(way, ahead), aside = MathF.Abs(Vector3.Dot(way, view.Object.Right));
        return depth > 0 && aside < depth * Uncovered * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) * Screen.Width / Screen.Height;
    }

    static bool IsOpenBetween(CharacterHuman me, CharacterHuman enemy) =>
        LineOfSight.IsFree(me.position + Vector3.UnitY * EyesAbove, enemy.position + Vector3.UnitY * EyesAbove);
}
