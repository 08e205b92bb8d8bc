using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;
using Zarn.Online.Requests;
using Zarn.Online.Retries;

namespace Zarn.Online.Sdk;

/// <summary>Keeps a session running: renews its ticket in time, fetches the league's notices and sends analytics signals.</summary>
internal sealed class SessionKeeper(ServicesClient services)
{
    private static readonly TimeSpan _renewBeforeEnd = TimeSpan.FromMinutes(10);

    /// <summary>The ticket is checked at least this often, because timers stop while the machine sleeps.</summary>
    private static readonly TimeSpan _longestWait = TimeSpan.FromMinutes(1);

    private static readonly TimeSpan _signalPeriod = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan _pauseAfterNothing = TimeSpan.FromSeconds(1);
    private static readonly GrowingPause _pauseAfterTrouble = new(TimeSpan.FromSeconds(5), TimeSpan.FromMinutes(1));

    public Task Run(long lastNotice, CancellationToken cancellationToken)
    {
        long last = lastNotice;
        return Task.WhenAll(
            Keep("The ticket", KeepTicket, cancellationToken),
            Keep("Notices", FetchNotices, cancellationToken),
            Keep("Signals", SendSignals, cancellationToken));

        async Task<ErrorDetails?> FetchNotices(CancellationToken stop)
        {
            if (!services.HasValidSession)
            {
                // The ticket may have expired while the machine was asleep, without any refused request.
                if (services.Session is { } expired)
                    services.Lose(expired);
                return await Wait(_pauseAfterNothing, stop);
            }
            using CancellationTokenSource unlessBack = CancellationTokenSource.CreateLinkedTokenSource(stop, services.Idleness.Return);
            OnlineQueuedAsyncResult<PlayerNotificationClient.Notices> answer;
            try
            {
                answer = await services.Send(services.PlayerNotification.Poll(last), unlessBack.Token).ConfigureAwait(false);
            }
            catch (OperationCanceledException) when (!stop.IsCancellationRequested)
            {
                // The player is back after a long time. The next request tells the league at once.
                return null;
            }
            if (answer.Failed)
                return answer.Error;
            long heard = last;
            // Counted before it is delivered, so that a notice that causes an exception isn't fetched again and again.
            foreach (PlayerNotificationClient.Notice notice in answer.Result.Notifications.Where(notice => notice.Seq > last))
            {
                last = notice.Seq;
                if (!IsFromElsewhere(notice) && !stop.IsCancellationRequested)
                    services.Deliver(notice.Listener, new Notification(notice.Type, notice.Content));
            }
            last = Math.Max(last, answer.Result.Last);
            // Notices are numbered without gaps, but deleted after some minutes. A gap means that some have been lost.
            if (last - heard > answer.Result.Notifications.Count(notice => notice.Seq > heard))
                services.TellMissedNotices();
            return last > heard ? null : await Wait(_pauseAfterNothing, stop);
        }
    }

    /// <summary>Repeats a step as long as the session is open, with a pause after each failure.</summary>
    /// <param name="what">The name for the log.</param>
    /// <param name="step">Returns what has failed, or null.</param>
    /// <param name="cancellationToken">Ends the repetition.</param>
    private static async Task Keep(string what, Func<CancellationToken, Task<ErrorDetails?>> step, CancellationToken cancellationToken)
    {
        int failures = 0;
        while (true)
        {
            ErrorDetails? trouble;
            try
            {
                trouble = await step(cancellationToken).ConfigureAwait(false);
            }
            catch (Exception failure) when (!cancellationToken.IsCancellationRequested)
            {
                Logger.ErrorLocal(LogCategory.Velservices, "{0}: {1}", what, failure);
                trouble = ErrorDetails.Unreadable;
            }
            failures = trouble is null ? 0 : failures + 1;
            // A single failure isn't logged, because the next attempt usually succeeds.
            if (failures == 2)
                Logger.WarningLocal(LogCategory.Velservices, "{0}: failed again: {1}", what, trouble!.Description);
            if (trouble is not null)
                await Task.Delay(_pauseAfterTrouble.After(failures), Time.Provider, cancellationToken).ConfigureAwait(false);
        }
    }

    private static async Task<ErrorDetails?> Wait(TimeSpan pause, CancellationToken cancellationToken)
    {
        await Task.Delay(pause, Time.Provider, cancellationToken).ConfigureAwait(false);
        return null;
    }

    private async Task<ErrorDetails?> KeepTicket(CancellationToken cancellationToken)
    {
        TimeSpan left = services.TicketLife - _renewBeforeEnd;
        if (left > TimeSpan.Zero || !services.HasValidSession)
            return await Wait(left > TimeSpan.Zero && left < _longestWait ? left : _longestWait, cancellationToken);
        Session? session = services.Session;
        OnlineQueuedAsyncResult<AuthenticationClient.TicketExtension> renewed =
            await services.Send(services.Authentication.ExtendSession(), cancellationToken).ConfigureAwait(false);
        if (renewed.IsSuccess)
            services.Extend(session, renewed.Result);
        else if (renewed.Error != ErrorDetails.LostInternet && session is not null)
            services.Lose(session);
        return renewed.Error;
    }

    private async Task<ErrorDetails?> SendSignals(CancellationToken cancellationToken)
    {
        await Wait(_signalPeriod, cancellationToken);
        // Without a session the league would refuse the signals, so they wait for the next one.
        if (!services.HasValidSession || services.Events.TakeBatch() is not { } batch)
            return null;
        // The batch is repeated under the same key, so that the league counts it only once. Before each attempt, signals are removed
        // that the player doesn't allow any more.
        OnlineQueuedAsyncResult<EmptyResult> sent = await _pauseAfterTrouble.Repeat(
            () => services.Send(batch = services.Events.Review(batch), cancellationToken), static sent => sent.Error != ErrorDetails.LostInternet, cancellationToken);
        return sent.Error;
    }

    /// <summary>Whether the notice is about another space, in which the same profile may play. Such notices are ignored.</summary>
    private bool IsFromElsewhere(PlayerNotificationClient.Notice notice)
    {
        if (notice.Listener is NotificationSource.Parameters or NotificationSource.Custom || !notice.Content.StartsWith('{'))
            return false;
        try
        {
            return JsonHelper.ParseJson<Envelope>(notice.Content)?.SpaceId is { } space && space != services.SpaceId;
        }
        catch (JsonException failure)
        {
            Logger.WarningLocal(LogCategory.NotificationService, "The notice {0} is unreadable: {1}", notice.Type, failure.Message);
            return true;
        }
    }

    private sealed record Envelope
    {
        public Guid? SpaceId { get; init; }
    }
}
