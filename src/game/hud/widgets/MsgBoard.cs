/*
 * Writes a count into a row of digit sprites, or blanks their names, then switches the object to
 * match.
 */
namespace Game;

// A board that shows a count.
public sealed class MsgBoard : Component
{
    [Stored] public Sprite[] uiCount = [];

    public void SetMsgBoard(bool active, int cnt)
    {
        if (active) Digits.Write(uiCount, cnt, EImageFontSize.Drone);
        else foreach (var digit in uiCount) digit.SpriteName = "";
        Object.Active = active;
    }
}
