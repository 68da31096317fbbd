/*
 * Drives message boxes, questions, the wait overlay and the loading screens through a PopUpStage
 * and reads what their widgets show. The stage opens a window, runs frames and presses buttons;
 * its Stack names the pop-ups that are still open. Call counts the answers that reach a callback,
 * and the RecordedApplication set as App.Host notes quits, restarts and opened addresses instead
 * of carrying them out.
 */
namespace Game.Tests;

public sealed class MessageBoxTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly RecordedApplication app = new();
    /// <summary>
    /// xUnit makes a new instance for each test and each row of data, so the count starts at 0
    /// every time.
    /// </summary>
    int called;

    public MessageBoxTests() => App.Host = app;
    public void Dispose() => stage.Dispose();

    void Call() => called++;
    static string Text(int id) => Util.GetStringLanguageTable(id);

    [Fact]
    public void A_short_message_goes_by_itself_or_at_a_touch_and_takes_no_overlay_with_it()
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Message, Call, "one NN two");
        // "NN" in a message stands for a line break; the spaces around it stay.
        Assert.Equal("one \n two", ((PopMessage)stage.Top).uiMsg.Text);
        // Only .04 seconds have passed, so the message still ignores the touch. After ten more
        // frames the same touch closes it and runs the callback.
        stage.Frames(2, .02f);
        Touch();      // the one that led here
        Assert.Equal(("Message", 0), (stage.Stack, called));
        stage.Frames(10);
        Touch();
        Assert.Equal(("", 1), (stage.Stack, called));

        stage.Ui.PopUpClick(EPopUpMenu.POP_Message, Call, "two");
        stage.Ui.PopUpClick(EPopUpMenu.POP_Stop);
        // After 3.1 seconds the message has gone by itself and has run its callback, while the
        // overlay opened after it stays.
        stage.Frames(31, .1f);
        Assert.Equal(("Stop", 2), (stage.Stack, called));
    }

    void Touch()
    {
        // Press and release get a frame each, so that both are seen.
        Input.FeedTouch(1, new(5, 5), true);
        stage.Frames();
        Input.FeedTouch(1, new(5, 5), false);
        stage.Frames();
    }

    [Theory]
    [InlineData(8, "Close", "")]              // a buff is not taken: what offered it closes, too
    [InlineData(1, "Cancel", "Coupon")]
    [InlineData(8, "OK", "Coupon")]
    public void A_question_is_answered_once(int question, string button, string left)
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Coupon);
        stage.Ui.PopUpClick(EPopUpMenu.POP_MessageStep, Call, question);
        stage.Frames(20);
        stage.Press(button);
        // Only OK runs the callback; Close and Cancel leave the count at 0.
        Assert.Equal((left, button == "OK" ? 1 : 0), (stage.Stack, called));

        stage.Ui.PopUpClick(EPopUpMenu.POP_Coupon);
        // Here the question is a text instead of a number. Its colour marks bring up the label
        // uiText_BB.
        stage.Ui.PopUpClick(EPopUpMenu.POP_MessageStep, Call, "[ff0000]Another[-] question?");
        Assert.True(((PopMessageStep)stage.Top).uiText_BB.Object.Active);
        stage.Top.ClosePopUp();
        Assert.Equal("Coupon", stage.Stack);      // nothing is left of the one before
    }

    [Fact]
    public void A_question_grows_with_its_text_and_is_red_where_something_is_lost()
    {
        var question = Scene.First<Pop_TwoButton>(true)!;
        // One box serves all these questions, so each call has to set height and button picture
        // again, whatever the last one left.
        Sprite box = question.Object.Find("Box/Normal")!.Get<Sprite>()!, yes = question.Object.Find("Box/Buttons/Right")!.Get<Sprite>()!;
        stage.Boxes.Popup_Logout("Short?");
        Assert.Equal("Button_Go", yes.SpriteName);
        float low = box.Height;
        stage.Boxes.Popup_DropOut("One\nTwo\nThree\nFour\nFive\nSix\nSeven?");
        Assert.Equal("Button_Danger", yes.SpriteName);
        Assert.True(box.Height > low + 50, $"{low} {box.Height}");
        stage.Boxes.Popup_UnLockItem("Rifle", "Kestrel", "Thing/Kestrel", Pop_TwoButton.eType_pop.UnLock_Weapon);
        Assert.Equal("Button_Go", yes.SpriteName);      // the news has the same button
    }

    [Fact]
    public void The_systems_boxes_do_what_their_buttons_say()
    {
        var one = Scene.First<Pop_OneButton>(true)!;
        stage.Boxes.Popup_ErrorAndQuit("It [b]ends[/b]");
        // The marks in the text switch from uiMessage to uiMessageBB; just one of the two is
        // active.
        Assert.Equal((Text(522), true, false), (one.Button.Text, one.uiMessageBB.Object.Active, one.uiMessage.Object.Active));
        Press(one.Button);
        stage.Boxes.Popup_Restart("It begins anew");
        Press(one.Button);
        // This form has no button to press, so CloseAllPopups has to take it away.
        one.EnterPopUp(Pop_OneButton.eType_pop.NonButton, "Wait");
        Assert.False(one.Button.Object.ActiveInTree);
        stage.Boxes.CloseAllPopups();
        Assert.False(one.Object.Active);

        var two = Scene.First<Pop_TwoButton>(true)!;
        stage.Boxes.Popup_StoreUpdate("New version", "https://store/game");
        Press(two.Button_R);
        stage.Boxes.Popup_StoreUpdate("New version", "file:///bin/sh");
        Press(two.Button_R);
        stage.Boxes.Popup_UnLockItem("Rifle", "Kestrel", "Thing/Kestrel", Pop_TwoButton.eType_pop.UnLock_Weapon);
        Assert.Equal((false, "Kestrel", "Thing/Kestrel"),
            (two.Button_L.Object.ActiveInTree, two.uiUnlockMessage.Message_title.Text, two.uiUnlockMessage.Image.SpriteName));
        // The weapon's part, shown just before, must be hidden when the map's part comes up.
        stage.Boxes.Popup_UnLockItem("Level 12", "Freighter", "Map_Freighter", Pop_TwoButton.eType_pop.UnLock_Map);
        Assert.Equal((false, true, "Map_Freighter"),
            (two.uiUnlockMessage.obj.Active, two.uiUnlockMessage_Place.obj.Active, two.uiUnlockMessage_Place.Image.SpriteName));
        // An empty second text leaves the title empty and puts the first into the information
        // line.
        two.EnterPopUp(Pop_TwoButton.eType_pop.UnLock_Character, "only this", "");
        Assert.Equal(("only this", ""),
            (two.uiUnlockMessage_Character.Message_info.Text, two.uiUnlockMessage_Character.Message_title.Text));
        // Four presses give five events: the https address is opened and the game then quits,
        // while the file address only leads to the last quit.
        Assert.Equal(["quit", "restart", "open https://store/game", "quit", "quit"], app.Events);

        void Press(Label label)
        {
            stage.Frames(20);
            // The label is only the writing; its parent is what gets pressed.
            stage.Press(label.Object.Parent!);
        }
    }

    [Fact]
    public void While_the_lobby_refreshes_the_wait_overlay_is_its_own()
    {
        var overlay = Scene.First<LoadWait>(true)!;
        stage.Boxes.Start_LoadWaitUI("begin", false);
        // From here on SetMsg_LoadWaitUI changes nothing, with either flag, and Start_LoadWaitUI
        // shows the overlay only when its last argument is true.
        stage.Boxes.RefreshLobbyData_Loading = true;
        stage.Boxes.SetMsg_LoadWaitUI("others", false);
        stage.Boxes.SetMsg_LoadWaitUI("Now loading", true);
        Assert.Equal("begin", overlay._msgLabel!.Text);
        stage.Boxes.End_LoadWaitUI();
        stage.Boxes.Start_LoadWaitUI(188, "(1/25)", false);
        Assert.False(overlay.Object.Active);
        stage.Boxes.Start_LoadWaitUI(188, "(1/25)", true);
        // The number picks a text from the language table, and the string is put right behind it.
        Assert.Equal((true, Text(188) + "(1/25)"), (overlay.Object.Active, overlay._msgLabel.Text));
    }

    [Fact]
    public void Progress_is_shown_as_it_stands()
    {
        UIUtil.ShowLoadingUI(true);
        // The percentage is cut, not rounded: 99.9 is written as 99, while the gauge gets the full
        // .999.
        UIUtil.ProgressLoadingUI(99.9f);
        Assert.Equal(("99 %", .999f), (LoadingUI.loadingUI!.uiLoadingPercent.Text, LoadingUI.loadingUI.uiLoadingGage.FillAmount));
        UIUtil.ShowLoadingUI(false);
        Assert.False(LoadingUI.IsShow());

        stage.Download(screen =>
        {
            // 1572864 bytes are 1.5 MB and are cut to 1. One byte less than a megabyte, as below,
            // is still counted in KB and cut to 1023.
            screen.SetTotalSize(1572864);
            Assert.Equal("1 MB", screen.uiTotalMB!.Text);
            screen.SetTotalSize(1048575);
            Assert.Equal("1023 KB", screen.uiTotalMB.Text);
            screen.SetDownloadGage(12.3f);
            Assert.Equal("12.30 %", screen.uiPercent!.Text);
            screen.SetDownloadState();
            screen.ShowImageTip();
            var seen = new List<int>();
            // Each round notes the active picture and then lets 10.1 seconds pass, enough for one
            // change. The fourth reading shows that the first picture follows the third.
            for (int i = 0; i < 4; i++)
            {
                seen.Add(screen.uiImage.FindIndex(picture => picture.Active));
                stage.Frames(101, .1f);
            }
            Assert.Equal([0, 1, 2, 0], seen);
        });
    }

    [Fact]
    public void The_film_of_a_download_plays_until_it_is_stopped() => stage.Download(screen =>
    {
        // PlayVideo is handed to Run and gets two frames before its effect is read.
        screen.Run(screen.PlayVideo());
        stage.Frames(2);
        Assert.Equal((true, true), (screen.video.Playing, screen.uiVideo.Object.Active));
        screen.VideoStop();
        Assert.Equal((false, false), (screen.video.Playing, screen.uiVideo.Object.Active));
    });
}
