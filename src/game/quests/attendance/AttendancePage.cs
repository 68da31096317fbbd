using System.Numerics;

namespace Game;

// A calendar of rewards for those who come every day. It opens by itself, and cannot be closed before today's stamp has fallen.
public abstract class AttendancePage : PopUpPage
{
    public const float StampSeconds = 2;

    [Stored] public SceneObject days;               // its children are the days, in their order
    [Stored] public SceneObject objExit, objTouch;  // what closes the calendar
    [Stored] public Button soon;                    // stands in their place until then, and keeps a press in mind
    [Stored] public SceneObject objFx;             // falls onto today's cell
    [Stored] public SceneObject objTooltip;
    [Stored] public Label uiTooltipName, uiTooltipDesc;

    public AttendanceItem[] Items = [];

    protected static LobbyUI? Lobby => LobbyUI.instance;

    protected override void Created()
    {
        Items = [.. days.AllInChildren<AttendanceItem>()];
        bPopUpOpen = true;
    }

    public override void EnterPopUp(ProcessAction? Func)
    {
        base.EnterPopUp(Func);
        EnterPopUp();
    }

    protected void Begin()
    {
        soon.Enabled = true;
        ShowExit(false);
        StopFx();
        objTooltip.Active = false;
    }

    // A day that the server has not told of leaves its cell as it is.
    protected void SettingGrid(Func<int, AttendanceInfo?> day, bool isContinuous)
    {
        for (int i = 0; i < Items.Length; i++)
            if (day(i + 1) is { } info) Items[i].SetInfo(info, isContinuous);
        After(StampSeconds, ExitScreenOn);
    }

    public void ExitScreenOn()
    {
        ShowExit(true);
        if (!soon.Enabled) ClosePopUp();
    }

    [Handler] public void CloseWhenStamped() => soon.Enabled = false;

    void ShowExit(bool isOpen)
    {
        objExit.Active = objTouch.Active = isOpen;
        soon.Object.Active = !isOpen;
    }

    public void StartFx(SceneObject cell)
    {
        objFx.SetParent(cell, Keep.Local);
        objFx.LocalPosition = default;
        objFx.Get<Widget>()!.Size = cell.Get<Widget>()!.Size;
        objFx.Active = false;
        objFx.Active = true;
    }

    public void StopFx()
    {
        objFx.Active = false;
    }

    public void ToolTip(ovItemInfo item, float x, float y, bool isPressed)
    {
        uiTooltipName.Text = item.strRepresentName;
        uiTooltipDesc.Text = item.strDescription;
        float room = (Object.Get<Widget>()!.Width - objTooltip.Get<Widget>()!.Width) / 2;      // it stays on the page
        objTooltip.LocalPosition = new Vector3(Math.Clamp(x, -room, room), y, 0);
        objTooltip.Active = isPressed;
    }
}
