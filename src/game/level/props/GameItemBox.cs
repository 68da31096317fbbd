namespace Game;

// A box that helps whoever picks it up.
public sealed partial class GameItemBox : GameActor
{
    [Stored] public float LifeTime;                         // seconds
    [Stored] public int HealingSkillFactoryIndex, SkillGageUpFactoryIndex, MoveSpeedUpFactoryIndex, DamageUpFactoryIndex, DefenceUpFactoryIndex;
    [Stored] public ReactChance reactChance;

    // How likely each help is against the others.
    [Stored]
    public struct ReactChance
    {
        public float HealingChance, SkillGageUpChance, MoveSpeedUpChance, DamageUpChance, DefenceUpChance;

        public void SetChance(float healing, float skillGageUp, float moveSpeedUp, float damageUp, float defenceUp) =>
            (HealingChance, SkillGageUpChance, MoveSpeedUpChance, DamageUpChance, DefenceUpChance) = (healing, skillGageUp, moveSpeedUp, damageUp, defenceUp);
    }
}
