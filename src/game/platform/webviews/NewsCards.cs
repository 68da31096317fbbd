using System.Globalization;
using System.Numerics;

namespace Game;

// Shows the articles of a web page as cards: the newest large, the others in rows below it.
public sealed class NewsCards : Component
{
    const int PerRow = 4;
    const float Gap = 12;

    [Stored] PageArea page;
    [Stored] TextLines lines;           // what a page without articles is shown by
    [Stored] SceneObject lead, card;    // patterns

    readonly List<SceneObject> shown = [];

    // The page may have come before it was first shown.
    protected override void Created()
    {
        page.Loaded += Show;
        Show();
    }

    void Show()
    {
        foreach (var old in shown) old.Destroy();
        shown.Clear();
        if (page.Articles.Count == 0) return;
        lines.Clear();
        var area = lines.Object.Get<ScrollArea>()!;
        float left = area.Panel.BaseClip.Low.X + Gap, top = -Gap;
        for (int i = 0; i < page.Articles.Count; i++)
        {
            var one = Scene.Create(i == 0 ? lead : card, lines.Object);
            shown.Add(one);
            one.Active = true;
            one.Get<NewsCard>()!.Show(page.Articles[i]);
            var size = one.Get<Widget>()!.Size;
            int column = i == 0 ? 0 : (i - 1) % PerRow;
            one.LocalPosition = new(left + column * (size.X + Gap) + size.X / 2, top - size.Y / 2, 0);
            if (i == 0 || column == PerRow - 1) top -= size.Y + Gap;
        }
        area.ResetPosition();
    }
}

// An article of the news.
public sealed class NewsCard : Component
{
    [Stored] Sprite picture;
    [Stored] Label date, heading, text;
    [Stored] float gap;         // from the heading to the text, where the heading may take two lines

    public void Show(PageArticle article)
    {
        picture.SpriteName = article.Picture;
        (heading.Text, text.Text) = (article.Heading, article.Text);
        if (gap > 0) text.Object.LocalPosition = heading.Object.LocalPosition - Vector3.UnitY * (heading.TextSize.Y + gap);
        date.Text = DateTime.TryParseExact(article.Date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? UIUtil.DayOfYear(day) : "";
    }
}
