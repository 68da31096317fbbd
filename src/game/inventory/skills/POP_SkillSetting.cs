namespace Game;

// The skill tab as a window, for the party's room.
public sealed class POP_SkillSetting : PopUpPage
{
    public static POP_SkillSetting? instance => Only<POP_SkillSetting>.Live;

    [Stored] public Skill_Tab skillTab;

    protected override void Created()
    {
        Only<POP_SkillSetting>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        Ad_Banner.HideShown();
        skillTab.Init();
        RefreshUI();
    }

    public void RefreshUI() => skillTab.RefreshUI();

    [Handler] public void OnClick_Close() => ClosePopUp();

    // The back key saves too. The save belongs to the lobby: a task of the window would end with it.
    public override void ClosePopUp()
    {
        Lobby.Run(skillTab.OnSend_EquipSkill(static _ => { }));
        Ad_Banner.ShowOnStartPages();
        CloseItself();
    }
}
