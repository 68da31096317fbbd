namespace Game;

// Holds the data tables.
public sealed partial class GameFactory : Presenter
{
    [Stored] public string[] ovFactoriesName = [];   // the table assets, in the order of loading
}
