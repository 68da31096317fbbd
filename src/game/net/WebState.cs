using System.Text;

namespace Game;

// A state of a web call, with the text it gathers.
public class WebState : FsmState
{
    public StringBuilder mData = new();
}
