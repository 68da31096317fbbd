using System.Numerics;
using static Game.COMMAND_STATE;

namespace Game;

// Where he aims, and how steady his hand is.
public partial class MercenaryAIController
{
    const float SniperSpread = .45f;        // of the usual: else no team of snipers reaches its goal in time

    float sawTargetAt;
    Vector3 placeToHit;                 // of the target, or where that was when he vanished
    float ease;                         // since his side was last clearly ahead; less than 0 since it was behind

    float SpreadOfBurst(Weapon weapon)
    {
        bool takesCare = bPvP_Play && weapon.eType == EWeaponType.Sniper;
        float lead = ShareOfLead(), least = MathF.Max(LeastSpread(), spreadAngle * lead);
        float most = spreadAngle * (1 + MathF.Min(lead, 0)) * (1 - Respect());
        var (narrowest, wide) = KeepsHeadsDown;
        return Chance.Game.Range(MathF.Min(MathF.Max(least, most * narrowest), most), most) * wide * (takesCare ? SniperSpread : StrayOf(weapon));
    }

    // Far off a pistol strays, and so does every gun that carries less far than a rifle.
    float StrayOf(Weapon weapon)
    {
        const float Near = 6, Far = 18, Rifle = 100;       // metres; the last is its range
        if (!bPvP_Play || targetChar == null || weapon.fMaxRange >= Rifle) return 1;
        return 1 + (Rifle / weapon.fMaxRange - 1) * Math.Clamp((DistanceTo(targetChar) - Near) / (Far - Near), 0, 1);
    }

    // A round about a bomb is to be decided by the bomb, and not by who has shot faster on the way there: the computer's players keep each other's
    // heads down more than they hit, most of all once it burns. Once a player has fallen and waits for the end they hit sooner. In a match against
    // bots lives would be too short, most of all where everybody is shot at from all sides. Against a person they fight as ever.
    (float Narrowest, float Wide) KeepsHeadsDown
    {
        get
        {
            const float AgainstAll = 1.4f, InTeams = 1.3f;
            if (targetChar == null || targetChar.IsPlayedByPerson) return (0, 1);
            if (!InGameScene.IsNetworked) return (0, Util.IsIndividualPlay() ? AgainstAll : InTeams);
            var mode = Util.GetGameMode<DemolitionMode>();
            if (mode == null) return (0, 1);
            if (PressesOn) return mode.CountdownTime > 0 ? (.25f, 1) : (0, .7f);
            return mode.CountdownTime > 0 ? (.5f, 2.5f) : (0, 1.4f);
        }
    }

    // A side that falls back pulls itself together until it is ahead, and one that runs away grows careless until it is behind: a match among
    // players turns now and then, and stays open to its end. Both sides alike, and never worse than their rank's worst shot or better than
    // its best. A player's very first match turns less, for he shall win it, and his mates never grow careless: he would have to do everything
    // himself. In a demolition a side that is behind grows stronger with each round, and whichever has more men
    // left grows careless, and the other careful: the first to fall does not decide the round. A player's mates keep step with enemies whom he has
    // driven back: else the better he is, the less they can do. Against bots the difficulty alone counts.
    float ShareOfLead()
    {
        const float Most = .3f, AtFirst = .15f, EachRound = .2f, EachMan = .2f, Limit = .6f;      // of the spread
        if (!bPvP_Play || !IsTeamMatchAmongPlayers || GameInfo.Current is not GameInfo match
            || Body.TeamID is not (TeamInfo.TeamPlayerRed or TeamInfo.TeamPlayerBlue)) return 0;
        var (ours, theirs) = (match.teamInfos[Body.TeamID], match.teamInfos[1 - Body.TeamID]);
        int ahead = ours.TeamScore - theirs.TeamScore, turn = 1;        // rounds, or kills
        if (!Util.IsDemolitionModePlay()) (ahead, turn) = (ahead - MeritOf(ours) + MeritOf(theirs), 5);
        if (Math.Abs(ahead) >= turn) ease = Math.Sign(ahead) * (IsSomebodysFirstMatch ? AtFirst : Most);
        if (Util.IsDemolitionModePlay() && ahead < 0 && (HasPerson(ours) || HasPerson(theirs)))
            ease += EachRound * (HasPerson(theirs) && IsSomebodysFirstMatch ? ahead + 1 : ahead);
        float share = ease;
        if (Util.IsDemolitionModePlay()) share = Math.Clamp(share + EachMan * (CountLiving(ours) - CountLiving(theirs)), -Limit, Limit);
        return !HasPerson(ours) ? share : Util.IsDemolitionModePlay() ? -MathF.Abs(share) : MathF.Min(share, 0);
    }

    static int CountLiving(TeamInfo side)
    {
        int living = 0;
        foreach (var actor in side.actorPlayers)
            if (actor is GameCharacter soldier && !soldier.IsDead()) living++;
        return living;
    }

    static bool HasPerson(TeamInfo side)
    {
        foreach (var actor in side.actorPlayers)
            if (actor is CharacterHuman player && player != null && player.IsPlayedByPerson) return true;
        return false;
    }

    // As kills that his side keeps: what a player has done is not taken back.
    static int MeritOf(TeamInfo side)
    {
        const int Most = 4;
        int merit = 0;
        foreach (var actor in side.actorPlayers)
            if (actor is CharacterHuman player && player != null && !player.IsAIPlayerActor()) merit += Math.Max(0, player.kill - player.death) / 2;
        return Math.Min(merit, Most);
    }

    // Now and then all shots of a beginner's burst would hit. A player is spared that: in full at first, then each kill of his takes half
    // of the mercy, and each death gives back a third.
    float LeastSpread()
    {
        const float SteadyHand = 4.75f, Sparing = 2.65f;    // degrees: whose hand strays no more spares nobody; and how many for each above
        if (!bPvP_Play || targetChar is not CharacterHuman player || player.IsAIPlayerActor()) return 0;
        float mercy = Math.Clamp(1 - player.kill / 2f + player.death / 3f, 0, 1);
        return Math.Clamp((spreadAngle - SteadyHand) * Sparing * mercy, 0, spreadAngle);
    }

    // From his third match on the name of one who kills far more often than he falls goes before him: they take him in earnest from the first shot.
    // The host's client knows only its own player's matches.
    static float Renown(GameActor? target)
    {
        const float Even = 1.5f, Feared = 3.5f;     // kills a death
        if (!InGameScene.IsNetworked || target is not CharacterHuman { IsPlayedByPerson: true } || target != Registry.MyCharacter) return 0;
        var past = PopPvPUserInfo.PvP_MyInfo;
        return Math.Clamp((past.KillsADeath - Even) / (Feared - Even), 0, 1) * Math.Clamp((past.Played - 1) / 2f, 0, 1);
    }

    // Whoever kills and does not fall is worth a careful aim, a newcomer too: else he has no fight.
    float Respect()
    {
        const float Most = .4f, Even = 1, Feared = 4, FearedInRounds = 2;       // of the spread; the others are kills more than deaths
        if (!bPvP_Play || !InGameScene.IsNetworked || targetChar is not CharacterHuman soldier || soldier.IsAIPlayerActor()) return 0;
        return Most * MathF.Max(Renown(soldier), Math.Clamp((soldier.kill - soldier.death - Even) / (Util.IsDemolitionModePlay() ? FearedInRounds : Feared), 0, 1));
    }

    public void UpdateTargetPosition()
    {
        bool attacks = State(AttackState).bStateOccur;
        if (!attacks && !State(SkillState).bStateOccur) return;
        var target = IsFairGame(targetChar) && !IsLeftToPlayer(targetChar) ? targetChar : TakeNextTarget();
        if (target == null) End(AttackState);
        else if (attacks && IsUponTarget) StrikeDown(target);
        else if (attacks && bPvP_Play) FireWhereSeen(target);
        else if (attacks ? IsOutToFire : UsesSkillOnEnemy) AimAt(PartToHit(target));
    }

    Vector3 PartToHit(GameCharacter target) =>
        targetCharAimPositionTr != null && targetCharAimPositionTr.Active ? targetCharAimPositionTr.Position
        : IsAtBomb(target) && OpenPart(target) is { } open ? open : target.GetAimTarget(SparesHeadOf(target) ? target.aimTargetTr.Length - 1 : -1);

    // For a moment he fires on where his enemy has vanished: he does not follow him through the wall. Round a bomb he keeps heads down for longer.
    // Then he is ready for whoever shows himself.
    void FireWhereSeen(GameCharacter target)
    {
        const float Steady = 2;                        // degrees: whoever defuses kneels still, and can only be stopped now
        const float Moment = .41f, RoundBomb = 1.51f;     // seconds; between two frames, or rounding would tell one match from its repetition
        if (!CheckTargetCollision(target, false)) (sawTargetAt, placeToHit) = (Clock.Now, PartToHit(target));
        else if (!Body.IsCopy && Clock.Now > sawTargetAt + (goal is DemolitionBomb ? RoundBomb : Moment))
        {
            End(AttackState);
            State(AttackState).bEnable = true;
            return;
        }
        if (!IsOutToFire) return;
        if (Defuses(target)) HoldSteady(Steady);
        AimAt(PastTheUnaware(target, placeToHit));
    }

    // Chest to chest there is no rest between two bursts: one of them falls. In a match against bots guns are strong enough for that anyway.
    bool IsUponTarget => InGameScene.IsNetworked && HasTargetAtArmsLength;

    bool HasTargetAtArmsLength => bPvP_Play && IsFairGame(targetChar) && DistanceTo(targetChar) < ArmsLength && SeesTarget();

    // Nearly every round sits.
    void StrikeDown(GameCharacter target)
    {
        const float SureHand = 2;       // degrees
        if (!IsOutToFire) return;
        HoldSteady(SureHand);
        AimAt(PastTheUnaware(target, IsAtBomb(target) ? PartToHit(target) : target.HeadPosition));
    }

    void HoldSteady(float most)
    {
        if (Body.currentWeapon is var weapon && weapon != null) weapon.fSpreadAngle = MathF.Min(weapon.fSpreadAngle, most);
    }

    // In cover he does not turn with his enemy, nor to treat his own wounds.
    bool IsOutToFire => pHuman == null || pHuman.eActionState == EActionState.Fire;
    bool UsesSkillOnEnemy => Skills.SkillInUse is var skill && skill != null && !skill.IsForOwnSide;

    GameCharacter? TakeNextTarget()
    {
        var before = targetChar;
        var next = GetTargetMonster();
        if (next != null && next != before && pHuman != null) pHuman.TellWhomHeFights();
        return next;
    }

    protected void AimAt(Vector3 point)
    {
        if (Body.currentWeapon == null) return;
        var start = StartOfShot(Body.currentWeapon.GetBulletSpawnPosition(), point);
        if (bPvP_Play && pHuman != null && targetChar != null && pHuman.OverTheEdge(targetChar) is { } over) (start, point) = over;
        var direction = Vectors.Normalise(point - start);
        Body.SetWeaponTarget(start, point, direction);
        if (Body.IsMyPlayerActor()) Body.RotateViewLookAt(point, false, false);        // whoever watches him play looks where he aims
        if (pHuman == null) return;
        var level = direction with { Y = 0 };
        float pitch = Vectors.Angle(direction, level) + pHuman.AimOffsetAdj.Y;
        if (Body.Animator != null) Body.Animator.SetFloat("AimPitch", pHuman.GetPitchRatio(direction.Y > 0 ? -pitch : pitch));
        Body.Object.Forward = Vector3.Transform(level, Rotations.About(Vector3.UnitY, pHuman.AimOffsetAdj.X));
    }

    // The muzzle. But at arm's length that is beside his enemy or beyond him, and he would turn away to aim from there:
    // then it is on the way from his shoulder, a little before his enemy.
    Vector3 StartOfShot(Vector3 muzzle, Vector3 point)
    {
        const float Barrel = 1.4f, BeforeHim = .45f;
        var shoulder = Body.position + Body.Aside + Vector3.UnitY * correctionEyePoint;
        var way = point - shoulder;
        float length = way.Length();
        bool isOverHisCover = IsAtBomb(targetChar) && Vector3.Dot(way, point - muzzle) > 0 && LineOfSight.IsFreeToShoot(muzzle, point);
        return length > Barrel + BeforeHim || isOverHisCover ? muzzle : shoulder + way * MathF.Max(0, 1 - BeforeHim / length);
    }
}
