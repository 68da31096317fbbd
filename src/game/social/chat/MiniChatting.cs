/*
 * Keeps as many recent chat lines as uiChat has slots and lays them out anew in Draw whenever a
 * line or a notice arrives. A notice takes the upper place, so just the newest line stays visible
 * under it. The broadcast strip runs apart from that: OnItemBroadCast puts it at its start, and
 * Tick moves it and hides it when its time is up. Created calls Init, which must store the strip's
 * resting position before the first move.
 */
using System.Numerics;

namespace Game;

// The last two lines of the chat at the foot of the lobby, or one below the server's notice, and a strip that tells of others' luck.
public sealed class MiniChatting : Component
{
    public readonly record struct SimpleChatData(EChatType type, string id, string text);

    const int Width = 14;               // in capital letters
    const float LineHeight = 30;
    const float Unit = Screen.Height / 2f, StripLead = 1.5f * Unit, StripSpeed = .15f * Unit, StripSeconds = 30;

    [Stored] public ChatItem[] uiChat = [];
    [Stored] public SceneObject objSign;         // beside the last line
    [Stored] public SceneObject objNotice;
    [Stored] public Label uiNoticeText;
    [Stored] public SceneObject objItemBroadCast;       // holds the strip's label, ground and icon
    [Stored] public Label uiItemBroadCastLabel;

    readonly List<SimpleChatData> _chatDataList = [];
    Vector3 ItemBroadCastLabelPos;
    float itemBroadCastLifeAccumTime;

    protected override void Created() => Init();

    public void Init()
    {
        objNotice.Active = objItemBroadCast.Active = false;
        ItemBroadCastLabelPos = objItemBroadCast.LocalPosition;
        Draw();
    }

    public void AddSimpleChatData(int type, string id, string text)
    {
        _chatDataList.Add(new((EChatType)type, id, Util.ModifyMaxChatMsg(Width, text)));
        // Lines come singly, so dropping one is enough to keep the limit.
        if (_chatDataList.Count > uiChat.Length) _chatDataList.RemoveAt(0);
        Draw();
    }

    void Draw()
    {
        List<SimpleChatData> lines = _chatDataList.Count > 0 ? _chatDataList : [new(EChatType.None, "", Text(179))];      // nobody has said anything yet
        // A lone line without a notice sits in the middle at 0; otherwise the last line goes to
        // -15 and an earlier one to 15.
        float foot = lines.Count == 1 && !objNotice.Active ? 0 : -LineHeight / 2;
        for (int i = 0; i < uiChat.Length; i++)
        {
            bool isLast = i == lines.Count - 1;
            uiChat[i].Object.Active = isLast || i < lines.Count && !objNotice.Active;
            if (i >= lines.Count) continue;
            uiChat[i].SetItem(lines[i].type, lines[i].id, lines[i].text);
            Lay(uiChat[i].Object, isLast ? foot : LineHeight / 2);
        }
        Lay(objSign, foot);

        static void Lay(SceneObject what, float height) => what.LocalPosition = what.LocalPosition with { Y = height };
    }

    public void AddNotice(string text)
    {
        (objNotice.Active, uiNoticeText.Text) = (true, text);
        Draw();
    }

    public void OnItemBroadCast(string text)
    {
        (objItemBroadCast.Active, uiItemBroadCastLabel.Text, itemBroadCastLifeAccumTime) = (true, text, 0);
        MoveStrip();
    }

    /// <summary>
    /// The offset starts at 1.5 units, is 0 after 10 seconds and reaches -3 units at 30, when Tick
    /// hides the strip.
    /// </summary>
    void MoveStrip() =>
        objItemBroadCast.LocalPosition = ItemBroadCastLabelPos + Vector3.UnitX * (StripLead - StripSpeed * itemBroadCastLifeAccumTime);

    [Handler]
    public void OnPopUpChat()
    {
        // Opening comes first, because the next line needs an instance.
        PopUps.PopUpClick(EPopUpMenu.POP_Chat);
        PopChat.instance!.SetSelectTabChatType(EChatType.All);
    }

    protected override void Tick()
    {
        if (!objItemBroadCast.Active) return;
        itemBroadCastLifeAccumTime += Clock.Delta;
        MoveStrip();
        objItemBroadCast.Active = itemBroadCastLifeAccumTime < StripSeconds;
    }
}
