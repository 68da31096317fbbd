namespace Game;

// A friend of the messenger in a list of those who could be invited. The game sends no invitations, so the cell does nothing.
public sealed class UIKakaoInviteItem : Component
{
    [Stored] public Picture uiImage;
    [Stored] public Label uiNickName;
    [Stored] public SceneObject[] Bt_Invite = [];

    public void SetItem(stKakaoInviteInfo info, int index) { }
    public void onCompleteProfileImage(string uuid, Texture texture) { }
    public void ChangeObject(SceneObject[] objects, int index) { }
    public void _Process_invite() { }
    [Handler] public void Click_Invite() { }
    [Handler] public void Click_Sended() { }
    [Handler] public void Click_Impossible() { }
    [Handler] public void Click_DontSend_Bt() { }
}
