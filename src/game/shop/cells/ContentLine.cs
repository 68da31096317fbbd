namespace Game;

// A line in a list of what something brings: picture, name and number.
public sealed class ContentLine : Component
{
    [Stored] public Sprite picture;
    [Stored] public Label title, count;

    // What is unknown, or none of it, has no line.
    public void Show(string itemcode, int pieces)
    {
        var item = GameFactory.FindItem(itemcode);
        Object.Active = item != null && pieces > 0;
        if (item != null) Fill(item, pieces, picture, title, count);
    }

    // Of what is lent a piece is its period.
    public static void Fill(ovItemInfo item, int pieces, Sprite picture, Label title, Label count)
    {
        (picture.SpriteName, title.Text) = (item.itemimage, item.strRepresentName);
        count.Text = item.usetype == EDurationType.P ? ShopRows.Period(pieces * item.usetime) : pieces.Written();
    }
}
