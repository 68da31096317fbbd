/*
 * Lets the master edit the clan's settings and lets members view them or leave. EnterPopUp copies
 * Clan into settingClanInfo, and the arrows, the introduction field and the emblem window change
 * only that copy. OnClick_Apply checks the introduction, then an errand sends each changed setting
 * in its own request. A setting reaches Clan only when its request succeeds, and closing without
 * applying leaves Clan as it was.
 */
namespace Game;

// Emblem, introduction and who may join. The master changes a copy and saves it; the others only look.
public sealed class PopClan_ClanSetting : ClanPopUp
{
    /// <summary>
    /// These values are sent in the request, so they must not be renumbered to close the gap at 3.
    /// </summary>
    enum Setting { Emblem = 1, JoinRank = 2, Introduction = 4, JoinType = 5 }       // as the server numbers them

    const int JoinTypes = 3, Ranks = 20;
    const int IntroduceText = 355, NoRightText = 5040, SavedText = 9087, FailedText = 109;

    public static readonly ClanInfo settingClanInfo = new();
    static readonly bool reset = Statics.OnReset(() => settingClanInfo.CopyFrom(new()));

    [Stored] public SceneObject breakupClan, leaveClan;
    [Stored] public ButtonFaces[] mastersButtons = [];
    [Stored] public ClanEmblem emblem;
    [Stored] public Label clanName, joinType, rankType;
    [Stored] public TextField introductionInput;
    [Stored] public TouchArea introductionArea;

    /// <summary>
    /// Gathered by the callbacks of one save and read at its end; the errand resets both before the
    /// first request.
    /// </summary>
    bool anySaved, anyFailed;

    public static PopClan_ClanSetting? instance => Only<PopClan_ClanSetting>.Live;

    static ClanInfo Copy => settingClanInfo;

    protected override void Created() => Only<PopClan_ClanSetting>.Offer(this);

    public override void EnterPopUp()
    {
        InitUI();
        RefreshUI();
    }

    /// <summary>
    /// Runs on every opening and so drops edits that were left unsaved the last time.
    /// </summary>
    public void InitUI() => Copy.CopyFrom(Clan);

    public void RefreshUI()
    {
        RefreshUI_ButtonInfo(Clan.IsClanMaster());
        RefreshUI_ClanInfo(Clan.IsClanMaster());
        RefreshUI_Preview();
    }

    /// <summary>
    /// Someone who is not master gets the leave button instead of the one that ends the clan, and
    /// can't edit the introduction.
    /// </summary>
    public void RefreshUI_ButtonInfo(bool bClanMaster)
    {
        (breakupClan.Active, leaveClan.Active) = (bClanMaster, !bClanMaster);
        foreach (var button in mastersButtons) button.On = bClanMaster;
        introductionArea.Enabled = bClanMaster;
    }

    public void RefreshUI_ClanInfo(bool bClanMaster)
    {
        clanName.Text = Copy.clanName;
        (introductionInput.Text, introductionInput.Placeholder) = (Clan.introduction, bClanMaster ? Text(IntroduceText) : "");
        ShowTerms();
    }

    public void RefreshUI_Preview() => emblem.Show(Copy.clanMarkInfo);

    void ShowTerms() =>
        (joinType.Text, rankType.Text) = (ClanUtil.GetJoinTypeString(Copy.joinType), ClanUtil.GetJoinRankNameString(Copy.joinRank));

    [Handler]
    public void OnClick_ChangeMark()
    {
        PopClan_ChangeMark.IsCreationMode = false;
        // The emblem window works on its own copy, so leaving it without applying changes nothing
        // here.
        PopClan_ChangeMark.clanMark_selected.CopyFrom(Copy.clanMarkInfo);
        PopUps.PopUpClick(EPopUpMenu.PopClan_Change_Mark);
    }

    [Handler] public void OnClick_ChangeClanName() => PopUps.PopUpClick(EPopUpMenu.PopClan_PopupClanName);
    [Handler] public void OnClick_BreakupClan() => PopUps.PopUpClick(EPopUpMenu.PopClan_PopupBreakup);
    [Handler] public void OnClick_LeaveClan() => PopUps.PopUpClick(EPopUpMenu.PopClan_PopupBreakup);
    [Handler] public void OnClick_DisableButton() => Refuse(NoRightText);
    [Handler] public void OnClick_JoinLeftArrow() => Turn(ref Copy.joinType, -1, JoinTypes);
    [Handler] public void OnClick_JoinRightArrow() => Turn(ref Copy.joinType, 1, JoinTypes);
    [Handler] public void OnClick_LevelLeftArrow() => Turn(ref Copy.joinRank, -1, Ranks);
    [Handler] public void OnClick_LevelRightArrow() => Turn(ref Copy.joinRank, 1, Ranks);

    void Turn(ref int value, int step, int count)
    {
        // Adding count keeps the sum from going negative, as % would keep the sign. With 3 join
        // types, 0 stepped by -1 gives (0 - 1 + 3) % 3 = 2, and 2 stepped by 1 gives 6 % 3 = 0.
        value = (value + step + count) % count;
        ShowTerms();
    }

    [Handler] public void OnSubmit_Introduction() => TakeIntroduction();

    bool TakeIntroduction()
    {
        string text = LineIn(introductionInput);
        // An introduction equal to the clan's present one passes unchecked, so it can't block the
        // saving of other settings. A text that is objected to stays in the field and doesn't
        // reach the copy.
        bool fine = text == Clan.introduction || !Objects(ClanUtil.CheckMessageString(text));
        if (fine) introductionInput.Text = Copy.introduction = text;
        return fine;
    }

    // With a mouse nobody presses Enter first: what stands in the field is meant.
    [Handler]
    public void OnClick_Apply()
    {
        // A refused introduction stops the whole save, and the window stays open for correcting
        // it.
        if (TakeIntroduction()) OnSend_ChangeSetting();
    }

    public void OnSend_ChangeSetting() => errand.Start(_OnSend_ChangeSetting());

    // The clan takes only what the server has taken: other parts of it may have changed while the window was open.
    Steps _OnSend_ChangeSetting()
    {
        anySaved = anyFailed = false;
        // The requests run one after another, and a failed one doesn't stop those after it.
        yield return Wait.For(Save(Setting.Emblem, clan => clan.clanMarkInfo.ConvertToString(), TakeEmblem));
        yield return Wait.For(Save(Setting.JoinRank, clan => clan.joinRank.ToString(), () => Clan.joinRank = Copy.joinRank));
        yield return Wait.For(Save(Setting.Introduction, clan => clan.introduction, () => Clan.introduction = Copy.introduction));
        yield return Wait.For(Save(Setting.JoinType, clan => clan.joinType.ToString(), () => Clan.joinType = Copy.joinType));
        // The window closes whatever the outcome. After a mixed result the change is announced,
        // but the message of success is left out.
        ClosePopUp();
        RedrawHome();
        if (anySaved) AnnounceChange();
        if (anySaved && !anyFailed) Say(SavedText);
    }

    Steps Save(Setting setting, Func<ClanInfo, string> value, Action take)
    {
        // Compares the values in the form in which they are sent. If only the join rank differs,
        // the other three calls end here and a single request goes out.
        if (value(Copy) == value(Clan)) yield break;
        yield return Wait.For(Protocols.GetClanChangeSetting((int)setting, value(Copy), ok =>
        {
            (anySaved, anyFailed) = (anySaved || ok, anyFailed || !ok);
            // Clan is touched only here, after the server's yes; a refused value remains in the
            // copy alone.
            if (ok) take();
            else ClanUtil.SayRefusal(FailedText);
        }));
    }

    static void TakeEmblem()
    {
        // Copied before the announcement, so that whoever redraws on it finds the new emblem in
        // Clan.
        Clan.clanMarkInfo.CopyFrom(Copy.clanMarkInfo);
        Announce(CLAN_UPDATE_TYPE.CUT_CLANMARK_CHANGED);
    }
}
