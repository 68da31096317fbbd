using System.Numerics;
using static Game.InView;
using static Game.SignLayout;

namespace Game;

// An enemy who is almost upon me, but not in the picture. At its edge a sign says on which side; who is behind me lights the key that turns round.
public sealed partial class GameUI
{
    const float HeavyCounts = 8, HeavySign = 1.6f;          // so many metres nearer than he is; his mark beside others'
    const float BesideAt = 500;
    static readonly float[] besideHeights = [60, 10, -40, -100, 130, 180];      // on the screen; the last two stand above the others
    const float BelowMap = 80, BelowScore = 30, BelowNews = 180;      // beside a scope the score stands below the map

    [Stored] public SceneObject objBeside;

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
        TurnArrow(foe.position);
    }

    // Down at him; up, where he stands beyond the picture's upper edge, or it would point at the floor before his feet.
    void TurnArrow(Vector3 place)
    {
        const float Waist = 1;
        bool isBelowHim = OnHud(Camera.Main!, place + Vector3.UnitY * Waist).Y > HighestMark + FoeMarkAbove;
        foeArrow.LocalRotation = Rotations.FromEuler(0, 0, isBelowHim ? 90 : -90);
    }

    // Also behind what hides him: so he knows where to go on. Nobody overlooks a boss, and one sign is enough: a name, or that of a task.
    void MarkNextFoe(GameCharacter next)
    {
        objFoe.Active = next.eActorRole != ActorRole.BossMonster && !objZoomPanel.Active && !next.IsNamed && next.Object.Get<TaskMark>() == null;
        if (!objFoe.Active) return;
        foeRing.Active = false;
        foeArrow.Active = true;
        SizeArrow(next);
        var sign = OnHud(Camera.Main!, next.HeadPosition) + Vector3.UnitY * FoeMarkAbove;
        objFoe.LocalPosition = AboveCrossHair(sign with { Y = MathF.Min(sign.Y, HighestMark) });
    }

    // Nobody is warned before the fight begins.
    static bool MayWarn => Registry.IsMultiGamePlayStart;

    // He does not look away from a nearer one whom he knows of; but while he is hit, only from one whom he sees.
    GameActor? UnlessOneIsAhead(CharacterHuman me, GameActor? foe)
    {
        if (foe == null) return null;
        float away = Vector3.Distance(foe.position, me.position);
        foreach (var enemy in me.VisibleEnemies)
            if (enemy != foe && FoesInSight.IsOnMap(enemy) && Vector3.Distance(enemy.position, me.position) < away
                && (LooksThroughScope ? IsInLens(me, enemy) : IsInPicture(enemy))
                && (!uiAttackerDirMark.IsUnderFire || IsInSight(enemy))) return null;
        return foe;
    }

    // In the picture: through a scope, who stands at my soldier's right may be seen at the left.
    static bool IsAtLeft(GameActor other) => Camera.Main!.Object is var eye && Vector3.Dot(other.position - eye.Position, eye.Right) < 0;

    static Todo SideToLook(CharacterHuman me, GameActor other) =>
        SideOf(me, other) == Unseen.Behind ? Todo.LookBehind : IsAtLeft(other) ? Todo.LookLeft : Todo.LookRight;

    void ShowBeside(CharacterHuman? me, GameActor? other)
    {
        bool isShownOut = Advice == Advice.LookAside && objWayMark.Active;      // hurt and in the open
        objBeside.Active = other != null && !isShownOut;
        if (other == null || isShownOut) return;
        bool isLeft = IsAtLeft(other);
        objBeside.LocalPosition = ClearPlace(me!, isLeft ? -1 : 1);
        objBeside.Find("Arrow")!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isLeft ? MathF.PI : 0);
    }

    // It lies on nobody and on no name. Whoever fills the edge of the picture has it beside him.
    Vector3 ClearPlace(CharacterHuman me, int side)
    {
        const float Inwards = 170;
        float before = objBeside.LocalPosition.Y;
        taken.Find(me, Camera.Main!);
        foreach (float x in (ReadOnlySpan<float>)[side * BesideAt, side * (BesideAt - Inwards)])
        {
            if (!Covers(x, before)) return new(x, before, 0);
            foreach (float height in besideHeights) if (!Covers(x, height)) return new(x, height, 0);
        }
        return new(side * BesideAt, before, 0);

        bool Covers(float x, float height)
        {
            const float AboveWeapons = 10;
            if (x > 0 ? height is < AboveWeapons or > BelowNews : height > (LooksThroughScope ? BelowScore : BelowMap)) return true;
            const float HalfWidth = 42, Over = 42, Under = 42, Name = 36;
            return taken.IsOnBody(new(x - HalfWidth, height - Under, x + HalfWidth, height + Over), Name);
        }
    }

    // A place, or the nearest to it that the weapons, the sign beside it, the mark of the way and the ring where he is to throw leave free.
    public Vector3 ClearOfSigns(Vector3 at)
    {
        const float LeftOfLens = -340, OverScore = 180, UnderScore = 20;        // where the score stands beside a scope, and what belongs to it
        if (LooksThroughScope && at.X < LeftOfLens && at.Y is > UnderScore and < OverScore) at.Y = UnderScore;
        const float LeftOfWeapons = 430, OverWeapons = -94;
        if (!Device.Current.Handheld && at.X > LeftOfWeapons) at.Y = MathF.Max(at.Y, OverWeapons);
        if (ThrowAt != null) at = ClearOf(objFoe, at, over: 62, under: 62, broad: 60);
        at = ClearOf(objBeside, at, over: 74, under: 74, broad: 74);
        return ClearOf(objWayMark, at, over: objWayMark.Find("Goal")!.Active ? 78 : 48, under: 62, broad: 48);
    }

    static Vector3 ClearOf(SceneObject sign, Vector3 at, float over, float under, float broad)
    {
        float above = sign.LocalPosition.Y + over, below = sign.LocalPosition.Y - under;
        if (!sign.Active || at.Y <= below || at.Y >= above || MathF.Abs(at.X - sign.LocalPosition.X) > broad) return at;
        return at with { Y = at.Y * 2 > above + below ? above : below };
    }

    // Of whom he knows, at arm's length and with nothing between.
    static bool KnowsOfOneClose(CharacterHuman me)
    {
        foreach (var enemy in me.VisibleEnemies)
            if (FoesInSight.IsOnMap(enemy) && IsNear(me, enemy) && IsOpenBetween(me, enemy)) return true;
        return false;
    }
}
