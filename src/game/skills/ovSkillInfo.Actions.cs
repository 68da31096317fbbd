/*
 * Plays a skill's animation, or steps through its actions in array order. InitActions prepares the
 * actions when the skill is bound, StartAnimation enters the first one, and AdvanceActions, called
 * from UpdateSkill, moves on whenever UpdateAction reports the present one complete. Changes of
 * action go through ChangeAction, which keeps currentAction and previousAction in step with the
 * calls to ExitAction and EnterAction. When the row has run out, currentAction is null and the
 * skill goes on until something else ends it, unless bEndSkillAllActionEnd is set.
 */
namespace Game;

// How the owner moves: one animation, or a row of actions with one each.
public partial class ovSkillInfo
{
    [Stored]
    public sealed class SkillAnimElement()
    {
        public string AnimatorState = "";
        public int LayerIndex;
        /// <summary>
        /// Stays at -1 until SkillAnim.Init has run, and StartAnim passes over such an element.
        /// </summary>
        [RunTime] public int CachedAnimStateHash = -1;

        /// <summary>
        /// The hash is not copied, so a copied element plays nothing until Init is called on its
        /// SkillAnim.
        /// </summary>
        public SkillAnimElement(SkillAnimElement other) : this() => (AnimatorState, LayerIndex) = (other.AnimatorState, other.LayerIndex);
    }

    [Stored]
    public sealed class SkillAnimFlag()
    {
        public string FlagName = "";
        public bool value;

        public SkillAnimFlag(SkillAnimFlag other) : this() => (FlagName, value) = (other.FlagName, other.value);
    }

    [Stored]
    public sealed class SkillAnim
    {
        public SkillAnimElement[] animArray = [];
        public SkillAnimFlag[] AnimFlags = [];
        public float fadeTime = .1f;

        public bool hasAnim => animArray.Length > 0 || AnimFlags.Length > 0;

        public void Init()
        {
            foreach (var element in animArray) element.CachedAnimStateHash = Animator.Hash(element.AnimatorState);
        }

        public void StartAnim(Animator? animator)
        {
            if (animator == null) return;
            foreach (var element in animArray)
                if (element.CachedAnimStateHash != -1) animator.Go(element.CachedAnimStateHash, element.LayerIndex, fadeTime);
            foreach (var flag in AnimFlags) animator.SetBool(flag.FlagName, flag.value);
        }

        /// <summary>
        /// Builds new elements and flags, so that later changes to one animation do not show in the
        /// other. Init must follow, as the new elements have no hash yet.
        /// </summary>
        public void CopyFrom(SkillAnim other)
        {
            fadeTime = other.fadeTime;
            animArray = Array.ConvertAll(other.animArray, element => new SkillAnimElement(element));
            AnimFlags = Array.ConvertAll(other.AnimFlags, flag => new SkillAnimFlag(flag));
        }
    }

    /// <summary>
    /// The first plays on entry if the skill uses no actions, the second in ExitSkill if the owner
    /// is alive.
    /// </summary>
    public SkillAnim SkillAnimInfo = new(), SkillEndAnimInfo = new();
    public bool bUseSkillAction, bEndSkillAllActionEnd;
    public string startActionName = "";
    public ActionInSkill[] SkillActions = [];

    [RunTime] public int startActionIndex = -1;
    [RunTime] public ActionInSkill? currentAction, previousAction;

    // Of a buff that somebody else has cast.
    public bool bSkipAnimation { get; set; }

    public string currentActionName => currentAction?.ActionName ?? "none";
    public string previousActionName => previousAction?.ActionName ?? "none";

    /// <summary>
    /// Has to run before InitSkill, because InitActions initialises the actions and adds up their
    /// durations.
    /// </summary>
    protected void UseActions(params string[] names) =>
        (bUseSkillAction, SkillActions) = (true, Array.ConvertAll(names, name => new ActionInSkill(name)));

    void InitActions()
    {
        // An empty row switches actions off, and StartAnimation falls back on SkillAnimInfo.
        bUseSkillAction &= SkillActions.Length > 0;
        if (!bUseSkillAction) return;
        // GetActionIndex gives -1 for an unknown name; Max turns that into the first action.
        startActionIndex = Math.Max(GetActionIndex(startActionName), 0);
        float together = 0;
        foreach (var action in SkillActions)
        {
            action.Init(ownerCharacter.Animator);
            together += action.ActionDuration;
        }
        // Keeps the time limit from cutting the row short. Actions of 0.5, 0.8 and 0.4 raise a
        // SkillDuration of 1 to 1.7, while one of 3 stays. A duration of 0, which UpdateSkill
        // reads as no limit, becomes 1.7 as well. A skill that ends by event keeps its own value.
        if (!ExitSkillByEvent) SkillDuration = MathF.Max(SkillDuration, together);
    }

    public void StartAnimation()
    {
        // With bSkipAnimation no action is entered, so currentAction stays null and AdvanceActions
        // has nothing to do. The sounds play all the same.
        if (!bSkipAnimation && bUseSkillAction) ChangeAction(startActionIndex);
        else if (!bSkipAnimation) SkillAnimInfo.StartAnim(ownerCharacter.Animator);
        PlayStartSounds();
    }

    public int GetActionIndex(string name) => Array.FindIndex(SkillActions, action => action.ActionName == name);

    /// <summary>
    /// Gives -1 for the last action and for one that is not in the row. Of three actions, index 1
    /// leads to 2, and 2 to -1.
    /// </summary>
    public int GetNextActionIndex(ActionInSkill action) =>
        Array.IndexOf(SkillActions, action) is >= 0 and var index && index + 1 < SkillActions.Length ? index + 1 : -1;

    public void ChangeAction(int index)
    {
        // The cast turns a negative index into a huge number, so this one test refuses -1 as well
        // as an index past the end.
        if ((uint)index >= SkillActions.Length) return;
        (previousAction, currentAction) = (currentAction, SkillActions[index]);
        // currentAction is already the new action here, so an override of ExitAction must use its
        // argument to know which one is being left.
        if (previousAction != null) ExitAction(previousAction);
        EnterAction(currentAction);
    }

    public void ChangeAction(string name)
    {
        if (!bUseSkillAction) return;
        // An unknown name changes nothing. Where several actions share the name, they are entered
        // in turn and the last one stays.
        for (int i = 0; i < SkillActions.Length; i++)
            if (SkillActions[i].ActionName == name) ChangeAction(i);
    }

    public virtual void EnterAction(ActionInSkill? action) => action?.EnterAction();
    public virtual void ExitAction(ActionInSkill? action) => action?.ExitAction();

    /// <summary>
    /// Complete here means that this action is over, not the skill; AdvanceActions decides about
    /// the skill. The time is added before the test, so with a duration of 0.5 and steps of 0.2 an
    /// action starting at 0 ends on the third update. A duration of 0 does not end the action.
    /// </summary>
    public virtual ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        action.currentActionTime += timeDelta;
        return CompleteWhen(action.eEndCondtion switch
        {
            ActionInSkill.ActionEndCondtion.AnimEnd => action.IsAnimEnd(),
            ActionInSkill.ActionEndCondtion.Duration => action.ActionDuration > 0 && action.currentActionTime > action.ActionDuration,
            _ => false,         // who launches projectiles counts them himself
        });
    }

    ESkillUpdateResult AdvanceActions(float timeDelta)
    {
        if (!bUseSkillAction || currentAction is not { } action) return ESkillUpdateResult.Working;
        if (UpdateAction(action, ownerCharacter.GameInput, timeDelta) == ESkillUpdateResult.Working) return ESkillUpdateResult.Working;
        int next = GetNextActionIndex(action);
        if (next >= 0) ChangeAction(next);
        else currentAction = null;
        // Completes the skill when no action follows and the flag is set. Otherwise later updates
        // stop at the null test above.
        return CompleteWhen(next < 0 && bEndSkillAllActionEnd);
    }

    protected static ESkillUpdateResult CompleteWhen(bool done) => done ? ESkillUpdateResult.Complete : ESkillUpdateResult.Working;
}
