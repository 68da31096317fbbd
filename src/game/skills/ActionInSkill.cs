/*
 * Keeps the data and times of one step in a skill. Init takes over the animator, EnterAction
 * starts the animation and stamps the time, and ExitAction stamps the end. Nothing here acts on
 * eEndCondtion or advances currentActionTime; that is for the caller, who can ask IsAnimEnd and
 * ProjectileSpawnCheck.
 */
namespace Game;

// One step of a skill that runs as a row of them.
[Stored]
public sealed class ActionInSkill()
{
    public enum ActionEndCondtion { AnimEnd, ProjectileCount, Duration }

    public string ActionName = "";
    public ovSkillInfo.SkillAnim ActionAnim = new();
    public float ActionDuration = -1;
    public ActionEndCondtion eEndCondtion = ActionEndCondtion.Duration;
    public int targetProjectileCount = -1;

    [RunTime] public bool bHasAnimStateInfo;
    [RunTime] public Animator? ownerAnimator;
    [RunTime] public float currentActionTime, lastActionEnterTime, lastActionExitTime;

    public ActionInSkill(string name) : this() => ActionName = name;
    public ActionInSkill(ActionInSkill other) : this(other.ActionName) => ActionAnim = other.ActionAnim;

    public void Init(Animator? animator)
    {
        (bHasAnimStateInfo, ownerAnimator) = (ActionAnim.hasAnim, animator);
        ActionAnim.Init();
    }

    public void EnterAction()
    {
        if (bHasAnimStateInfo) ActionAnim.StartAnim(ownerAnimator);
        (currentActionTime, lastActionEnterTime) = (0, Clock.Now);
    }

    public void ExitAction() => (currentActionTime, lastActionExitTime) = (0, Clock.Now);

    public bool IsAnimEnd()
    {
        if (!bHasAnimStateInfo || ownerAnimator == null || ActionAnim.animArray is not [var first, ..]) return false;
        var state = ownerAnimator.State(0);
        // The hash is compared because the animator may be in another state, whose time says
        // nothing about this step.
        return state.Is(first.CachedAnimStateHash) && state.Time >= .99f;
    }

    /// <summary>
    /// A target of zero or less, such as the default -1, is never reached; with 3, the third
    /// projectile is enough.
    /// </summary>
    public bool ProjectileSpawnCheck(int spawnedcount) => targetProjectileCount > 0 && spawnedcount >= targetProjectileCount;
}
