using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Json;
using Zarn.Online.Requests;
using Zarn.Online.Retries;

namespace Zarn.Online.Sdk;

/// <summary>What a session needs to live: a new ticket before the old one ends, the league's notices, and signals sent on.</summary>
internal sealed class SessionKeeper(ServicesClient services)
{
    private static readonly TimeSpan _renewBeforeEnd = TimeSpan.FromMinutes(10);

    /// <summary>A timer doesn't count the time that a machine sleeps, so the ticket is looked at now and then.</summary>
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
                // On a machine that was asleep the ticket has run out without anybody having been refused.
                if (services.Session is { } expired)
                    services.Lose(expired);
                return await Wait(_pauseAfterNothing, stop);
            }
            OnlineQueuedAsyncResult<PlayerNotificationClient.Notices> answer = await services.Send(services.PlayerNotification.Poll(last), stop).ConfigureAwait(false);
            if (answer.Failed)
                return answer.Error;
            long heard = last;
            // Each counts as heard before it is told, so that one that can't be understood isn't heard for ever.
            foreach (PlayerNotificationClient.Notice notice in answer.Result.Notifications.Where(notice => notice.Seq > last))
            {
                last = notice.Seq;
                if (!IsFromElsewhere(notice) && !stop.IsCancellationRequested)
                    services.Deliver(notice.Listener, new Notification(notice.Type, notice.Content));
            }
            last = Math.Max(last, answer.Result.Last);
            // They are numbered one by one, and kept for some minutes only.
            if (last - heard > answer.Result.Notifications.Count(notice => notice.Seq > heard))
                services.TellMissedNotices();
            return last > heard ? null : await Wait(_pauseAfterNothing, stop);
        }
    }

    /// <summary>Repeats a step for as long as the session is kept. After one that fails, however it does, it takes its time.</summary>
    /// <param name="what">Its name in the log.</param>
    /// <param name="step">Says what went wrong, if anything did.</param>
    /// <param name="cancellationToken">Ends it.</param>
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
            // A single odd answer is made good by the next one.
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
        // Without a session they would be refused; they wait for the next one.
        if (!services.HasValidSession || services.Events.TakeBatch() is not { } batch)
            return null;
        // The same batch under the same key: the league counts it once, however often it comes. Meanwhile the player may have taken back his word.
        OnlineQueuedAsyncResult<EmptyResult> sent = await _pauseAfterTrouble.Repeat(
            () => services.Send(batch = services.Events.Review(batch), cancellationToken), static sent => sent.Error != ErrorDetails.LostInternet, cancellationToken);
        return sent.Error;
    }

    /// <summary>A profile may play in several spaces; what happens in another one is none of this game's business.</summary>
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
