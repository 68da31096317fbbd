/*
 * Stores iInviteFriend and three rewards, each a reference to an ovItemInfo paired with its own
 * count. It is plain data without logic, which ovInviteMissionFactory handles under its name.
 */
namespace Game;

// What a player gets for friends whom he has invited.
[Stored]
public sealed class ovInviteMission : ovFactoryItemBase
{
    public int iInviteFriend;
    [Refer(typeof(ovItemInfo))] public int iReward1_Item_Index;
    public int iReward1_Item_Count;
    [Refer(typeof(ovItemInfo))] public int iReward2_Item_Index;
    public int iReward2_Item_Count;
    [Refer(typeof(ovItemInfo))] public int iReward3_Item_Index;
    public int iReward3_Item_Count;
}

[FactoryMenu("Invite Mission Info", 200000)]
public sealed class ovInviteMissionFactory() : ovFactory<ovInviteMission>("InviteMissionFactory");
