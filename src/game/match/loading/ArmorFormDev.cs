/*
 * Holds level, ISN and item code for five pieces of armour, with defaults that a stored profile
 * can replace, and turns them into an ArmorForm.
 */
namespace Game;

// The armour of a simulated character.
[Stored]
public sealed class ArmorFormDev
{
    public int helmet_level = 1, body_level = 1, glove_level = 1, pants_level = 1, boots_level = 1;
    public int helmet_isn = 2000000001, body_isn = 2000000002, glove_isn = 2000000003, pants_isn = 2000000004, boots_isn = 2000000005;
    public string helmet_itemcode = "DH00011", body_itemcode = "DB00012", glove_itemcode = "DG00013";
    public string pants_itemcode = "DP00014", boots_itemcode = "DT00015";

    /// <summary>
    /// Builds a new form from the present values at each call, so later changes to these fields do
    /// not reach a form already handed out.
    /// </summary>
    public ArmorForm GetArmorForm() => new()
    {
        helmet_level = helmet_level, body_level = body_level, glove_level = glove_level,
        pants_level = pants_level, boots_level = boots_level,
        helmet_isn = helmet_isn, body_isn = body_isn, glove_isn = glove_isn, pants_isn = pants_isn, boots_isn = boots_isn,
        helmet_itemcode = helmet_itemcode, body_itemcode = body_itemcode, glove_itemcode = glove_itemcode,
        pants_itemcode = pants_itemcode, boots_itemcode = boots_itemcode,
    };
}
