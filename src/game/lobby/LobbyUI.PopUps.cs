namespace Game;

// What pop-ups tell the lobby, and ask of it.
public sealed partial class LobbyUI
{
    public readonly Queue<EModeOpenType> ModeOpenQueue = [];      // modes still to be announced

    // The weapon that the next pop-up for a new one shows.
    public string strNewItemcCode = "";
    public int iNewWeaponGunStar;
    public bool bIsJustResult;

    // Goes on with what the player is told after a match.
    public void ProcecssShowPopups() { }

    public void RefreshUI_MultiParty() { }
    public void Click_DownLoadUnlock() { }
}
