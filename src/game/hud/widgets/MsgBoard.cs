namespace Game;

// A board that shows a count. The zeros before it are written, but not seen.
public sealed class MsgBoard : Component
{
    [Stored] public Sprite[] uiCount = [];

    public void SetMsgBoard(bool active, int cnt)
    {
        if (active) Digits.Write(uiCount, cnt, EImageFontSize.Drone);
        else foreach (var digit in uiCount) digit.SpriteName = "";
        for (int i = 0, left = cnt; i < uiCount.Length; i++, left /= 10) uiCount[i].Enabled = i == 0 || left > 0;
        Object.Active = active;
    }
}
