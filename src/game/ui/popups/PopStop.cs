namespace Game;

// Keeps the player waiting while a request runs. Who opens it closes it by its kind.
public sealed class PopStop : PopUpPage
{
    [Stored] SceneObject[] ring = [];

    public bool m_WatingisWeb;

    public override void EnterPopUp() => ShowRing(true);

    public void ShowRing(bool shown)
    {
        foreach (var part in ring) part.Active = shown;
    }

    public void OnWatingWeb() => Object.Active = m_WatingisWeb = true;
    public void OffWaitingWeb() => Object.Active = m_WatingisWeb = false;
}
