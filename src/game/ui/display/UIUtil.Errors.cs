/*
 * Puts failures into words and shows them. OnError joins ParseErrCode to ShowMessage for general
 * codes, matchmaking results are only turned into text, and friend errors go to Refuse with the
 * nickname in them. Web codes are cut to their low 16 bits first, so 65537 is read as 1.
 */
namespace Game;

public static partial class UIUtil
{
    const int FriendErrorText = 79;

    public static void ShowMessage(string text)
    {
        // Without a GlobalUI the message is dropped.
        var popups = GlobalUI.instance;
        if (popups != null) popups.PopUpClick(EPopUpMenu.POP_Message, text);
    }

    public static void ShowMessage(int text) => ShowMessage(Text(text));

    // What an answer of the web server means to the player; empty for success.
    public static string ParseErrCode(int err) => (eErrorCode)(short)err switch
    {
        eErrorCode.SUCCESS => "",
        eErrorCode.ERR_LACK_GOLD or eErrorCode.ERR_LACK_GOLD_USEBUFF => Text(123),
        eErrorCode.ERR_LACK_JEWELRY => Text(115),
        eErrorCode.ERR_LACK_CASH => Text(167),
        eErrorCode.ERR_CLEARPOINT => Text(168),
        eErrorCode.ERR_3rd_USEITEM or eErrorCode.ERR_2nd_USEITEM or eErrorCode.ERR_1ST_USEITEM => Text(166) + (short)err,
        _ => Text(165) + (short)err,
    };

    public static void OnError(int err)
    {
        // The sound comes whatever the code is, success included, so this is for failures.
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        ShowMessage(ParseErrCode(err));
    }

    /// <summary>
    /// Being registered for matching counts as no error, like success. An unlisted result gets the
    /// general text with its number on a new line.
    /// </summary>
    public static string ParseErrCode_PvP_SearchGame(int result) => (SEARCHGAME_RESULT)result switch
    {
        SEARCHGAME_RESULT.SR_SUCCESS or SEARCHGAME_RESULT.SR_REGISTER_MATCHING => "",
        SEARCHGAME_RESULT.SR_LEVEL => Text(172),
        SEARCHGAME_RESULT.SR_RANK => Text(173),
        SEARCHGAME_RESULT.SR_TIME => Text(174),
        SEARCHGAME_RESULT.SR_INVALID_LOBBYMANAGER => Text(5075),
        SEARCHGAME_RESULT.SR_NOT_FOUND_GAMESVR => Text(180),
        _ => Text(171) + "\nERROR: " + result,
    };

    // Tells why something with a friend has failed. `read` follows when the player has read it, or when there is nothing to read.
    public static void CheckFriendErrorCode(int code, string nickname, PopUpPage.ProcessAction? read = null)
    {
        var error = (eErrorCode)(short)code;
        if (error == eErrorCode.SUCCESS)
        {
            // Nothing is shown on success, so the caller's next step runs at once.
            read?.Invoke();
            return;
        }
        // Each listed code has a text of its own, from 68 to 78; the others share FriendErrorText.
        int text = error switch
        {
            eErrorCode.ERR_NOT_SEND_MEDAL => 68,
            eErrorCode.ERR_OVER_REQUEST_FRIEND => 69,
            eErrorCode.ERR_EXIST_ACCEPT_FRIEND => 70,
            eErrorCode.ERR_EXIST_FRIEND_LIST => 71,
            eErrorCode.ERR_EXIST_REQUEST_FRIEND => 72,
            eErrorCode.ERR_OVER_MY_REQUEST_FRIEND => 73,
            eErrorCode.ERR_OVER_USER_FRIEND_LIST => 74,
            eErrorCode.ERR_OVER_MY_FRIEND_LIST => 75,
            eErrorCode.ERR_EMPTY_MY_FRIEND_LIST => 76,
            eErrorCode.ERR_NOTSEND_GIVE_FRIEND_HONER => 77,
            eErrorCode.ERR_OVER_DELETE_FRIEND => 78,
            _ => FriendErrorText,
        };
        // The callback is handed on here and not called, since the player has yet to read the
        // message.
        Refuse(Text(text, BBColor(nickname, GLOBAL.UI.BB_NICKNAME)), read);
    }
}
