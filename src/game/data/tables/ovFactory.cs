namespace Game;

// A table of one kind of record.
public abstract class ovFactory<T>(string name) : ovFactoryBase(name) where T : ovFactoryItemBase
{
    public override Type GetBaseTypeFactory() => typeof(T);

    internal override void Serve() => GameFactory.Serve<T>(this);
}
