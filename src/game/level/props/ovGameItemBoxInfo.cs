/*
 * Describes a kind of item box and builds it in the level. Create places a GameItemBox and copies
 * the lifetime, chances and skill indices into it, and from then on the box runs on its own
 * values.
 */
using System.Numerics;

namespace Game;

// A box that appears in a match.
[Stored]
public sealed class ovGameItemBoxInfo : ovActorFactoryItemBase
{
    public string strGameItemBoxName = "";
    public float fLifeTime;                                 // seconds
    public float fHealingChance, fSkillGageUpChance, fMoveSpeedUpChance, fDamageUpChance, fDefenceUpChance;
    [Refer(typeof(ovSkillInfo))] public int iHealingFactoryIndex, iSkillGageUpFactoryIndex,
        iMoveSpeedUpFactoryIndex, iDamageUpFactoryIndex, iDefenceUpFactoryIndex;

    /// <summary>
    /// Same order as GameItemBox.Helps and the arguments of SetChance; keep all of them in step.
    /// </summary>
    public int[] Helps =>
        [iHealingFactoryIndex, iSkillGageUpFactoryIndex, iMoveSpeedUpFactoryIndex, iDamageUpFactoryIndex, iDefenceUpFactoryIndex];

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Effects;

    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var box = Place<GameItemBox>(actorID, ownerID, netID, Level, position, rotation);
        if (box == null) return null;
        // This works because reactChance is a field. On a property the call would change only a
        // copy of the struct.
        box.reactChance.SetChance(fHealingChance, fSkillGageUpChance, fMoveSpeedUpChance, fDamageUpChance, fDefenceUpChance);
        // Needed before the box's first tick, since a LifeTime of 0 would end it there.
        box.LifeTime = fLifeTime;
        box.HealingSkillFactoryIndex = iHealingFactoryIndex;
        box.SkillGageUpFactoryIndex = iSkillGageUpFactoryIndex;
        box.MoveSpeedUpFactoryIndex = iMoveSpeedUpFactoryIndex;
        box.DamageUpFactoryIndex = iDamageUpFactoryIndex;
        box.DefenceUpFactoryIndex = iDefenceUpFactoryIndex;
        return box;
    }
}

[FactoryMenu("GameItemBox", 300000)]
public sealed class ovGameItemBoxInfoFactory() : ovFactory<ovGameItemBoxInfo>("GameItemBoxInfoFactory");
