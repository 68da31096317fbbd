namespace Game;

// Sends web requests and reads their replies.
public sealed partial class WebProcessor : Presenter;
