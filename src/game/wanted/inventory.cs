namespace Game;

// The dispatch window takes what the two pickers choose.
public sealed partial class POP_SendTroopsMain : PopUpPage
{
    public static POP_SendTroopsMain? instance => Only<POP_SendTroopsMain>.Live;

    public void SelectWeapon(long isn) { }
    public void SelectCharacter(long isn) { }
}
