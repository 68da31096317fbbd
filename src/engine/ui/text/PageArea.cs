using System.Collections.Generic;

namespace Engine;

/// Covers its rectangle with the text of a web page, which can be scrolled.
public sealed class PageArea : Component
{
    /// Happens when a page is there, or is known not to come.
    [Stored("loaded")] public Signal Loaded = new();

    [Stored] TextLines? lines;
    [Stored] SceneObject? shownWhileLoading, shownOnFailure;

    readonly List<string> visited = [];
    IWebCall? call;

    /// What the page has of articles, besides its text; for those who show them in their own way.
    public IReadOnlyList<PageArticle> Articles { get; private set; } = [];

    /// Asks for pages; tests may give them.
    public static System.Func<string, IWebCall> Fetch = HttpCall.Get;
    static readonly bool reset = Statics.OnReset(() => Fetch = HttpCall.Get);

    /// The address of the page; empty for none.
    public string Address => visited.Count > 0 ? visited[^1] : "";

    /// Goes to a page.
    [Handler] public void Open(string address)
    {
        visited.Add(address);
        Load();
    }

    /// Goes back to the page before; stays where there is none.
    [Handler] public void Back()
    {
        if (visited.Count < 2) return;
        visited.RemoveAt(visited.Count - 1);
        Load();
    }

    /// Asks for the page once more.
    [Handler] public void Load()
    {
        if (Address == "") return;
        call?.Abandon();
        call = Fetch(Address);
        Show(true, false);
        Tasks.RunFree(Follow(call));   // it also comes while the area is hidden
    }

    /// Shows nothing and forgets where it was.
    [Handler] public void Close()
    {
        call?.Abandon();
        call = null;
        visited.Clear();
        if (lines != null) lines.Clear();
        Show(false, false);
    }

    Steps Follow(IWebCall current)
    {
        yield return Wait.For(current);
        if (this == null || call != current) yield break;   // gone, or another page was asked for meanwhile
        call = null;
        Articles = current.Error == null ? PageText.Articles(current.Text) : [];
        if (lines != null && current.Error == null)
        {
            lines.Clear();
            foreach (string line in PageText.Read(current.Text)) lines.Add(line);
            if (lines.Object.InParents<ScrollArea>() is var area && area != null) area.ResetPosition();
        }
        Show(false, current.Error != null);
        Loaded.Fire(this, Address);
    }

    void Show(bool loading, bool failed)
    {
        if (shownWhileLoading != null) shownWhileLoading.Active = loading;
        if (shownOnFailure != null) shownOnFailure.Active = failed;
    }

    protected override void Created() => Show(call != null, false);
}
