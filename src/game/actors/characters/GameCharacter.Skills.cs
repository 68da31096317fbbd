using System.Numerics;

namespace Game;

// The character's skills, and where they strike.
public partial class GameCharacter
{
    const float ChestHeight = 1.4f;
    const int LineOfFirePoint = 1;              // among the aim points
    const int Unlimited = -1, NoSerial = -1;

    public readonly ovSkillManager skillManager = new();
    public SkillSound? ovSkillSound;
    public bool bInitSkill;
    public bool bCheckOwnerActiveOnThrow;       // the grenade goes when its thrower dies
    public Grenade? grenadeObj;

    public bool hasSkills => skillManager.skillCount > 0 || skillManager.gunSkillCount > 0;

    public void AddSkill(int skillIndex, bool bIsGunSkill, int skillLevel, long ISN = NoSerial)
    {
        if (GameFactory.Find<ovSkillInfo>(skillIndex) is var skill && skill != null)
            skillManager.AddSkill(skill, bIsGunSkill, skillLevel, Unlimited, NoSerial);
    }

    // An unknown skill becomes a blank one, so that the others keep their places.
    public void AddSkills(int[] skillIndexArray, int skillLevel, int[]? itemCounts = null, long[]? ISNs = null)
    {
        for (int i = 0; i < skillIndexArray.Length; i++)
        {
            var skill = GameFactory.Find<ovSkillInfo>(skillIndexArray[i]);
            long serial = itemCounts != null && ISNs != null ? ISNs[i] : NoSerial;
            skillManager.AddSkill(skill != null ? skill : new ovSkillInfo(), false, skillLevel, itemCounts?[i] ?? Unlimited, serial);
        }
    }

    public virtual void AddGunSkills(WeaponInven[] weaponInven) { }

    public void SetSkillLevel(int SkillFactoryIndex, int SkillLevel) => skillManager.SetSkillLevel(SkillFactoryIndex, SkillLevel);

    public void InitSkill()
    {
        if (bInitSkill) return;
        bInitSkill = true;
        skillManager.InitSkillManager(this);
        if (ovSkillSound != null) ovSkillSound.DataSet();
    }

    public void ClearSkills() => skillManager.Destroy();

    public override void NotifyAttackBoxTouched(GameActor attacked, EHitBox hitBoxType) =>
        skillManager.NotifyAttackBox(attacked, hitBoxType);

    GameActor? Enemy => Controller == null ? null : Controller.GetTargetEnemy();

    public virtual GameActor? GetSkillTarget() => bAIControlled ? Enemy : null;

    // The computer strikes at its enemy, a player at what he aims at.
    public Vector3 GetSkillTargetPosition(float SkillRange)
    {
        var enemy = bMercenaryAIControlled || bAIControlled ? Enemy : null;
        if (enemy == null) return AimedPoint(SkillRange);
        var driver = bMercenaryAIControlled && enemy is GameCharacter other ? other.Controller : null;
        return driver != null && driver.headObjectTr != null ? driver.headObjectTr.Position : enemy.GetAimTarget(-1);
    }

    // From where and which way he points with a skill.
    public virtual (Vector3 From, Vector3 Way) AimLine => (GetViewLocation(), GetAimDirection());

    Vector3 AimedPoint(float range)
    {
        var (eye, direction) = AimLine;
        if (currentWeapon == null || !HitScan.Meets(this, eye, direction, out var hit, range, currentWeapon.rayLayerMask)) return eye + direction * range;
        return hit.Layer == GameRayCheckLayer.CharacterHitBoxLayer ? hit.Collider.Bounds.Centre : hit.Point;
    }

    // For skills that strike at the enemy's cover; when random, one time in ten at a neighbour of it. Zero without an enemy.
    public Vector3 GetTagetSkillCoverNode(bool bRandom, bool bOnlyPlayerUse)
    {
        var enemy = Enemy;
        if (enemy == null) return Vector3.Zero;
        if (enemy is not CharacterHuman human) return enemy.position;

        bool running = human.eMovingState == EMovingState.MoveWayPoint;
        var cover = running ? human.originMoveStartWayPoint : human.waypointCurrent;
        if (cover == null) return Vector3.Zero;
        if (bRandom && Chance.Game.Range(0, 10) == 8 && cover.GetRandomWayPoint(bOnlyPlayerUse) is var neighbour && neighbour != null)
            return neighbour.position;
        var goal = running ? human.waypointTo : null;
        return goal != null && DistanceTo(goal) < DistanceTo(cover) ? goal.position : cover.position;

        float DistanceTo(WayPoint point) => Vector3.Distance(human.position, point.position);
    }

    // Whether the level is in the line of fire.
    public bool CheckRaycastHitOnWall(GameActor? target)
    {
        if (target == null) return true;
        var from = position + up * ChestHeight;
        var way = target.GetAimTarget(LineOfFirePoint) - from;
        return Physics.Ray(from, Vectors.Normalise(way), out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }
}
