using System.Net.Security;
using System.Threading;
using System.Threading.Tasks;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;

namespace Game;

// Where letters to the support go, and the account at the mail server that takes them there.
public sealed class SupportMailbox(string address, string host, string user, string password)
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    public int Port { get; init; } = 587;

    // Who judges the server's certificate in the system's place.
    public RemoteCertificateValidationCallback? Trust { get; init; }

    // Without a mail server of its own the game can only hand letters to the player's mail program.
    public bool HasServer => address != "" && host != "" && password != "";

    public static string Address => Settings.Get("Support.Address");

    public static SupportMailbox OfSettings =>
        new(Address, Settings.Get("Support.Server"), Settings.Get("Support.User", Address), Settings.Get("Support.Password"));

    // Works beside the game. True when the server has taken the letter; nothing goes out before the line is encrypted.
    public Task<bool> Submit(string sender, string subject, string body) => Task.Run(async () =>
    {
        if (!HasServer) return false;
        try
        {
            using var limit = new CancellationTokenSource(patience);
            var text = new TextPart { Text = body };
            using var letter = new MimeMessage([MailboxAddress.Parse(sender)], [MailboxAddress.Parse(address)], subject, text);
            using var server = new SmtpClient { ServerCertificateValidationCallback = Trust };
            await server.ConnectAsync(host, Port, SecureSocketOptions.StartTls, limit.Token);
            await server.AuthenticateAsync(user, password, limit.Token);
            await server.SendAsync(letter, limit.Token);
            await server.DisconnectAsync(true, limit.Token);
            return true;
        }
        catch (Exception e)     // of many kinds, and all mean the same to the player; their texts may quote the account
        {
            Log.Warn($"The letter to the support was not sent: {e.GetType().Name}");
            return false;
        }
    });
}
