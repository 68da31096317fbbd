namespace Game;

// A thing that can be shot to pieces: a barricade, a container, a guard wall.
public sealed class ObjectCharacter : BreakableCharacter
{
    const float DeadMotionBlend = .1f;          // of its length

    [Stored] public bool showWhiteHitEffect = true, showDamageText;
    [Stored] public Renderer?[] objRenderer = [];
    [Stored] public Shader? hitShader;
    [Stored] public bool bSplitGuard;
    [Stored] public string deadMotionState = "";        // none: the models are swapped instead
    public SplitGuard? splitGuardCom;

    readonly List<(Material Material, Shader? backupShader, Color backupColor)> ownLooks = [];

    public override void AwakeActor()
    {
        base.AwakeActor();
        foreach (var renderer in objRenderer)
            if (renderer != null && renderer.Material is var look && look != null) ownLooks.Add((look, look.Shader, look.Color));
    }

    public override void PostSpawned()
    {
        base.PostSpawned();
        if (bSplitGuard) splitGuardCom = Object.Get<SplitGuard>();
        if (splitGuardCom != null) InitHealth(splitGuardCom.InitialSplitGuard(Status?.MaxHealth ?? fHealth_s));
        uNetId = uint.MaxValue;                 // the server does not know it
    }

    // The sum of the pieces may differ from the whole by a rounding error, which nothing could shoot away any more.
    void WearDown(SplitGuard wall, DamageInstance hit)
    {
        const float RoundingError = .1f;
        float lost = wall.OnAttack(hit.hitBox, hit.fDamageAmount);
        ModifyHealth(fHealth_s - lost > RoundingError ? -lost : -fHealth_s);
    }

    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (dmgInstance == null || IsDead()) return;
        if (!bSplitGuard) ModifyHealth(-dmgInstance.fDamageAmount);
        else if (splitGuardCom != null) WearDown(splitGuardCom, dmgInstance);

        if (attacker != null && attacker.TeamID == Registry.MyPlayer?.TeamID)
            HitEffect(dmgInstance, IsCritical(dmgInstance), showDamageText, dmgInstance.IsHitWeakPoint());
        if (IsDead())
        {
            _ProcessDeadStatus(attacker, dmgInstance);
            if (IsMaster()) Collapse();
        }
        if (showWhiteHitEffect) SetHitShader();
        SetDamageScore(attacker, dmgInstance.fDamageAmount);
    }

    // Its first skill is its last word: a barrel explodes.
    void Collapse()
    {
        var skill = skillManager.skillCount > 0 ? skillManager.GetSkillByIndex(0) : null;
        if (skill != null && Controller is AIController computer) computer.UseSkill(skill.SkillName);
        if (deadMotionState == "") OnChangeDestroyModel();
        else if (Animator != null) Animator.GoByPart(deadMotionState, 0, DeadMotionBlend);
    }

    public void SetHitShader()
    {
        if (ownLooks.Count > 0) RunIfShown(FlashWhite());
    }

    Steps FlashWhite()
    {
        foreach (var (material, _, _) in ownLooks) (material.Shader, material.Color) = (hitShader, Color.White);
        yield return Wait.Frame;
        foreach (var (material, shader, color) in ownLooks) (material.Shader, material.Color) = (shader, color);
    }
}
