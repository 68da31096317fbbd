/*
 * Gives the kinds of advertisement a common base, whose Initialize does nothing unless overridden.
 */
namespace Game;

// Advertisements.
public partial class ADManager : Presenter, IInitializer
{
    public virtual void Initialize() { }
}
