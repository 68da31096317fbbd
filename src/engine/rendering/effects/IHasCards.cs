namespace Engine;

/// A renderer that is made of cards.
interface IHasCards
{
    void Show(Cards cards);
}
