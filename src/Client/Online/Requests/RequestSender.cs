using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>Sends one request: waits for a free place and repeats failed attempts. Never throws.</summary>
internal sealed class RequestSender(ZarnHttpClient http, Gate network, Gate foreground)
{
    private readonly RequestSlots _slots = new();

    public async Task<RequestOutcome> Send(QueuedRequest request, CancellationToken cancellationToken)
    {
        try
        {
            ZarnHttpResponse answer = request.Http.IsWrite
                ? await SendInTurn(request, cancellationToken).ConfigureAwait(false)
                : await SendRead(request, cancellationToken).ConfigureAwait(false);
            Logger.DebugLocal(LogCategory.RequestManager, "{0}: {1}", request.Http, answer);
            return new RequestOutcome(RequestEnd.Answered, answer);
        }
        catch (OperationCanceledException)
        {
            RequestEnd end = cancellationToken.IsCancellationRequested ? RequestEnd.Cancelled : RequestEnd.LostInternet;
            Logger.DebugLocal(LogCategory.Online, "{0} ended: {1}", request.Http, end);
            return new RequestOutcome(end);
        }
        catch (TimeoutException)
        {
            Logger.InfoLocal(LogCategory.Online, "{0} timed out", request.Http);
            return new RequestOutcome(RequestEnd.TimedOut);
        }
        catch (HttpRequestException silence)
        {
            Logger.InfoLocal(LogCategory.Online, "Nobody answers {0}: {1}", request.Http, silence.Message);
            return new RequestOutcome(RequestEnd.NobodyAnswered);
        }
        catch (Exception failure)
        {
            Logger.ErrorLocal(LogCategory.Online, "{0} can't be sent: {1}", request.Http, failure);
            return new RequestOutcome(RequestEnd.Failed);
        }
    }

    /// <summary>
    /// Sends a read. It ends when the network is lost. While the game is in the background it pauses, and starts again afterwards.
    /// </summary>
    private async Task<ZarnHttpResponse> SendRead(QueuedRequest request, CancellationToken cancellationToken)
    {
        while (true)
        {
            await foreground.WhenOpen(cancellationToken).ConfigureAwait(false);
            CancellationToken resting = foreground.Closing;
            using CancellationTokenSource any = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, resting, network.Closing);
            try
            {
                return await SendInTurn(request, any.Token).ConfigureAwait(false);
            }
            catch (OperationCanceledException) when (resting.IsCancellationRequested && network.IsOpen && !cancellationToken.IsCancellationRequested)
            {
                Logger.InfoLocal(LogCategory.RequestManager, "{0} rests while the game is in the background", request.Http);
            }
        }
    }

    /// <summary>
    /// Waits for a free place first, because the request's time limit must not include that wait. Once a write is being sent, it goes on when
    /// the game is minimised or the caller has stopped waiting.
    /// </summary>
    private async Task<ZarnHttpResponse> SendInTurn(QueuedRequest request, CancellationToken cancellationToken)
    {
        using FirstPlace place = new(await _slots.Enter(request.Http.Type, cancellationToken).ConfigureAwait(false));
        return await RetryMechanism.Execute(
            limit => SendOnce(request, place, limit), answer => PassingTrouble.Is(answer, request.Http), PassingTrouble.IsSilence, request.Policy,
            request.Http.IsWrite ? CancellationToken.None : cancellationToken).ConfigureAwait(false);
    }

    private async Task<ZarnHttpResponse> SendOnce(QueuedRequest request, FirstPlace first, SilenceLimit limit)
    {
        await network.WhenOpen(limit.Token).ConfigureAwait(false);
        if (request.NeedsRenewal)
            await Renew();
        ZarnHttpResponse answer = await SendInPlace();
        if (answer.StatusCode != ErrorDetails.NoSession || !request.NeedsRenewal)
            return answer;
        // The league has refused the ticket, although it seemed valid. The request is sent once more with a new one.
        await Renew();
        return request.NeedsRenewal ? answer : await SendInPlace();

        async Task Renew()
        {
            // The request for the new session needs a place too, so this one is given back. Otherwise all places could be taken by
            // requests that wait for it.
            first.Dispose();
            await request.Http.Speaker!.Renewal().WaitAsync(limit.Token).ConfigureAwait(false);
        }

        async Task<ZarnHttpResponse> SendInPlace()
        {
            // Between attempts, others can use the place.
            using IDisposable place = first.Take() ?? await _slots.Enter(request.Http.Type, limit.Token).ConfigureAwait(false);
            return await http.Send(request.ToSend(), limit.Token, limit.Renew).ConfigureAwait(false);
        }
    }

    /// <summary>The place that a request has been given, until its first attempt uses it.</summary>
    private sealed class FirstPlace(IDisposable place) : IDisposable
    {
        private IDisposable? _place = place;

        public IDisposable? Take() => Interlocked.Exchange(ref _place, null);

        public void Dispose() => Take()?.Dispose();
    }
}
