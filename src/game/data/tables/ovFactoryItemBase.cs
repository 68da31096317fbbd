using System.Collections.Concurrent;
using System.Reflection;

namespace Game;

// A record of a data table.
[Stored]
public abstract class ovFactoryItemBase : DataAsset
{
    public string strDescription = "";
    public string strRepresentName = "";
    public int iFactoryIndex;                               // its key in the table
    [RunTime] public bool bFold;                            // in an editing tool
    [RunTime] public ovFactoryBase? OwnerFactory;
    [Refer(typeof(TextId))] public string strRepresentNameLanguageTable = "";       // text ids, with the numbers to fill in behind commas
    [Refer(typeof(TextId))] public string strDescriptionLanguageTable = "";

    protected override void Created()
    {
        if (Text(strRepresentNameLanguageTable) is { Length: > 0 } name) strRepresentName = name;
        if (Text(strDescriptionLanguageTable) is { Length: > 0 } description) strDescription = description;
    }

    // A text of the record, or the one in the player's language when it is the id of one.
    protected static string Translate(string text) => Text(text) is { Length: > 0 } translated ? translated : text;

    internal void TellRead() => Created();

    static readonly ConcurrentDictionary<Type, FieldInfo[]> runTimeFields = new();
    static readonly bool reset = Statics.OnReset(runTimeFields.Clear);

    // With all that the record has learned since it was read, as its template. The caller ends the copy with DestroyItem.
    public virtual ovFactoryItemBase CreateClone()
    {
        var copy = this.Copy();
        foreach (var field in runTimeFields.GetOrAdd(GetType(),
            type => Array.FindAll(type.GetFields(), field => field.IsDefined(typeof(RunTimeAttribute))))) field.SetValue(copy,
            field.GetValue(this));
        copy.Name = copy.strRepresentName;
        return copy;
    }

    public virtual void DestroyItem() => this.Destroy();

    // Finds the templates that the record names, once their bundles are there.
    public virtual void OnLoad() { }

    // For bringing older records up to date.
    public virtual void TempVersionUp() { }

    // Runs once, when the table is indexed.
    public virtual void SecureInit() { }

    public NetPackageUIDType netPackageID => new(OwnerFactory != null ? OwnerFactory.netPackageID : -1, iFactoryIndex);

    public bool CheckValidCopyType(ovFactoryItemBase? other) => other != null && other.GetType() == GetType();
}
