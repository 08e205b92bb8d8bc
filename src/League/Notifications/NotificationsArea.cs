using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Notifications;

/// <summary>The long poll with which clients wait for notices.</summary>
internal sealed class NotificationsArea(Notices notices, ISessions sessions, IAttendance attendance, Database database, LeagueClock clock) : IArea
{
    private const int LongestWaitInSeconds = 25;

    public string Tables => Notices.Tables;

    public void Map(Routes routes) => routes.Services.Await("playerNotification/poll", Poll);

    private async Task<object> Poll(Call call)
    {
        PollArguments poll = call.Body<PollArguments>();
        attendance.Tell(call.ProfileId, poll.Idle);
        TimeSpan wait = TimeSpan.FromSeconds(Math.Clamp(poll.Wait, 0, LongestWaitInSeconds));
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(call.Gone);
        Task timeout = Task.Delay(wait, clock.Time, stop.Token);
        while (true)
        {
            Task next = notices.Next(call.ProfileId);
            (long last, List<Notice> news) = database.Read(db => (Notices.Last(db, call.ProfileId), Notices.After(db, call.ProfileId, poll.After)));
            if (news.Count > 0 || timeout.IsCompleted)
            {
                await stop.CancelAsync();
                call.Gone.ThrowIfCancellationRequested();
                if (news.Exists(notice => notice.Type == Notice.Ousted))
                    await database.Write(db => sessions.EndOusted(db, call.Session.SessionId));
                // Without news the number may be higher than the client's, because old notices have been deleted.
                return new { Notifications = news, Last = news.Count > 0 ? news[^1].Seq : last };
            }
            await Task.WhenAny(next, timeout);
        }
    }

    /// <param name="Idle">For how many seconds the player hasn't touched his game.</param>
    private sealed record PollArguments(long After = 0, int Wait = 0, int? Idle = null);
}
