/*
 * Shows a bot's shots and flinches through the weights of animator layers. StartActor turns the
 * stored layer names into indices, which the other methods then use. A hit runs from OnAttacked
 * through DamageAction, which raises the damage layer and starts a timer, to ActorTick, which
 * lowers the layer again after FlinchTime.
 */
namespace Game;

// A lighter body than the soldier's, for training targets and simple enemies: it has no actions and no way points of its own.
public sealed partial class CharacterBot : GameCharacter
{
    const float FlinchTime = .5f;

    [Stored] public string strUpperAnimLayerName = "", strFireAnimLayerName = "", strDamageAnimLayerName = "";
    [Stored] public bool isHeavy;       // among others it is he who must be found
    public int iUpperAnimLayerIndex = -1, iFireAnimLayerIndex = -1, iDamageAnimLayerIndex = -1;
    public float fTargetUpperWeight;
    public bool bStartDamageAction;

    float startDamageActionTime;

    public override void StartActor()
    {
        base.StartActor();
        if (Animator == null) return;
        iUpperAnimLayerIndex = Animator.LayerIndex(strUpperAnimLayerName);
        iFireAnimLayerIndex = Animator.LayerIndex(strFireAnimLayerName);
        iDamageAnimLayerIndex = Animator.LayerIndex(strDamageAnimLayerName);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        base.ActorTick(timeDelta, timeCurrent);
        // Time is added only while a flinch runs, and the layer falls in the first tick past .5 s.
        if (!bStartDamageAction || (startDamageActionTime += timeDelta) <= FlinchTime) return;
        SetLayerWeight(iDamageAnimLayerIndex, 0);
        bStartDamageAction = false;
    }

    public override void UpperAnimBlend(bool bOn, bool bApplyImmediate)
    {
        if (iUpperAnimLayerIndex < 0) return;
        // Without bApplyImmediate only the target changes here, and the layer keeps its weight.
        fTargetUpperWeight = bOn ? 1 : 0;
        if (bApplyImmediate) SetLayerWeight(iUpperAnimLayerIndex, fTargetUpperWeight);
    }

    public override void NotifyShot() => SetLayerWeight(iFireAnimLayerIndex, 1);

    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        // Health is read on both sides of the base call, so a hit that takes none away, or kills,
        // starts no flinch.
        float before = fHealth_s;
        base.OnAttacked(attacker, dmgInstance, bNetWork);
        if (fHealth_s < before && !IsDead()) DamageAction();
    }

    /// <summary>
    /// A hit during a flinch starts the timer anew: struck at 0 and again at .3 s, he flinches
    /// until .8 s.
    /// </summary>
    public override void DamageAction()
    {
        bool keepsStill = currentWeapon != null && (currentWeapon.eType == EWeaponType.Sniper || currentWeapon.bHide);
        if (keepsStill || Animator == null || iDamageAnimLayerIndex < 0) return;
        Animator.SetWeight(iDamageAnimLayerIndex, 1);
        Animator.SetTrigger("Damage");
        (bStartDamageAction, startDamageActionTime) = (true, 0);
    }

    void SetLayerWeight(int layer, float weight) { if (Animator != null) Animator.SetWeight(layer, weight); }
}
