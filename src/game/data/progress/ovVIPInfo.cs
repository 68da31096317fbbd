namespace Game;

// What a VIP level brings; the key is the level.
[Stored]
public sealed class ovVIPInfo : ovFactoryItemBase
{
    public bool bOneStarClear;
    public int iTotalPoint;
    public int iDailyTicket, iDailyStamina, iDailyGold;
    public float fRetainGold;
    public int iMercSlot;
    public bool bMultiClear;
    public float fPvPGold;
    public int iResetPveNormal, iResetPveHard;
    public int iSpecialModeCnt;
    public float fRevivalCost;
    public int iFreeGoldCnt;
    public float fFreeCartridgeTime;
    public VIPOnceReward[] OnceReward = [];                 // for reaching the level
}

[FactoryMenu("VIP Info", 200001)]
public sealed class ovVIPInfoFactory() : ovFactory<ovVIPInfo>("VIPInfoFactory");
