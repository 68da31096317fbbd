/*
 * Holds the tuning of one computer-controlled character as plain values. A new object starts with
 * usable defaults, the copying constructor takes over another's values through CopyFrom, and Clear
 * wipes them. The object has no link to its source afterwards, so either can change alone.
 */
namespace Game;

// How clever and how eager a computer-controlled character is. Times in seconds, distances in metres, angles in degrees.
[Stored]
public sealed class AI_Status
{
    public float ThinkTime = 1;
    public float SpreadAngle = 5;
    public float AttackDuration = 10;
    public int AngryGage = 20;
    public float Sight_Range = 50;
    public float Sight_Angle = 30;
    public float MoveCoolTime = 5;
    public float AttackCoolTime = 5;
    public float SkillCoolTime = 5;
    public float ChangeWeaponCoolTime = 20;
    public float WeakFindAbility = 10;
    public RESPONSE_Tendency ResponseTendency = RESPONSE_Tendency.normal;

    public AI_Status() { }
    public AI_Status(AI_Status src) => CopyFrom(src);

    /// <summary>
    /// Copies field by field, so a field added to the class must be added here and in Clear too, or
    /// it keeps its old value.
    /// </summary>
    public void CopyFrom(AI_Status src)
    {
        ThinkTime = src.ThinkTime;
        SpreadAngle = src.SpreadAngle;
        AttackDuration = src.AttackDuration;
        AngryGage = src.AngryGage;
        Sight_Range = src.Sight_Range;
        Sight_Angle = src.Sight_Angle;
        MoveCoolTime = src.MoveCoolTime;
        AttackCoolTime = src.AttackCoolTime;
        SkillCoolTime = src.SkillCoolTime;
        ChangeWeaponCoolTime = src.ChangeWeaponCoolTime;
        WeakFindAbility = src.WeakFindAbility;
        ResponseTendency = src.ResponseTendency;
    }

    /// <summary>
    /// Goes to zero, not back to the defaults above: ThinkTime becomes 0, not 1. Only the tendency
    /// returns to its starting value.
    /// </summary>
    public void Clear()
    {
        ThinkTime = SpreadAngle = AttackDuration = Sight_Range = Sight_Angle = MoveCoolTime = AttackCoolTime = SkillCoolTime
            = ChangeWeaponCoolTime = WeakFindAbility = 0;
        AngryGage = 0;
        ResponseTendency = RESPONSE_Tendency.normal;
    }
}
