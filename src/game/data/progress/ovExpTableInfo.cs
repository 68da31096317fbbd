namespace Game;

// The levels of one kind of experience. A row's level begins at its exp; the first begins at 0.
public sealed class ovExpTableInfo : ovFactoryItemBase
{
    [Stored]
    public sealed class TableInfo
    {
        public int exp;
        public int level;
        public string grade = "";
    }

    [Stored] public TableInfo[] Table = [];
}

[FactoryMenu("exp table", 150000)]
public sealed class ovExpTableInfoFactory() : ovFactory<ovExpTableInfo>("ExpTableInfoFactory");
