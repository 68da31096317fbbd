/*
 * Checks in which order pop-ups lie on GlobalUI's stack and what closes them. xUnit makes a new
 * instance of the class for each test, so each starts on its own PopUpStage and Dispose takes that
 * stage down. The tests open kinds through Ui.PopUpClick, then compare stage.Stack, which writes
 * the kinds from the lowest to the top. WorkClosePopup plays the back key, and its result tells
 * whether the key was used up.
 */
namespace Game.Tests;

public sealed class PopUpStackTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    GlobalUI Ui => stage.Ui;

    public void Dispose() => stage.Dispose();

    void Open(params string[] kinds)
    {
        // Names are matched with their case, hence the small "review"; an unknown one makes
        // Enum.Parse throw.
        foreach (string kind in kinds) Ui.PopUpClick(Enum.Parse<EPopUpMenu>("POP_" + kind));
    }

    [Fact]
    public void The_last_one_lies_on_top_but_below_the_wait_overlays()
    {
        Open("Coupon", "review", "Coupon");
        Assert.Equal("review Coupon", stage.Stack);
        // The order of opening does not decide here: Message comes last, yet lies below AlphaStop
        // and Stop. It becomes the current page all the same, although Stop is on top.
        Open("Stop", "AlphaStop", "Message");
        Assert.Equal("review Coupon Message AlphaStop Stop", stage.Stack);
        Assert.Equal(EPopUpMenu.POP_Message, Ui.currentPopUpPage!.popName);
        stage.Frames();
        Assert.True(Pointing.At(Screen.Size / 2)!.Object.InParents<PopStop>()!.popName == EPopUpMenu.POP_Stop);   // and covers the others

        Ui.PopUpClose();      // the top one, whatever is current
        Assert.Equal("review Coupon Message AlphaStop", stage.Stack);
        Ui.PopUpClose(EPopUpMenu.POP_review);
        Ui.PopUpClose(EPopUpMenu.POP_review);
        Assert.Equal("Coupon Message AlphaStop", stage.Stack);
        Assert.False(Ui.IsShow(EPopUpMenu.POP_review));
        Ui.AllClosePopup();
        Assert.Equal(0, Ui.PopupCount);
        Assert.Null(Ui.currentPopUpPage);
    }

    [Fact]
    public void The_back_key_closes_pages_first_then_the_top_and_respects_those_that_stay()
    {
        Assert.False(Ui.WorkClosePopup());
        Open("Coupon");
        GlobalUI.uiwebview!.pop_exit.EnterPopUp("", "", "");
        GlobalUI.uiwebview.pop_customer.EnterPopup("https://help");
        // Two web pages lie over the Coupon. The first key leaves 1 of them, the second 0, and the
        // Coupon closes with the third.
        foreach (int shown in (int[])[1, 0])
        {
            Assert.True(Ui.WorkClosePopup());
            Assert.Equal((shown, "Coupon"), (GlobalUI.uiwebview.GetPopupCount(), stage.Stack));
        }
        Assert.True(Ui.WorkClosePopup());
        Assert.Equal("", stage.Stack);

        Open("Stop");
        // True means that the key was used up, not that something closed.
        Assert.True(Ui.WorkClosePopup());
        Assert.Equal("Stop", stage.Stack);
    }

    [Fact]
    public void A_notice_is_left_alone_when_what_lies_below_it_closes()
    {
        Open("Coupon");
        Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "Y");
        var notice = stage.Top;
        // One call empties the stack: it closes the Coupon below the notice, which goes on showing
        // although the stack no longer lists it.
        Ui.PopUpClose();
        Assert.Equal("", stage.Stack);
        Assert.True(notice.IsShow());
        Assert.False(Ui.IsShow(EPopUpMenu.POP_Coupon));
    }

    [Fact]
    public void A_notice_that_has_gone_takes_no_key_from_the_page()
    {
        Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "Y");
        ((POP_PushAlarm)stage.Top).Btn_Agree();
        Assert.False(Ui.WorkClosePopup());
        Assert.Equal("", stage.Stack);
    }

    [Fact]
    public void A_line_that_only_confirms_takes_no_key_from_what_lies_below_it()
    {
        Open("Coupon");
        Confirm();
        // A single key must reach the Coupon, although the message was opened after it.
        Assert.True(Ui.WorkClosePopup());
        Assert.Equal("", stage.Stack);
        Confirm();
        Assert.False(Ui.WorkClosePopup());

        void Confirm()
        {
            Ui.PopUpClick(EPopUpMenu.POP_Message, "Done");
            PopMessage.instance!.LetPass();
        }
    }

    [Fact]
    public void A_change_of_scenes_ends_all_and_what_is_opened_later_is_new()
    {
        Open("MatchMaking", "Stop");
        var old = PopMatchMaking.instance;
        var page = GlobalUI.uiwebview!.pop_exit;
        Ui.ClearSceneCategoryObjects();
        stage.Frames();
        Assert.Equal("", stage.Stack);
        // No call can reset the two locals, so they equal null because a destroyed object compares
        // that way.
        Assert.True(page == null && old == null && PopMatchMaking.instance == null);
        Open("MatchMaking");
        PopMatchMaking.instance!.OnGameStart();
        Assert.Equal("", stage.Stack);
        Assert.True(GlobalUI.uiwebview.pop_exit != null);
    }

    [Fact]
    public void Kinds_without_a_template_do_nothing()
    {
        // C# does not check a cast to an enum, so numbers without a member get through to
        // PopUpClick as well.
        foreach (int kind in (int[])[-1, 25, 60, 103, 500]) Ui.PopUpClick((EPopUpMenu)kind);
        Assert.Equal(0, Ui.PopupCount);
        Assert.Empty(stage.Problems);
    }
}
