/*
 * Holds the data of a Facebook account, whose texts start empty rather than null.
 */
namespace Game;

public sealed partial class FacebookPlugin : Presenter, IInitializer
{
    public sealed class FackbookAccount
    {
        public string ID = "", First_Name = "", Last_Name = "", Pic_URL = "", Token = "";
    }

    public void Initialize() { }
}
