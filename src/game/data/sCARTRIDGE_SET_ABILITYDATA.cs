namespace Game;

// What several cartridges of one set bring together.
public struct sCARTRIDGE_SET_ABILITYDATA
{
    public int SetNo;
    public string Set_Name;
    public int Count;
    public EAbilityType SetAbilityType;
    public string SetAbililtyType_Name;
    public float SetValue;
}
