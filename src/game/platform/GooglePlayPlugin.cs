/*
 * Holds a Google account's data, whose texts start empty, not null.
 */
namespace Game;

public sealed partial class GooglePlayPlugin : Presenter, IInitializer
{
    public sealed class GoogleAccount
    {
        public string ID = "", Name = "", Token = "";
    }

    public void Initialize() { }
}
