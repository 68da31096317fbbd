using System.Numerics;

namespace Game;

// Drives a monster that acts through its skills alone: walkers, turrets, raiders. It keeps the body turned to its target.
public partial class GeneralBotAIController : AIController
{
    const float DeathFade = .1f;

    [Stored] public string[] deadMotionState = [];          // states of the animator; one is drawn
    [Stored] public bool activeRotateToTarget = true, lookTargetFreezingVertical = true;
    [Stored] public float rotateSpeed = 5;                  // the share of the turn that is left, a second
    [Stored] public string[] LED_Red_Name = [], LED_Blue_Name = [];
    public readonly List<SceneObject> led_Red = [], led_Blue = [];
    public SceneObject? laserScope;                         // of a sniper's rifle

    public override void Possess(GameCharacter? target)
    {
        base.Possess(target);
        if (target == null) return;
        if (deadMotionState is [not "", ..]) target.bAvoidDeadState = true;
        moveByMakePath = Object.Get<MoveByMakePath>();
        SetCharacterHeadPosition();
        target.fRotationSpeed = rotateSpeed;
    }

    // A character is possessed before it has listed its hit boxes.
    public override void SetCharacterHeadPosition()
    {
        var head = Body.Object.AllInChildren<HitBox>().Find(static box => box.eHitBoxType == EHitBox.Head);
        if (head != null) headObjectTr = head.Object;
    }

    public override void OnUpdate(float timeDelta)
    {
        base.OnUpdate(timeDelta);
        if (controlledCharacter == null) return;
        if (!MoveStartByNavi) RotateToTarget();
        PointLaser();
    }

    void ShowLaser(bool on)
    {
        if (laserScope == null) return;
        laserScope.Active = on;
        PointLaser();
    }

    // At whom he aims.
    void PointLaser()
    {
        if (laserScope == null || !laserScope.Active || targetEnemy == null) return;
        if (laserScope.Get<LaserScope>() is var laser && laser != null) laser.targetPos = targetEnemy.GetAimTarget(0);
    }

    public virtual bool RotateToTarget()
    {
        if (targetEnemy == null || !activeRotateToTarget) return false;
        var direction = Vectors.Normalise(targetEnemy.position - Body.position);
        if (lookTargetFreezingVertical) direction = Vectors.Normalise(direction with { Y = Body.forward.Y });
        Body.Object.Forward = Vector3.Lerp(Body.forward, direction, MathF.Min(1, Clock.Delta * rotateSpeed));
        return true;
    }

    public override void OnCharacterDead()
    {
        base.OnCharacterDead();
        if (controlledCharacter == null) return;
        if (deadMotionState.Length > 0 && Body.Animator != null && Body.Animator.Enabled)
            Body.Animator.Go(deadMotionState[Chance.Game.Range(0, deadMotionState.Length)], 0, DeathFade);
        activeRotateToTarget = false;
        Switch(led_Red, false);
        Switch(led_Blue, false);
    }

    // A call for help is answered by the level's spawners of that name.
    public override void OnCustomAnimEvent(string eventName)
    {
        if (Skills.currentSkill is not ovSkillSummonUseSpawner) return;
        foreach (var spawner in Scene.All<ActorSpawner>())
            if (spawner.Object.Name == eventName) spawner.OnEvent();
    }

    [Handler]
    public void FindLED()
    {
        Collect(led_Red, LED_Red_Name);
        Collect(led_Blue, LED_Blue_Name);

        void Collect(List<SceneObject> lights, string[] names)
        {
            lights.Clear();
            foreach (string name in names) lights.AddRange(Body.FindChildrenWithName(name));
        }
    }

    [Handler]
    public void LedOnOff(bool bRed)
    {
        Switch(led_Red, bRed);
        Switch(led_Blue, !bRed);
    }

    static void Switch(List<SceneObject> lights, bool on)
    {
        foreach (var light in lights) light.Active = on;
    }

    // Takes an animator's flag back when the skill's first stream of fire is over.
    public Steps CheckFireEventAttackTime(ovSkillInfo currentSkill, string animFlag)
    {
        if (currentSkill is not ovSkillRange { fireEvents: [var first, ..] }) yield break;
        yield return Wait.Seconds(first.duration);
        if (Body.Animator != null) Body.Animator.SetBool(animFlag, false);
    }
}
