namespace Game;

// Keeps the player waiting while a request runs. Who opens it closes it by its kind.
public sealed class PopStop : PopUpPage
{
    public bool m_WatingisWeb;

    public void OnWatingWeb() => Object.Active = m_WatingisWeb = true;
    public void OffWaitingWeb() => Object.Active = m_WatingisWeb = false;
}
