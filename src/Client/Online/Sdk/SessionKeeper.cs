using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>What a session needs to live: a new ticket before the old one ends, the league's notices, and signals sent on.</summary>
internal sealed class SessionKeeper(ServicesClient services)
{
    private static readonly TimeSpan _renewBeforeEnd = TimeSpan.FromMinutes(10);
    private static readonly TimeSpan _pauseAfterTrouble = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan _signalPeriod = TimeSpan.FromSeconds(5);

    public Task Run(long lastNotice, CancellationToken cancellationToken) => Task.WhenAll(
        KeepTicket(cancellationToken),
        FetchNotices(lastNotice, cancellationToken),
        SendSignals(cancellationToken));

    private async Task KeepTicket(CancellationToken cancellationToken)
    {
        while (services.Session is { } session)
        {
            TimeSpan left = session.TicketExpiresAt - _renewBeforeEnd - Time.UtcNow;
            await Task.Delay(left > _pauseAfterTrouble ? left : _pauseAfterTrouble, Time.Provider, cancellationToken).ConfigureAwait(false);
            OnlineQueuedAsyncResult<AuthenticationClient.TicketExtension> renewed =
                await services.Send(services.Authentication.ExtendSession(), cancellationToken).ConfigureAwait(false);
            if (renewed.IsSuccess)
                services.Extend(renewed.Result);
            else if (renewed.Error != ErrorDetails.LostInternet || !services.HasValidSession)
            {
                services.Lose(session);
                return;
            }
        }
    }

    private async Task FetchNotices(long last, CancellationToken cancellationToken)
    {
        while (services.HasValidSession)
        {
            OnlineQueuedAsyncResult<PlayerNotificationClient.Notices> answer =
                await services.Send(services.PlayerNotification.Poll(last), cancellationToken).ConfigureAwait(false);
            if (answer.Failed)
            {
                await Task.Delay(_pauseAfterTrouble, Time.Provider, cancellationToken).ConfigureAwait(false);
                continue;
            }
            foreach (PlayerNotificationClient.Notice notice in answer.Result.Notifications.Where(notice => notice.Seq > last && !IsFromElsewhere(notice)))
                services.Deliver(notice.Listener, new Notification(notice.Type, notice.Content));
            last = Math.Max(last, answer.Result.Last);
        }
        // On a machine that was asleep the ticket has run out without anybody having been refused.
        if (services.Session is { } expired && !cancellationToken.IsCancellationRequested)
            services.Lose(expired);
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

    private async Task SendSignals(CancellationToken cancellationToken)
    {
        while (true)
        {
            await Task.Delay(_signalPeriod, Time.Provider, cancellationToken).ConfigureAwait(false);
            if (services.Events.TakeBatch() is not { } batch)
                continue;
            // The same batch under the same key: the league counts it once, however often it comes.
            while ((await services.Send(batch, cancellationToken).ConfigureAwait(false)).Error == ErrorDetails.LostInternet)
                await Task.Delay(_pauseAfterTrouble, Time.Provider, cancellationToken).ConfigureAwait(false);
        }
    }

    private sealed record Envelope
    {
        public Guid? SpaceId { get; init; }
    }
}
