/*
 * Takes a player from the lobby into a round, drawing controls, guns, item, map and scene from the
 * evening's one dice. The order of the draws matters: one more or one less changes all that the
 * same seed chooses afterwards. Controls come first, then the lobby's first page, then Equip, and
 * Launch last, which branches by venue into a tutorial, the training ground, an act or a match.
 * Each choice is added to Story, so that a failed round can be told.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

// How a round begins: controls, guns and items by chance, and the way from the lobby into it.
public sealed partial class RestlessEvening
{
    // The page of a mode saves its skills when it closes: he must have left it before he chooses for another mode.
    void GoToTheFirstPage()
    {
        if (TwoFriends.Here != ELobbyPage.MainLobby) LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MainLobby, LobbyUI.INVALID_GATEWAY);
        match.Play(1);
    }

    /// <summary>
    /// The device is set anew even for keyboard and mouse, or a touch round before it would leave
    /// its handheld behind. Only touch draws from the dice, twice: for stick or buttons, then for
    /// auto fire.
    /// </summary>
    void ChooseControls(bool byTouch)
    {
        Device.Current = new PlainDevice { Handheld = byTouch };
        if (!byTouch) return;
        var (options, drags) = (Core.Singleton.Get<Option>()!, dice.Next(2) == 0);
        (options.ControlType_Drag, options.ControlType_Normal, options.autoFire) = (drags, !drags, dice.Next(2) == 0);
        Story += $" by touch ({(drags ? "stick" : "buttons")}{(options.autoFire ? ", auto fire" : "")})";
    }

    void Equip(eGameMode mode)
    {
        const int MonstersGuns = 9001;
        // Numbers without a weapon drop out in OfType. At least one gun must be left, since Any
        // fails on an empty list.
        var guns = Enumerable.Range(0, MonstersGuns).Select(GameFactory.Find<ovWeaponInfo>).OfType<ovWeaponInfo>()
            .Select(gun => gun.ItemCode).Where(code => IsAdmitted(code, mode)).ToArray();
        string item = Any(GameFactory.Find<ovModeInfo>((int)mode)!.limitItemList.Select(limit => limit.ItemCode).ToArray());
        foreach (long usn in withGuest ? [Player.User.USN, match.Guest.Ask(guest => guest.User.USN)] : (long[])[Player.User.USN])
        {
            // Weapons with an even isn all get one gun, those with an odd isn another draw, which
            // may be the same gun.
            for (int turn = 0; turn < 2; turn++)
                OnlinePlayer.Change($"update weapons set itemcode = '{Any(guns)}' where usn = {usn} and isn % 2 = {turn}");
            Player.Servers.Players.Give(usn, item, 3);
        }
        match.All(player => player.TakeAlong(item, mode));
        match.Play(2);
        match.All(player => NoteTheFirstGun(player.User));
        Story += $" with {item}";
    }

    // Only a log-in or the inventory would.
    static void NoteTheFirstGun(User me)
    {
        var master = GameRegistry.Current!.GetLobbyPlayer(UserSlotType.Master)!;
        master.EquipData.a_itemcode = master.GetEquippedWeapon(me)[0].itemcode;
    }

    // A lent gun would have run out.
    static bool IsAdmitted(string gun, eGameMode mode) =>
        !Util.IsExpiryItem(gun) && (mode != eGameMode.Normal_Team_Sniper_Mode || gun.StartsWith("AS", StringComparison.Ordinal));

    /// <summary>
    /// The mode is set before anything starts, because LaunchMatch asks Util.IsTeamPlay without
    /// naming a mode. An act has no start of its own: it begins on the training ground like the
    /// range, and he walks on from there.
    /// </summary>
    void Launch(Round round, int seconds)
    {
        Player.ClearTable();
        GameRegistry.Current!.SetGameMode((int)round.Mode);
        if (round.Venue == Venue.Tutorial) Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Tutorial)));
        else if (round.Venue is Venue.Range or Venue.Act) LobbyUI.instance!.StartTraining();
        else LaunchMatch(round, seconds);
        if (round.Venue == Venue.Act) GoIntoTheAct();
    }

    void LaunchMatch(Round round, int seconds)
    {
        var mode = round.Mode;
        match.Map = Any(Util.IsTeamPlay() ? teamMaps : openMaps);
        match.Arrange(seconds);
        Story += $" on map {match.Map}";
        if (round.Venue == Venue.Party) LeadAParty(mode);
        else if (round.IsOnline) match.All(player => player.Search(mode));
        else
        {
            GameRegistry.Current!.ModeInfo!.GamePlayTime = seconds;
            ((LobbyScene)Core.ScenePresenter!).StartSingleGame(match.Map.Value, Util.IsTeamPlay(), PVPBotDeathMatchTab.eDifficulty.Hard);
        }
    }

    void LeadAParty(eGameMode mode)
    {
        if (Util.IsBotDeathMatch()) Player.Servers.Lobby.TeamMaps = teamMaps;       // the leader chooses
        var friends = new TwoFriends(match);
        friends.OpenRoom(mode);
        friends.Join();
        friends.GuestGetsReady();
        TwoFriends.Press("GameStart_Bt/On");
        // Any of the three signs will do, for a quick search may have given way to loading, or to
        // the match itself, before this looks.
        match.Until(() => TwoFriends.Shows(EPopUpMenu.POP_MatchMaking) || LoadingUI.IsShow() || Player.IsLoaded, 3, Sight.Tree());
    }

    // By himself he would seldom get past the yard, so a calm player takes him to any of its scenes.
    void GoIntoTheAct()
    {
        WalkToTheGate();
        Player.Habit = new Finisher(Player);
        string scene = Any(["Opening", "Breach", "Crossing", "Entrance"]);
        Story += $", from {scene}";
        // A result ends the wait too, so an act that is over before the chosen scene does not hold
        // up the round.
        match.Until(() => CutScene == scene || Player.SeesResult, LongestAct);
    }

    void WalkToTheGate()
    {
        Await(() => Player.IsPlaying && !LoadingUI.IsShow(), "the training ground");
        Player.CloseGuide();
        // Goes in short steps until a cut scene plays: the key is down for .1 s, then he gets .5 s
        // and comes to rest before the next try. After 40 steps without a scene the test fails and
        // tells where he stands.
        for (int tries = 0; CutScene == null; tries++)      // auto fire cuts a run short
        {
            Assert.True(tries < 40, $"No way to the gate from {Player.Soldier.position}.");
            match.Until(() => Player.IsReady && Player.Soldier.bFirstMoveArrived, 15);
            StepRight(true);
            match.Play(.1f);
            StepRight(false);
            match.Play(.5f);
            match.Until(() => !Player.Soldier.IsMoving() || CutScene != null);
        }
    }

    /// <summary>
    /// Each press needs its release with the same device, or he runs on. The button is looked up
    /// for the keyboard too, so the game's UI must be there in both cases.
    /// </summary>
    static void StepRight(bool down)
    {
        var button = GameUI.instance!.controller.btnMove[2].Object.Get<TouchArea>()!;
        if (Device.Current.Handheld) Input.FeedTouch(1, Sight.Middle(button), down);
        else Input.FeedKey(Key.D, down);
    }
}
