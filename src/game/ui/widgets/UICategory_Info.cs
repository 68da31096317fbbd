namespace Game;

// The pop-ups that a template counts to a category.
public sealed class UICategory_Info : Component
{
    [Stored] public List<EPopUpMenu> m_RegisterMenu = [];
}
