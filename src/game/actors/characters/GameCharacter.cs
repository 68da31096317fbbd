namespace Game;

public partial class GameCharacter : GameActor
{
    readonly List<int> skills = [];

    public ePlayerStatus GamePlayerStatus { get; set; }
    public bool IsEscaped { get; set; }             // the player has left the match
    public bool bLockInput { get; set; }            // the player's input is not for him
    public IReadOnlyList<int> Skills => skills;

    // Tells the others in the room.
    public void OnSend_ImmediateResurrect()
    {
        var registry = Registry;
        if (registry.MyCharacter == this && Util.IsPVPModePlay()) NetUtil.OnSendP2P_Broadcast(registry.MyPlayer, (ushort)PTP_ID.IMMEDIATE_RESURRECT_PVP, uNetId);
    }

    // Keys of the skill table.
    public void AddSkills(int[] indices, int level) => skills.AddRange(indices);
}
