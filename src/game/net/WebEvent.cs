namespace Game;

// What happens to a web call, by its number.
public class WebEvent : FsmEvent
{
    public int _event;
}
