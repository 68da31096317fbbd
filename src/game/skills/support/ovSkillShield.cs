/*
 * Makes one hidden copy of shieldPrefab when the skill is set up and shows it at the owner's
 * position while an action named Shield is updated. The same copy serves each use, and DestroyItem
 * destroys it with the skill. Without a prefab no copy is made, and the action does only what the
 * base class does.
 */
namespace Game;

// Raises a dome that outlasts the skill. Nothing hurts the owner while he stands in it.
[Stored]
public sealed class ovSkillShield : ovSkillInfo
{
    public SceneObject? shieldPrefab;
    public float shieldTime = 10;

    SceneObject? shieldObj;
    SelfCheckDeActive? selfCheckComp;

    public override void InitSkill(GameCharacter owner)
    {
        base.InitSkill(owner);
        LoadShieldEffect();
    }

    public void LoadShieldEffect()
    {
        if (shieldPrefab == null) return;
        shieldObj = HiddenCopy(shieldPrefab);
        selfCheckComp = shieldObj.Get<SelfCheckDeActive>();
        if (selfCheckComp != null && shieldObj.Get<SphereCollider>() is var ball && ball != null) selfCheckComp.shieldRadius = ball.Radius;
        if (shieldObj.Get<SideColors>() is var colors && colors != null) colors.Owner = ownerCharacter;
    }

    public override ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        var result = base.UpdateAction(action, ownerInput, timeDelta);
        if (action.ActionName != "Shield" || shieldObj == null) return result;
        // The dome takes the owner's position at each such update and is not moved here once the
        // action ends.
        shieldObj.Position = ownerCharacter.position;
        shieldObj.Active = true;
        if (selfCheckComp != null) selfCheckComp.OnObjectActive(shieldTime, ownerCharacter);
        return result;
    }

    public override void DestroyItem()
    {
        shieldObj.Destroy();
        base.DestroyItem();
    }
}
