/*
 * Throws dice to press whatever buttons a player can reach in the lobby, then checks that he can
 * still start a game. He_can_always_play prepares the player, calls Act 500 times, lets up to 59
 * hours pass and starts the client anew. If his equipment is no longer in order, FollowTheAdvice
 * replaces what has expired before the ways into a game are tried. The field lobby belongs to one
 * start of the client, so ComeBack renews it.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A new player who sells, takes apart, lends out, spends and sends away whatever he can, and then wants to play.
public sealed class CarelessPlayerTests : PlayerOnServers
{
    const int Deeds = 500;

    static readonly string[] doors = ["Places/Warehouse", "Places/Inventory", "Places/Shop", "Places/More", "Places/Dispatch"];
    static readonly string[] tempting = ["Sell", "TakeApart", "Go", "Buy", "Send", "Equip", "IntoA", "IntoB", "Seat", "Compare", "Change", "Wear",
        "Swap", "Upgrade", "Plan", "OK", "Right", "Yes", "Finish", "Film"];

    LobbyUI lobby;

    [Theory, InlineData(1), InlineData(2)]
    public void He_can_always_play(int seed)
    {
        // The same seed gives the same throws, so a failed run can be tried again.
        var dice = new Random(seed);
        lobby = Visit("Falcon7");
        ClearTable();
        if (seed % 2 == 0) servers.Players.Give(Me.USN, "FE05901", 13000);      // so far that soldiers can be sent away
        foreach (string code in (string[])["AR02531", "AS03131", "AR00601", "AR00301", "CZ00003", "CY00032", "CY00033"])
            servers.Players.Give(Me.USN, code, 1);
        // Next(2) is 0 or 1, so he has either no gold or 90000, and, by a throw of its own, no
        // jewels or 400.
        Have(gold: dice.Next(2) * 90_000, jewels: dice.Next(2) * 400);
        ComeBack();
        for (int i = 0; i < Deeds; i++)
        {
            Act(dice);
            client.Frames(dice.Next(2, 8));
        }
        AwaitAnswers();
        Pass(TimeSpan.FromHours(dice.Next(60)));        // what was lent may be over, soldiers may be back
        ComeBack();

        if (!Util.Check_MyEquipState().Equals(ECEquipState.Clear)) FollowTheAdvice();
        Assert.True(lobby._CheckInPlayPage() && lobby.IsReadyForGameStart());
        foreach (string way in (string[])["Alone/Bots", "Online/Team"])
        {
            lobby.OpenPage(ELobbyPage.MultiMode);
            Press(way);
            ClearTable();
            Assert.True(MultiPvP.instance!.CheckEnableGameStart(true), way);
        }
        lobby.OnClick_Training();
        Press("WaysIn/Range");
        client.Until(() => Core.ScenePresenter is InGameScene);
    }

    void ComeBack()
    {
        StartUp();
        Press("Known/Start");
        lobby = Lobby();
        ClearTable();
    }

    void Act(Random dice)
    {
        if (Core.ScenePresenter is not LobbyScene || lobby.IsLaunching) throw new InvalidOperationException("He has left the lobby.");
        if (lobby.GetCurrentPage() == ELobbyPage.MainLobby && GlobalUI.instance!.PopupCount == 0)
        {
            string door = doors[dice.Next(doors.Length)];
            if (Sight.Find(door) is [var way, ..]) way.Get<Button>()!.OnClick();
            return;
        }
        if (lobby.GetCurrentPage() is ELobbyPage.MultiMode or ELobbyPage.MultiPVP or ELobbyPage.MultiStart)        // a quest has led him there: he plays later
        {
            lobby.OpenPage(ELobbyPage.MainLobby);
            return;
        }
        // A button counts if a touch on its middle reaches that very button; one that lies under a
        // window is left out, as a player could not press it.
        var reachable = Scene.All<Button>().FindAll(button => button.Enabled && Pointing.At(Sight.Middle(button.Object.Get<TouchArea>()!)) is var
            touched && touched != null && touched.Object == button.Object && !LeadsOut(Sight.Path(button.Object)));
        var wanted = reachable.FindAll(button => Array.IndexOf(tempting, button.Object.Name) >= 0);
        // About half the time he keeps to the tempting buttons, if there are some, so that he
        // sells and spends more than even dice would bring.
        var choice = wanted.Count > 0 && dice.Next(2) == 0 ? wanted : reachable;
        // Closing a window is the way on when nothing can be pressed. One time in 25 it happens
        // anyway, so that he does not linger in one window.
        if (choice.Count == 0 || dice.Next(25) == 0) GlobalUI.instance!.WorkClosePopup();
        else choice[dice.Next(choice.Count)].OnClick();
    }

    /// <summary>
    /// These buttons are kept from him because they can take him out of the lobby, where Act would
    /// throw.
    /// </summary>
    static bool LeadsOut(string button) => button.Contains("TopBar/Settings") || button.Contains("/WaysIn/");

    // The message says that something has run out: he looks for another one.
    void FollowTheAdvice()
    {
        Assert.False(lobby.CheckEquipState());
        Read("has expired");
        ClearTable();
        foreach (var slot in (EUIWeaponSlot[])[EUIWeaponSlot.SlotA, EUIWeaponSlot.SlotB])
        {
            var carried = Me.GetWeaponFromIsn(Registry.GetLobbyPlayer(UserSlotType.Master)!.GetEquippedWeaponISN(slot));
            if (!carried.IsOver()) continue;
            lobby.EWeaponSlot = slot;
            lobby.OpenPage(ELobbyPage.MainWeaponInven);
            client.Frames(3);
            // Goes through a copy, since equipping can change the cells while the loop runs. It
            // ends at the first weapon that puts his equipment in order.
            foreach (var cell in Scene.All<WeaponItem>().Where(cell => cell.uiBtn.Enabled).ToList())
            {
                cell.uiBtn.OnClick();
                client.Frames();
                if (Sight.Find("POP_WeaponChange/Equip") is [var equip, ..] && equip.Get<Button>()!.Enabled) equip.Get<Button>()!.OnClick();
                AwaitAnswers();
                ClearTable();
                if (Util.Check_MyEquipState() == ECEquipState.Clear) return;
            }
        }
    }
}
