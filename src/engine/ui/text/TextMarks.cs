using System.Collections.Generic;

namespace Engine;

/// What a text field shows behind its letters: the chosen part, the syllable in the making, the caret.
public sealed class TextMarks : Widget
{
    internal readonly List<Region> Chosen = [], Making = [];
    internal Region? Caret;

    protected internal override void Paint(PanelPainter painter)
    {
        var plain = Sprites.Find("Plain")!;
        foreach (var box in Chosen) painter.Sprite(plain, box, Theme.Sky.Fade(.45f), Theme.Sky.Fade(.45f));
        foreach (var box in Making)
            painter.Sprite(plain, Region.Between(box.Low, new(box.High.X, box.Low.Y + 2)), Theme.Signal, Theme.Signal);
        if (Caret is { } caret) painter.Sprite(plain, caret, Theme.Signal, Theme.Signal);
    }
}
