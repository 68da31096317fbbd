namespace Game;

// A branch of the pop-ups, and those that were made in it: at most one of each kind.
public sealed class Category_info(EUICategory category = EUICategory.None, SceneObject? parentObj = null)
{
    public readonly SceneObject? m_ParentObj = parentObj;
    public readonly EUICategory m_Category = category;
    public readonly Dictionary<EPopUpMenu, SceneObject> m_InstanceObj = [];

    // Makes the pop-up when it is not there yet.
    public PopUpPage? GetPopup(EPopUpMenu pop, SceneObject template)
    {
        if (!m_InstanceObj.TryGetValue(pop, out var made) || made == null) m_InstanceObj[pop] = made = Scene.Create(template, m_ParentObj);
        return made.Get<PopUpPage>();
    }

    public PopUpPage? GetPopup(EPopUpMenu popupMenu) =>
        m_InstanceObj.TryGetValue(popupMenu, out var made) && made != null ? made.Get<PopUpPage>() : null;

    // Destroys all that hangs on the branch, also what others have attached.
    public void ClearObjects()
    {
        if (m_ParentObj != null) m_ParentObj.DestroyChildren();
        m_InstanceObj.Clear();
    }
}
