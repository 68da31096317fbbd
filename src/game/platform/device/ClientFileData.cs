/*
 * Holds what ClientFileManager saves, with the defaults for a new or damaged file.
 */
namespace Game;

public sealed class ClientFileData
{
    public string cancelURL = "";
    public string gcmToken = "";
    public bool isNewInstall = true;
    public bool completeCheckTerms;
    public int lastLoginType = (int)eLoginType.TYPE_LOGOUT;
}
