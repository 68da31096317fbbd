namespace Game;

// The five pieces of armour that a character wears.
public struct ArmorForm
{
    public int helmet_level, body_level, glove_level, pants_level, boots_level;
    public long helmet_isn, body_isn, glove_isn, pants_isn, boots_isn;
    public string helmet_itemcode = "", body_itemcode = "", glove_itemcode = "", pants_itemcode = "", boots_itemcode = "";

    public ArmorForm() { }

    public readonly ArmorForm Clone() => this;
}
