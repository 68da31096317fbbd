namespace Game;

// A record that fills itself from a row of a web reply.
public interface IReplyRow
{
    // False when a column cannot be read: the fields before it are filled, the row is to be left out.
    bool SetData(WebProcessor.JSResult result, int index);
}
