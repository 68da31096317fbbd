/*
 * Checks how Snug lays out the weapon list of the warehouse page: the height it gives the list and
 * the number of free places it leaves active.
 */
namespace Game.Tests;

public sealed class SnugTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A shelf has seven places: 3 weapons leave 4 of 7, and 15 leave 6 of 21.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0)]
    [InlineData(3, 1, 4)]
    [InlineData(14, 3, 7)]       // no half of a page is empty
    [InlineData(15, 3, 6)]
    [InlineData(22, 3, 0)]      // the list is moved then
    public void The_storage_is_as_high_as_its_shelves_and_shows_the_places_that_are_left(int weapons, int lines, int free)
    {
        var list = stage.Enter(ELobbyPage.Warehouse).Object.Find("Weapons/List")!;
        var room = list.Get<Snug>()!;
        // Fitting 8 first makes the second call undo an earlier layout.
        room.Fit(8);
        room.Fit(weapons);
        int places = 0;
        foreach (var part in list.Children) if (part.Active && part.Name.StartsWith("FreePlace", StringComparison.Ordinal)) places++;
        Assert.Equal((lines, free), ((int)(list.Get<Widget>()!.Height / 159), places));
    }
}
