/*
 * Turns the web server's codes into text and shows it in the message popup. Only the low 16 bits
 * of a code count, so 65537 is read as 1.
 */
namespace Game;

public static partial class UIUtil
{
    // What an answer of the web server means to the player; empty for success.
    public static string ParseErrCode(int err) => (eErrorCode)(short)err switch
    {
        eErrorCode.SUCCESS => "",
        eErrorCode.ERR_LACK_GOLD or eErrorCode.ERR_LACK_GOLD_USEBUFF => Util.GetStringLanguageTable(123),
        eErrorCode.ERR_LACK_JEWELRY => Util.GetStringLanguageTable(115),
        eErrorCode.ERR_LACK_CASH => Util.GetStringLanguageTable(167),
        eErrorCode.ERR_CLEARPOINT => Util.GetStringLanguageTable(168),
        eErrorCode.ERR_3rd_USEITEM or eErrorCode.ERR_2nd_USEITEM or eErrorCode.ERR_1ST_USEITEM => Util.GetStringLanguageTable(166) + (short)err,
        _ => Util.GetStringLanguageTable(165) + (short)err,
    };

    /// <summary>
    /// Needs GlobalUI to exist. A success code would still open the popup, with empty text.
    /// </summary>
    public static void OnError(int err) => GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_Message, ParseErrCode(err));
}
