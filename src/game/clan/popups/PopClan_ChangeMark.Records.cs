/*
 * Keeps a shared list of clan names, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_ChangeMark
{
    public static readonly List<string> checkClanNameList = [];
    static readonly bool resetRecords = Statics.OnReset(checkClanNameList.Clear);
}
