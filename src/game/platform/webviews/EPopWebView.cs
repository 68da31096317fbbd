namespace Game;

// The pop-ups that show web pages.
public enum EPopWebView
{
    Terms = 0,
    Event = 1,
    Notice = 2,
    Exit = 3,
    Customer = 4,
    Cancel_SubScription = 5,
    NoticeBoard = 6,
    Review = 7,
    None = 8,
}
