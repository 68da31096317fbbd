namespace Game;

// The numbers and the skill of the player's own character, on a panel that he opens and closes.
public sealed class MainInven_CharacterDetailInfo : Component
{
    const float Room = 256, MostApart = 70;      // for the rows
    const float Roomy = 52;                      // from here on each has a line about it

    [Stored] public CharacterView view;
    [Stored] SceneObject[] abouts = [];

    PopInvenInfo values;

    public bool isOpen => Object.Active;

    [Handler] public void Close() => Object.Active = false;

    [Handler]
    public void Open()
    {
        Object.Active = true;
        Fill();
    }

    [Handler]
    public void Toggle()
    {
        if (isOpen) Close();
        else Open();
    }

    // All values of the soldier and his weapon, by name.
    [Handler]
    public void ShowValues()
    {
        if (values == null)
        {
            var template = Resources.Get<SceneObject>("MS_UI", nameof(PopInvenInfo), ResourceManager.ResourceCategory.ModelShareds)!;
            values = PopUps.AttatchUI(EUICategory.Local, template)!.Get<PopInvenInfo>()!;
        }
        PopUps.PopUpClick(values);
    }

    // The page may come back after a level-up, or show a friend, of whom the panel knows nothing.
    protected override void Activated()
    {
        if (Lobby.isFriendPage) Close();
        else Fill();
    }

    void Fill()
    {
        var master = Registry.GetLobbyPlayer(UserSlotType.Master);
        var info = CharacterView.RecordOf(master);
        view.Show(master);
        if (master == null || info == null) return;
        var status = info.GetStatus(CharacterView.LevelOf(master));
        view.ShowStats(QZManager.GetCharacterDefPoint(master, info.iFactoryIndex, UserSlotType.Master, 0), status.MaxHealth, status);
        SpreadRows();
    }

    // What he has none of is left out; the window of all values names it.
    void SpreadRows()
    {
        float apart = StatRow.Spread(Room, MostApart, view.uiOption);
        foreach (var about in abouts) about.Active = apart >= Roomy;
    }
}
