/*
 * Answers the mailbox call with the caller's own mail, newest first; mail that ends exactly now is
 * left out.
 */
using static Game.eProtocol;

namespace Servers;

/// The player's mailbox.
static class MailProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_READ_MAIL_LIST] = call => call.Rows($"select * from mail where usn = {call.Me} and enddate > {call.Now} order by regdate desc"),
    };
}
