/*
 * ShowMessageBox creates a scene object with a component of the chosen type and gives it the
 * message; DrawTools then draws it until OnOK or OnCancel destroys it.
 */
namespace Game;

// A developer's message, without any template.
public class MessageBox : Component
{
    public enum boxType { OK = 0, OK_CANCEL = 1 }

    public boxType Type;
    public string Message = "";

    public static void ShowMessageBox<T>(string title, string message) where T : MessageBox =>
        new SceneObject(title).Add<T>().Message = message;

    protected override void DrawTools()
    {
        // Half the screen, centred: 1280 by 720 gives a box of 640 by 360 at (320, 180).
        int width = Screen.Width / 2, height = Screen.Height / 2, x = (Screen.Width - width) / 2, y = (Screen.Height - height) / 2;
        Tools.Box(new(x, y, width, height), Message);
        if (Tools.Button(new(x + width / 2, y + height - 40, width / 2, 20), "확인")) OnOK();
    }

    public virtual void OnOK() => this.Destroy();
    public virtual void OnCancel() => this.Destroy();
}
