using System.Numerics;

namespace Game;

// What a message is about: a word, a picture or sign, and whether saying yes costs the player something that he will not get back.
public readonly record struct Topic(string Heading, string Picture, string Ground = "", bool IsLoss = false)
{
    public string Name { get; init; } = "";                                 // in large type above the text: who, or how much
    public (string Emblem, string Amount) Price { get; init; } = ("", "");  // on the button that says yes

    public static Topic Of(int heading, string picture, bool isLoss = false) => new(Util.GetStringLanguageTable(heading), picture, "", isLoss);
    public static Topic Of(ovItemInfo item) => new(item.strRepresentName, item.itemimage, item.itemgradecolor);
}

// Stands around a message: its heading, its picture, and a box no higher than the text needs. Saying yes is red where something is lost.
public sealed class MessageFrame : Component
{
    const float Head = 70, Foot = 110, Least = 92;      // above and below the text, and the picture beside it
    const float BesideNews = 34;        // where the buttons' origin lies without a frame
    const float NameLine = 36;
    const float SignSize = 52, PictureSize = 80;

    [Stored] Sprite box, ground, picture;
    [Stored] Label heading;
    [Stored] Label[] texts = [];        // only one of them is shown
    [Stored] Label name;
    [Stored] SceneObject buttons;
    [Stored] float lift;                // of the buttons' origin over the box's lower edge
    [Stored] Sprite yes;
    [Stored] Label yesText;
    [Stored] Sprite? money;             // beside the word on it
    [Stored] Label? price;

    public void Show(Topic topic)
    {
        (heading.Text, name.Text) = (topic.Heading, topic.Name);
        if (money != null && price != null) (money.SpriteName, price.Text) = topic.Price;
        bool isSign = topic.Picture.StartsWith("Sign/", StringComparison.Ordinal);
        picture.SpriteName = topic.Picture;
        picture.Color = isSign ? Theme.Paper : Color.White;
        picture.Size = new(isSign ? SignSize : PictureSize);
        ground.SpriteName = topic.IsLoss ? "Cell_Ember" : topic.Ground != "" ? topic.Ground : "Cell_Sky";
        (yes.SpriteName, yesText.Color) = topic.IsLoss ? ("Button_Danger", Theme.Paper) : ("Button_Go", Theme.Umber);
        Fit();
    }

    // Another layout takes the buttons.
    public void Release()
    {
        buttons.LocalPosition = new(0, BesideNews, 0);
        (yes.SpriteName, yesText.Color) = ("Button_Go", Theme.Umber);
    }

    // To be called when the text has changed.
    public void Fit()
    {
        float line = name.Text == "" ? 0 : NameLine, all = 0;
        foreach (var label in texts)
            if (label.Object.Active) all = MathF.Max(all, line + label.TextSize.Y);
        float text = MathF.Max(Least, all), middle = -Head - text / 2;
        box.Height = Head + text + Foot;
        Object.LocalPosition = new(0, box.Height / 2, 0);
        buttons.LocalPosition = new(0, lift - box.Height / 2, 0);
        ground.Object.LocalPosition = ground.Object.LocalPosition with { Y = middle };
        name.Object.LocalPosition = name.Object.LocalPosition with { Y = middle + (all - line) / 2 };
        foreach (var label in texts) label.Object.LocalPosition = label.Object.LocalPosition with { Y = middle - line / 2 };
    }
}
