using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Http;

/// <summary>Sends single requests and returns their answers. Queues and retries are handled by the caller.</summary>
public sealed class ZarnHttpClient(Func<string> localeCode)
{
    private const string Scheme = "vel_v1";
    private const string ApplicationHeader = "Vel-AppId";
    private const string SessionHeader = "Vel-SessionId";
    private const string LocaleHeader = "Vel-LocaleCode";
    private const string IdempotencyHeader = "Idempotency-Key";
    private const int LargestAnswer = 64 << 20, PartOfAnswer = 16 << 10;

    /// <summary>The longest time without any part of an answer.</summary>
    private static readonly TimeSpan _attemptTimeout = TimeSpan.FromSeconds(30);

    // Shared by the whole program, so that connections are used again.
    private static readonly HttpClient _http = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        AutomaticDecompression = DecompressionMethods.GZip,
        PooledConnectionLifetime = TimeSpan.FromMinutes(10),
        Proxy = SystemProxy.Instance,
        UseCookies = false,
    })
    {
        DefaultRequestVersion = HttpVersion.Version20,
        DefaultVersionPolicy = HttpVersionPolicy.RequestVersionOrLower,
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Real UTC, which each answer of the league contains.</summary>
    public RealClock Clock { get; } = new();

    /// <summary>Sends a request once. An answer with any status is returned.</summary>
    /// <param name="request">What to send.</param>
    /// <param name="cancellationToken">Cancels the request.</param>
    /// <param name="heard">Called whenever another part of a long answer has arrived.</param>
    /// <exception cref="HttpRequestException">There was no answer, so it isn't known whether the league has carried out the request.</exception>
    /// <exception cref="TimeoutException">The same, after a long wait.</exception>
    public async Task<ZarnHttpResponse> Send(ZarnHttpRequest request, CancellationToken cancellationToken, Action? heard = null)
    {
        if (!request.HasAddress)
            throw new HttpRequestException("It has no address.");
        using SilenceLimit limit = new(_attemptTimeout, cancellationToken);
        heard += limit.Renew;
        heard += SignsOfLife.Add;
        Session? session = request.Session ?? request.Speaker?.Session;
        try
        {
            using HttpRequestMessage message = Message(request, session);
            using HttpResponseMessage answer = await _http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            // The date is that of the headers. The rest may come a minute later, when the league first has to catch up.
            if (request.Access != RequestAccess.Open)
                Clock.Hear(answer.Headers.Date);
            string json = await Read(answer.Content, heard, limit.Token).ConfigureAwait(false);
            ZarnHttpResponse response = new(answer) { Json = json };
            if (answer.StatusCode == HttpStatusCode.Unauthorized && request.Access == RequestAccess.Player && session is not null)
            {
                // A guest's ticket can end this way too: by his own sign-in to an account, if the answer was lost.
                bool isOpenElsewhere = session.UserId is not null && ErrorDetails.Of(response).Code == ErrorDetails.SignedInElsewhere;
                request.Speaker!.Lose(session, isOpenElsewhere);
            }
            return response;
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            throw new TimeoutException($"No answer to {request}");
        }
        catch (Exception broken) when (broken is IOException or InvalidDataException or SocketException)
        {
            // The answer can't be unpacked, or the connection has broken. Both count as no answer.
            throw new HttpRequestException(broken.Message, broken);
        }
    }

    /// <summary>The headers that identify the sender. Websockets use them too.</summary>
    public IEnumerable<KeyValuePair<string, string>> GetHeaders(RequestAccess access, Session? session)
    {
        if (access != RequestAccess.Open)
            yield return new(ApplicationHeader, $"{WireIds.Application}");
        if (access != RequestAccess.Player)
            yield break;
        yield return new(LocaleHeader, localeCode());
        if (session is null)
            yield break;
        yield return new("Authorization", $"{Scheme} t={session.Ticket}");
        yield return new(SessionHeader, $"{session.SessionId}");
    }

    private static async Task<string> Read(HttpContent answer, Action heard, CancellationToken cancellationToken)
    {
        using Stream coming = await answer.ReadAsStreamAsync(cancellationToken).ConfigureAwait(false);
        using MemoryStream come = new();
        byte[] part = ArrayPool<byte>.Shared.Rent(PartOfAnswer);
        try
        {
            while (await coming.ReadAsync(part, cancellationToken).ConfigureAwait(false) is > 0 and int length)
            {
                // A short answer says nothing about those that are still coming. A blank is sent before one that takes its time.
                if (come.Length > 0 || part[0] == ' ')
                    heard();
                if (come.Length + length > LargestAnswer)
                    throw new HttpRequestException("The answer has no end.");
                come.Write(part, 0, length);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(part);
        }
        come.Position = 0;
        using StreamReader text = new(come);
        return text.ReadToEnd();
    }

    private HttpRequestMessage Message(ZarnHttpRequest request, Session? session)
    {
        HttpRequestMessage message = new(request.Method, request.Url);
        if (!string.IsNullOrWhiteSpace(request.Body))
            message.Content = new StringContent(request.Body, Encoding.UTF8, request.ContentType.GetName());
        foreach ((string name, string value) in GetHeaders(request.Access, session))
            message.Headers.Add(name, value);
        if (request.IdempotencyKey is { } key)
            message.Headers.Add(IdempotencyHeader, key);
        foreach ((string name, string value) in request.Headers)
            message.Headers.TryAddWithoutValidation(name, value);
        return message;
    }
}
