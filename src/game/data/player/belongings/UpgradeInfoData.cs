namespace Game;

// A weapon or a character to be made better, and what that uses up: one kind of material, and gold.
public sealed class UpgradeInfoData
{
    public string strMasterItemCode = "", strSubItemCode = "";
    public long uMasterIsn, uSubIsn;
    public int iSpendGold, iSubCount;
}
