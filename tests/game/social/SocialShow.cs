namespace Game.Tests;

/// Mail, friends and chat for the gallery.
public static class SocialShow
{
    static User Me => GameRegistry.Current!.User;

    static string Text(int id, params object[] args) => Util.GetIntLanguageTable(id, args);

    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        yield return ("Social_Mail", s => OpenMail(s, "FG05701", "AR01201", "FT08001", "CZ00003", "FH05851", "TK05201", "FP05501"));
        yield return ("Social_Mail_Empty", s => OpenMail(s));
        yield return ("Social_Mail_Received", Received);
    }

    /// The mailbox with a mail for each item, the third one soon over and the fifth one from a friend.
    public static PopMail OpenMail(PopUpStage stage, params string[] items)
    {
        _ = new ScriptedWeb();
        stage.Ui.PopUpClick(EPopUpMenu.POP_Mail);
        var box = (PopMail)stage.Top;
        stage.Frames(5);
        for (int i = 0; i < items.Length; i++)
            Me.MailDatas[i + 1] = new()
            {
                seq = i + 1, give_itemid = Util.GetFactoryIndexFromItemCode(items[i]), give_count = i == 0 ? 15000 : 1, gm_f = i != 4,
                send_nick = i == 4 ? "Marlow" : "GM", title = i == 4 ? Text(7098, "Marlow") : Text(7110 + i % 9),
                enddate = GameRegistry.ServerNow.AddHours(i == 2 ? 5.5 : 700 - i),
            };
        box.Redraw();
        return box;
    }

    static void Received(PopUpStage stage)
    {
        var window = (PopMailConfirmation)stage.Attach("PopMailConfirmation");
        foreach (int item in (int[])[5701, 5801, 5851, 5201, 5202, 5301, 501, 601, 1201, 6201, 5501, 5701])
            window.AddListToIndex(GameFactory.Find<ovItemInfo>(item)!, 3);
        window.bt_ok.Active = true;
    }
}
