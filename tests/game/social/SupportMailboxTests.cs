/*
 * Sends one letter through SupportMailbox to a mail server that the test plays itself on a
 * loopback port, and compares what that server heard with what it may hear. Serve runs on another
 * task, answers command by command and returns its log when the connection ends. The test then
 * looks for the login, both addresses, the subject and the body in that log.
 */
using System.IO;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Threading.Tasks;

namespace Game.Tests;

public class SupportMailboxTests
{
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void Letter_and_password_go_only_to_a_server_that_encrypts_and_is_trusted(bool encrypts, bool trusted, bool sent)
    {
        using var world = new World();
        // Port 0 lets the system pick a free one, which LocalEndpoint tells only after Start.
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        var heard = Task.Run(() => Serve(door, encrypts));
        var mailbox = new SupportMailbox("help@example.org", "127.0.0.1", "desk", "secret")
        {
            Port = ((IPEndPoint)door.LocalEndpoint).Port,
            Trust = trusted ? (_, _, _, _) => true : null,
        };

        bool taken = WaitFor(mailbox.Submit("me@example.org", "Lost gold", "USN : 1001"));
        world.Frames();

        // This waits until the mailbox hangs up, so the log is complete.
        string talk = WaitFor(heard);
        Assert.Equal(sent, taken);
        // AUTH PLAIN sends an empty identity, the user and the password, parted by NUL, as one
        // Base64 word.
        string login = Convert.ToBase64String(Encoding.UTF8.GetBytes("\0desk\0secret"));
        foreach (string words in (string[])[login, "FROM:<me@example.org>", "TO:<help@example.org>", "Subject: Lost gold", "USN : 1001"])
            Assert.Equal(sent, talk.Contains(words));
    }

    // The world stays on its thread.
    static T WaitFor<T>(Task<T> work) => work.Result;

    // A mail server for one caller; tells all that it has heard.
    static string Serve(TcpListener door, bool encrypts)
    {
        using var caller = door.AcceptTcpClient();
        Stream line = caller.GetStream();
        var (reader, heard, inLetter) = (new StreamReader(line), new StringBuilder(), false);
        try
        {
            Answer("220 ready");
            while (reader.ReadLine() is { } words)
            {
                heard.AppendLine(words);
                // Lines of the letter are logged without an answer. The lone dot falls through,
                // ends the letter and gets "250 ok".
                if (inLetter && words != ".") continue;
                inLetter = words == "DATA";
                Answer(words.Split(' ')[0] switch
                {
                    "EHLO" => encrypts ? "250-here\r\n250-STARTTLS\r\n250 AUTH PLAIN" : "250-here\r\n250 AUTH PLAIN",
                    "STARTTLS" => "220 go on",
                    "AUTH" => "235 welcome",
                    "DATA" => "354 go on",
                    "QUIT" => "221 bye",
                    _ => "250 ok",
                });
                // The plain "220" must go out before the handshake. Reader and line change
                // together, because Answer writes to whatever line holds.
                if (words == "STARTTLS") reader = new(line = Encrypted(line));
            }
        }
        catch (Exception e) when (e is IOException or System.Security.Authentication.AuthenticationException)
        {
            // The caller has hung up.
        }
        return heard.ToString();

        void Answer(string words) => line.Write(Encoding.ASCII.GetBytes(words + "\r\n"));
    }

    static SslStream Encrypted(Stream line)
    {
        // Signed by itself, the certificate passes only where Trust accepts it.
        var request = new CertificateRequest("CN=localhost", ECDsa.Create(ECCurve.NamedCurves.nistP256), HashAlgorithmName.SHA256);
        var secure = new SslStream(line);
        secure.AuthenticateAsServer(request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1)));
        return secure;
    }
}
