/*
 * Founds a clan from a checked name and the emblem in clanMark_selected. OnSend_CheckClanName asks
 * the server about the name, and Judge turns the answer into IsClanNameCheckOK, which together
 * with rank and gold decides Lack and so the button. OnClick_CreateClan then starts the errand
 * that fills Clan, sends the request, and reloads gold and clan. A refusal ends in GiveUp, which
 * empties Clan again and asks for a new name check.
 */
using static Game.GLOBAL.CLAN;

namespace Game;

// A new clan takes a rank, gold, and a name that the server has found free.
public sealed partial class PopClan_ChangeMark
{
    public enum eCreateConditions { Rank, Gold, ClanNameCheck, Count }

    [Stored]
    public sealed class ConditionLine
    {
        public Label text;
        public SceneObject yes, no;

        public void Show(string words, bool holds) =>
            (text.Text, yes.Active, no.Active) = (UIUtil.BBColor(words, holds ? "ffffff" : "808080"), holds, !holds);
    }

    const int RankText = 9000, GoldText = 9001, FailedText = 9002, TakenText = 9003, BannedText = 9004, FreeText = 9005;
    const int UncheckedText = 9006, LowRankText = 5046, NoGoldText = 123, FoundedText = 331;

    [Stored] public TextField input;
    [Stored] public ConditionLine rankLine = new(), goldLine = new();
    [Stored] public ButtonFaces createButton;
    [Stored] public SceneObject createdNotice;
    [Stored] public ClanEmblem createdEmblem;
    [Stored] public Label createdText;

    /// <summary>
    /// Judge sets this to true; opening the window, starting another check and a refused founding
    /// take it back.
    /// </summary>
    public bool IsClanNameCheckOK;

    // The text of the first condition that does not hold; 0 when all do.
    int Lack => !IsCreateConditionOK(eCreateConditions.Rank) ? LowRankText
        : !IsCreateConditionOK(eCreateConditions.Gold) ? NoGoldText
        : !IsCreateConditionOK(eCreateConditions.ClanNameCheck) ? UncheckedText : 0;

    public bool IsCreateConditionOK(eCreateConditions cc) => cc switch
    {
        eCreateConditions.Rank => UIUtil.GetCurrRankIndex(Me.Level) >= CREATE_CONDITION_RANK,
        eCreateConditions.Gold => Me.GOLD >= CREATE_CONDITION_GOLD,
        eCreateConditions.ClanNameCheck => IsClanNameCheckOK,
        _ => false,
    };

    public void CheckCreateCondition()
    {
        if (!IsCreationMode) return;
        rankLine.Show(Text(RankText), IsCreateConditionOK(eCreateConditions.Rank));
        // Rank and gold have lines of their own; the name check shows only in the button and in
        // the messages.
        goldLine.Show(Text(GoldText, CREATE_CONDITION_GOLD.Written()), IsCreateConditionOK(eCreateConditions.Gold));
    }

    public void RefreshUI_Button()
    {
        if (IsCreationMode) createButton.On = Lack == 0;
    }

    [Handler] public void OnClick_CheckClanName() => OnSend_CheckClanName();

    public void OnSend_CheckClanName()
    {
        string name = input.Text;
        // Withdrawn before the name is even verified, so that a bad name or a missing answer
        // leaves the button off.
        IsClanNameCheckOK = false;
        RefreshUI_Button();
        if (!Objects(ClanUtil.VerifyClanName(name))) errand.Start(Protocols.GetClanCheckClanName(name, ok => Judge(name, ok)));
    }

    // A search that the server refuses has found nothing: the name is free then, too.
    void Judge(string name, bool found)
    {
        // The search may return other names as well, and only an exact match counts: if "Wolf"
        // brings just "Wolfpack", "Wolf" is still free.
        if (found && checkClanNameList.Contains(name))
        {
            input.Text = "";
            Refuse(TakenText);
        }
        else if (ClanUtil.LastCode == eErrorCode.ERR_CLAN_BAN_CLANNAME) Refuse(BannedText);
        else if (!found && ClanUtil.HadNoAnswer) ClanUtil.SayRefusal(FailedText);
        else
        {
            IsClanNameCheckOK = true;
            Say(FreeText);
        }
        // Emptied after each verdict, so that the next name is not judged by the results of this
        // search.
        checkClanNameList.Clear();
        RefreshUI_Button();
    }

    [Handler]
    public void OnClick_CreateClan()
    {
        if (ClanUtil.HasClan()) return;
        // Rank, gold and name check are looked at in that order, and only the first lack is told.
        // The text itself is verified only when nothing is lacking.
        if (!Objects(Lack != 0 ? Text(Lack) : ClanUtil.VerifyClanName(input.Text))) OnSend_CreateClan();
    }

    public void OnSend_CreateClan()
    {
        if (IsCreationMode) errand.Start(_OnSend_CreateClan());
    }

    Steps _OnSend_CreateClan()
    {
        // The record is filled before the request, since the name sent is read from it; GiveUp
        // clears it if the server refuses.
        Clan.Init();
        (Clan.clanName, Clan.masterName, Clan.creationDate) = (LineIn(input), Me.NickName, Clock.Local);
        Clan.clanMarkInfo.CopyFrom(clanMark_selected);
        yield return Wait.For(Protocols.GetClanCreation(Clan.clanName, clanMark_selected.ConvertToString(), ok =>
        {
            if (!ok) GiveUp();
        }));
        // After a refusal GiveUp has emptied Clan, so nothing more is fetched or announced.
        if (!ClanUtil.HasClan()) yield break;

        yield return Wait.For(ReloadPurse());
        yield return Wait.For(Protocols.GetMyClanInfo(ok =>
        {
            if (ok) Congratulate();
        }));
        // Announced even if reading the new clan failed: the clan exists by then, and only the
        // congratulation depends on that answer.
        Announce(CLAN_UPDATE_TYPE.CUT_CREATE);
    }

    void GiveUp()
    {
        Clan.Init();
        ClanUtil.SayRefusal(FailedText);
        IsClanNameCheckOK = false;
        RefreshUI_Button();
    }

    public void Congratulate()
    {
        (editor.Active, createdNotice.Active) = (false, true);
        // The window stays open with the notice in place of the editor; pressing the notice closes
        // it.
        createdEmblem.Show(Clan.clanMarkInfo);
        createdText.Text = Text(FoundedText, UIUtil.BBColor(Clan.clanName, GLOBAL.UI.BB_CLAN_CHAT_TEXT));
    }

    [Handler] public void OnClick_Created_Notice() => ClosePopUp();
}
