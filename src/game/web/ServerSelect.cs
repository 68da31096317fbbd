namespace Game;

// The list of regions, each with servers of its own. A choice holds after a restart.
[Needs(typeof(DropDown))]
public sealed class ServerSelect : Component
{
    const string Key = "eServerType";
    const int RestartText = 20404;

    [Stored] public Label Typetext;        // names the region whose servers the game uses

    public DropDown popuplist;
    public int oriType;                     // what was stored when the list was made

    protected override void Created()
    {
        popuplist = Object.Get<DropDown>()!;
        foreach (var region in Enum.GetValues<ResourceManager.eServerType>()) popuplist.Add(NameOf(region));
        oriType = Preferences.Get(Key);
        Typetext.Text = NameOf((ResourceManager.eServerType)oriType);
        if (!ResourceManager.HasRegions) Object.Active = false;
    }

    static string NameOf(ResourceManager.eServerType region) => region.ToString().Replace('_', ' ');

    [Handler]
    public void SelectServer()
    {
        if (popuplist.Index < 0 || popuplist.Index == oriType) return;
        Preferences.Set(Key, popuplist.Index);
        Preferences.Save();
        Boxes.Popup_Restart(Text(RestartText));
    }
}
