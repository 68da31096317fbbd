using System;
using System.Net;
using System.Net.Mail;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// One mail on its way to a mail server, over an encrypted connection and off the main thread.
public sealed class MailCall : IOperation
{
    const int SubmissionPort = 587;

    readonly Task sending;

    public MailCall(string host, string user, string password, string from, string to, string subject, string body) =>
        sending = Task.Run(() => Send(host, user, password, from, to, subject, body));

    /// True once the server has taken or refused the mail.
    public bool Done => sending.IsCompleted;

    /// What went wrong, or null.
    public string? Error { get; private set; }

    async Task Send(string host, string user, string password, string from, string to, string subject, string body)
    {
        try
        {
            using var client = new SmtpClient(host, SubmissionPort)
            {
                EnableSsl = true,
                Credentials = new NetworkCredential(user, password),
            };
            using var mail = new MailMessage(from, to, subject, body);
            using var limit = new CancellationTokenSource(TimeSpan.FromMinutes(1));
            await client.SendMailAsync(mail, limit.Token);
        }
        catch (Exception e)
        {
            Error = e.Message;
        }
    }
}
